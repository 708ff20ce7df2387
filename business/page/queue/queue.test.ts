import { durationText } from './duration';
import { faultOf, feesOf, refusalOf, textsOf } from './feeFields';

test.each([
  [543, '09:03'],
  [6005, '100:05'],
  [-4, '00:00'],
])('%i seconds read %s', (seconds, text) => expect(durationText(1000, 1000 + seconds)).toBe(text));

test.each([
  ['durationDeposit', '7', undefined],
  ['durationDeposit', '1.5', '请输入正确的值~'],
  ['durationDeposit', '-1', '请输入正确的值~'],
  ['outDepositFreeA', '0.29', undefined],
  ['outDepositFreeA', '1.', '请输入正确的值~'],
  ['outDepositFreeA', '-2', '请输入正确的值~'],
  ['outDepositFreeA', '1e3', '请输入正确的值~'],
  ['outDepositFreeA', '0.125', '小数点后最多2位~'],
] as const)('%s typed as "%s"', (name, text, fault) => expect(faultOf(name, text)).toBe(fault));

test('fees go from fen to yuan and back, and nothing wrong is sent', () => {
  const texts = { ...textsOf({ durationDeposit: '3', withinDepositFreeA: '300' }), outDepositFreeA: '0.29' };
  expect(texts).toMatchObject({ withinDepositFreeA: '3.00', withinDepositFreeD: '' });
  expect(feesOf(texts)).toMatchObject({ withinDepositFreeA: '300', withinDepositFreeD: '0', outDepositFreeA: '29' });
  expect([refusalOf(texts), refusalOf({ ...texts, outDepositFreeD: '1.234' }), refusalOf(textsOf())]).toEqual([
    undefined,
    '小数点后最多2位~',
    '请填写寄存期限~',
  ]);
});
