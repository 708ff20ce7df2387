/*
 * Runs the text helpers and validators through tables of inputs and expected results, so a new
 * case usually takes one more entry. Random texts, initials and electronic orders have tests of
 * their own, as they don't fit the pattern of one text in and one result out.
 */
import { getInitials } from './initials';
import { formatObject, safeParseJSON } from './json';
import {
  checkEndWith,
  checkFixedPhone,
  checkPhone,
  checkSecretNotGsPhone,
  checkSecretPhone,
  formatPhone,
} from './phones';
import { getRandomStr, urlsafeB64decode } from './text';
import {
  aliPayAccountCheckUtil,
  checkCardNo,
  checkEleEntryOrder,
  checkInputLimit2Decimals,
  checkNewTagValue,
  checkSendMsgTag,
  checkSimpleEmoji,
  isNumberStr,
  isNumberStrToFix,
  passWordCheckUtil,
  simpleCheckWayBillNo,
  simpleInterceptValue,
} from './validators';

const record = { a: 1 };

// Each row holds a name, the function and its expected results keyed by input, so an unquoted key
// such as null stands for that text. Some rows go against what the name suggests: checkEndWith
// also accepts "1234" from the middle of the number, and takes ".*" and "(" as plain characters,
// not as a pattern. urlsafeB64decode encodes: "a" gives "YQ==", with "-" and "_" in place of "+"
// and "/".
test.each<[string, (text: string) => unknown, Record<string, unknown>]>([
  ['safeParseJSON', safeParseJSON, { '': {}, '{"a":1}': record, 运单: '运单', '12': 12 }],
  [
    'formatPhone',
    formatPhone,
    { '': '', '13812345678': '138****5678', '010-12345678': '010****45678', '1234': '1234' },
  ],
  [
    'checkPhone',
    checkPhone,
    {
      '13812345678': true,
      '12812345678': false,
      '138123456789': false,
      '0571-88888888-123': true,
      '4008001234': true,
      '': false,
    },
  ],
  ['checkFixedPhone', checkFixedPhone, { '85212345678': true, '13812345678': false }],
  [
    'checkSecretPhone',
    checkSecretPhone,
    { '138****5678': true, '*******5678': true, '13812345678': true, '138***5678': false },
  ],
  [
    'checkSecretNotGsPhone',
    checkSecretNotGsPhone,
    { '138****5678': true, '*******5678': true, '138***5678': false, '13812345678': false },
  ],
  [
    'checkEndWith',
    part => checkEndWith('13812345678', part),
    { '5678': true, '1234': true, '9999': false, '.*': false, '(': false, '': true },
  ],
  [
    'isNumberStr',
    text => [isNumberStr(text), isNumberStr(text, true)],
    { '1.2.3': [true, false], '012': [true, false], '-12': [true, true], '0': [true, false] },
  ],
  [
    'isNumberStrToFix',
    text => [isNumberStrToFix(text), checkInputLimit2Decimals(text)],
    { '12.34': [true, true], '12.': [false, true], '12.345': [false, false], '-1': [false, false] },
  ],
  [
    'passWordCheckUtil',
    passWordCheckUtil,
    { abc123: true, abcdef: false, '123456': false, abc12: false, abcdef1234567: false, abc_123: false },
  ],
  ['checkSendMsgTag', checkSendMsgTag, { '您的{mailNo}已到': true, '您的{}已到': false }],
  ['checkNewTagValue', checkNewTagValue, { 常客: true, ' \u3000': false, ['长'.repeat(16)]: false }],
  ['formatObject', text => formatObject(safeParseJSON(text)), { '{"a":1}': record, '[1]': {}, null: {}, 运单: {} }],
  [
    'simpleCheckWayBillNo',
    simpleCheckWayBillNo,
    { SF12345: false, SF1234567890123: true, 'SF12345 678': false, 单1234567890: false },
  ],
  ['simpleInterceptValue', simpleInterceptValue, { 'SF123456, YT123456': true, 'SF123456;YT123456': false }],
  [
    'checkCardNo',
    checkCardNo,
    { '11010519491231002X': true, '110105194913310021': false, '110105491231002': true, '11010519491231002x': false },
  ],
  [
    'aliPayAccountCheckUtil',
    aliPayAccountCheckUtil,
    { 'a.b@mail.example.com': true, '13812345678': true, 'a@b': false, [`${'a'.repeat(5000)}!`]: false },
  ],
  ['checkSimpleEmoji', checkSimpleEmoji, { '好😀': true, '☎': true, 好the: false }],
  ['urlsafeB64decode', urlsafeB64decode, { '驿站??>': '6am_56uZPz8-', a: 'YQ==' }],
])('%s', (_, check, cases) => {
  // The function gets the text alone, so optional parameters keep their defaults; a row that needs
  // another one wraps the call. Results are gathered under their inputs, so a failure shows which
  // text went wrong.
  const results = Object.fromEntries(Object.keys(cases).map(text => [text, check(text)]));
  expect(results).toEqual(cases);
});

test('a random text has digits, capitals and small letters', () => {
  const many = Array.from({ length: 200 }, getRandomStr);
  expect(many.every(text => /^[0-9A-Za-z]{16}$/.test(text))).toBe(true);
  // 10 digits and twice 26 letters make 62. With 200 texts of 16 there are 3200 characters, so if
  // they are drawn evenly, one that is missing is practically ruled out.
  expect(new Set(many.join('')).size).toBe(62);
});

// Chinese characters become the first letter of their reading, while digits, Latin words, spaces
// and the full-width comma stay as they are.
test.each([
  ['标签纸年终补货', 'BQZNZBH'],
  ['入库拦截，一扫就提醒', 'RKLJ，YSJTX'],
  ['2026新年 Tovik学堂', '2026XN TovikXT'],
  ['阿姨在左边', 'AYZZB'],
])('the initials of %s', (title, initials) => {
  expect(getInitials(title)).toBe(initials);
});

test('only a number that is there can be an electronic one', () => {
  // The second order differs from the first in its type alone, the third in its missing number
  // alone, so either condition is seen to refuse by itself.
  const orders = [
    { expressNum: 'YT1', expressNumType: 1 },
    { expressNum: 'YT1', expressNumType: '2' },
    { expressNum: '', expressNumType: 1 },
  ];
  // The results must be real booleans: an empty text handed through from the third order would not
  // equal false.
  expect(orders.map(checkEleEntryOrder)).toEqual([true, false, false]);
});
