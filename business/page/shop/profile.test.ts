/*
 * Pins down how the brand and the closing 店 are cut from a stored name, and how the last photo is
 * read and replaced in a comma-separated list.
 */
import { namePartOf, storefrontPhoto, withStorefrontPhoto } from './profile';

test.each([
  ['Tovik快收幸福里店', '幸福里'],
  ['Tovik快收店', ''],
  ['幸福里店', '幸福里店'],
  ['城西幸福里小区快递店', '城西幸福里小区快递'],
  ['Tovik快收幸福里驿站', '幸福里驿站'],
  [undefined, ''],
])('of the name %s the operator edits "%s"', (stationName, part) => {
  expect(namePartOf(stationName)).toBe(part);
});

test.each([
  [undefined, undefined, 'new'],
  ['a,b,c', 'c', 'a,b,new'],
  ['a,,', 'a', 'a,,new'],
])('the photos %s show %s and become %s', (url, shown, changed) => {
  expect([storefrontPhoto(url), withStorefrontPhoto(url, 'new')]).toEqual([shown, changed]);
});
