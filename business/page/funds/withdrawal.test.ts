/*
 * Pins down the fee, the sign that a withdrawal has begun, and the limits on a typed amount, each
 * by a table of cases. Some columns are in fen and some in yuan, as the functions take them.
 */
import { amountFault, chargesFee, feeOf, hasBegun, tellsFee } from './withdrawal';

// In the third row the rate 0.6 gives the digits 06, and 6 times 6660 is 39960. Read as `39960e-3`
// that is 39.96 fen, as `39960e-5` 0.3996 yuan. The last row shows that a rate of 0 still counts
// as a charge.
test.each([
  [{ isFreeDate: 0, surplusFreeTimes: 2, serviceChargeRate: 0.6 }, 10_000, 0, 0, false],
  [{ isFreeDate: 1, surplusFreeTimes: 2, serviceChargeRate: 0.6 }, 10_000, 60, 0.6, true],
  [{ isFreeDate: 0, surplusFreeTimes: 0, serviceChargeRate: '0.6' }, 6660, 39.96, 0.3996, true],
  [{ isFreeDate: 1, serviceChargeRate: 1.1 }, 5010, 55.11, 0.5511, true],
  [{ isFreeDate: 1, serviceChargeRate: 0 }, 5000, 0, 0, true],
])('under %j, %i fen cost exactly %d', (rule, amount, fen, yuan, isShown) => {
  expect([feeOf(rule, amount), chargesFee(rule), tellsFee(rule)]).toEqual([{ fen, yuan }, isShown, true]);
});

test('an empty rule tells no fee', () => expect([tellsFee({}), chargesFee({})]).toEqual([false, false]));

// An undefined sum counts as 0: from undefined to 66.6 is just the amount, from 102.5 to undefined
// is not.
test.each([
  [102.5, 169.1, true],
  [102.5, 102.5, false],
  [undefined, 66.6, true],
  [102.5, undefined, false],
])('66.60 have left when %s yuan on their way have become %s: %s', (before, now, isBegun) =>
  expect(hasBegun(66.6, { withdrawalsMoney: before }, { withdrawalsMoney: now })).toBe(isBegun),
);

// 80.11 is 8011 fen, one more than the balance of 8010, while 50 is 5000 fen and just enough. 1e2
// is refused although JavaScript would read it as 100.
test.each([
  ['', '请输入提现金额~'],
  ['99.999', '请输入有效的数字~'],
  ['1e2', '请输入有效的数字~'],
  ['80.11', '提现金额不得大于账户余额~'],
  ['9'.repeat(30), '提现金额不得大于账户余额~'],
  ['49.99', '提现额度不得低于50.00元~'],
  ['50', undefined],
  ['80.1', undefined],
])('%j of a balance of 80.10', (typed, fault) => expect(amountFault(typed, 8010)).toBe(fault));
