import { getDateSub, getRawValue, getYearMonths } from './dates';
import { getInitials } from './initials';
import { safeParseJSON } from './json';
import { checkEndWith, checkFixedPhone, checkPhone, checkSecretNotGsPhone, checkSecretPhone, formatPhone } from './phones';
import { getRandomStr, urlsafeB64decode } from './text';
import { aliPayAccountCheckUtil, checkCardNo, checkSimpleEmoji, isNumberStr, simpleCheckWayBillNo, simpleInterceptValue } from './validators';

const record = { a: 1 };

test.each<[string, (text: string) => unknown, Record<string, unknown>]>([
  ['safeParseJSON', safeParseJSON, { '': {}, '{"a":1}': record, '运单': '运单', '12': 12 }],
  ['formatPhone', formatPhone, { '': '', '13812345678': '138****5678', '010-12345678': '010****45678', '1234': '1234' }],
  ['checkPhone', checkPhone, { '13812345678': true, '12812345678': false, '138123456789': false, '0571-88888888-123': true, '4008001234': true, '': false }],
  ['checkFixedPhone', checkFixedPhone, { '85212345678': true, '13812345678': false }],
  ['checkSecretPhone', checkSecretPhone, { '138****5678': true, '*******5678': true, '13812345678': true, '138***5678': false }],
  ['checkSecretNotGsPhone', checkSecretNotGsPhone, { '138****5678': true, '*******5678': true, '138***5678': false, '13812345678': false }],
  ['checkEndWith', part => checkEndWith('13812345678', part), { '5678': true, '1234': true, '9999': false, '.*': false, '(': false, '': true }],
  ['isNumberStr', text => [isNumberStr(text), isNumberStr(text, true)], { '1.2.3': [true, false], '012': [true, false], '-12': [true, true], '0': [true, false] }],
  ['simpleCheckWayBillNo', simpleCheckWayBillNo, { 'SF12345': false, 'SF1234567890123': true, 'SF12345 678': false, '单1234567890': false }],
  ['simpleInterceptValue', simpleInterceptValue, { 'SF123456, YT123456': true, 'SF123456;YT123456': false }],
  ['checkCardNo', checkCardNo, { '11010519491231002X': true, '110105194913310021': false, '110105491231002': true, '11010519491231002x': false }],
  ['aliPayAccountCheckUtil', aliPayAccountCheckUtil, { 'a.b@mail.example.com': true, '13812345678': true, 'a@b': false, [`${'a'.repeat(5000)}!`]: false }],
  ['checkSimpleEmoji', checkSimpleEmoji, { '好😀': true, '☎': true, '好the': false }],
  ['urlsafeB64decode', urlsafeB64decode, { '驿站??>': '6am_56uZPz8-', 'a': 'YQ==' }],
])('%s', (_, check, cases) => {
  const results = Object.fromEntries(Object.keys(cases).map(text => [text, check(text)]));
  expect(results).toEqual(cases);
});

test('a random text has digits, capitals and small letters', () => {
  const many = Array.from({ length: 200 }, getRandomStr);
  expect(many.every(text => /^[0-9A-Za-z]{16}$/.test(text))).toBe(true);
  expect(new Set(many.join('')).size).toBe(62);
});

test('months step back over the turn of the year and never skip a short month', () => {
  jest.useFakeTimers({ now: new Date(2027, 0, 31, 12) });
  expect(getYearMonths({ month: -3, format: 'YYYY年MM月' })).toEqual([
    { key: '2027-01', year: '2027', month: '01', name: '2027年01月' },
    { key: '2026-12', year: '2026', month: '12', name: '2026年12月' },
    { key: '2026-11', year: '2026', month: '11', name: '2026年11月' },
  ]);
  expect(getYearMonths({ month: 0 })).toEqual([]);
  expect(getDateSub({ num: -1, type: 'month', format: 'YYYYMM' })).toBe('202612');
  expect(getDateSub({ num: 0 })).toBe('01月31日');
  expect(getRawValue(['08点', '30分', '浙江省'])).toEqual(['08', '30', '浙江省']);
  jest.useRealTimers();
});

test.each([
  ['标签纸年终补货', 'BQZNZBH'],
  ['入库拦截，一扫就提醒', 'RKLJ，YSJTX'],
  ['2026新年 Tovik学堂', '2026XN TovikXT'],
  ['阿姨在左边', 'AYZZB'],
])('the initials of %s', (title, initials) => {
  expect(getInitials(title)).toBe(initials);
});
