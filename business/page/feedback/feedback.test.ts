/*
 * Pins the order of the form's objections, the refusal of a landline number, and the annex
 * notations that must yield the same picture list.
 */
import { objectionTo, picturesOf } from './feedback';

test.each([
  ['', '', '请输入投诉建议内容~'],
  ['扫码慢', '', '请输入手机号~'],
  ['扫码慢', '057186001001', '请输入合法的手机号~'],
  ['扫码慢', '13800010001', undefined],
])('"%s" from "%s": %s', (content, contact, objection) => {
  expect(objectionTo({ content, contact })).toBe(objection);
});

test.each([
  ['["a","b"]', ['a', 'b']],
  ['a,b', ['a', 'b']],
  ['[]', []],
  [undefined, []],
])('the annex %s holds %j', (annex, pictures) => {
  expect(picturesOf(annex)).toEqual(pictures);
});
