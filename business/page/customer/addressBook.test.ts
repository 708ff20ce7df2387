/*
 * Checks which address book entries are kept and how their names and numbers are cleaned.
 */
import { importableContacts } from './addressBook';

test('only mobile numbers go on, with clean names and nothing else', () => {
  const book = [
    { name: '物业 李师傅(A_1)😀', mobile: '138-5712 8642', email: 'li@example.com' },
    { name: '159 6813 0317', mobile: '15968130317' },
    { name: '座机', mobile: '0571-88886666' },
    { mobile: '13757190226' },
    null,
  ];
  // Spaces, brackets and the emoji go, while `_` counts as a word character. A name that merely
  // repeats the number is replaced, but a missing one stays empty.
  expect(importableContacts(JSON.stringify(book))).toEqual([
    { name: '物业李师傅A_1', mobile: '13857128642' },
    { name: '未命名', mobile: '15968130317' },
    { name: '', mobile: '13757190226' },
  ]);
});

test.each([null, '', '{}'])('%p is an empty address book', answer => {
  expect(importableContacts(answer)).toEqual([]);
});
