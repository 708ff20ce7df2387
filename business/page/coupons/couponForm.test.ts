/*
 * Pins down the rules of the coupon form: what typing leaves in an amount box, which objection a
 * form or a date range meets, and how a form becomes a request. Apart from the typing cases, they
 * start from firstForm and change only what they are about, so a new default there can alter the
 * results here. Days are counted from today, which keeps the date cases valid whenever they run.
 */
import { getDateSub } from '@/app/format/dates';
import { activityOf, cleanAmount, firstForm, formObjection, rangeObjection, type CouponForm } from './couponForm';

test.each([
  ['12.345', '12.34'],
  ['1..2.3', '1.23'],
  ['.5', '5'],
  ['a..5元.', '5.'],
])('typing %s leaves %s', (typed, kept) => {
  expect(cleanAmount(typed)).toBe(kept);
});

const notAnAmount = '仅支持输入大于0的数字，支持两位小数';

// Cases with two faults fix which one is named first: with both limit and count empty, the price
// is asked for before the count.
test.each<[Partial<CouponForm>, string | undefined]>([
  [{ totalCount: '10000' }, undefined],
  [{ couponType: 2, limitMoney: '' }, undefined],
  [{ limitMoney: '', totalCount: '' }, '请输入优惠券价格'],
  [{ conponMoney: '10.01' }, '减金额不能大于满金额'],
  [{ conponMoney: '9', totalCount: '' }, '发券数量必须大于0'],
  [{ totalCount: '10001' }, '发券数量不能大于10000'],
  [{ conponMoney: '5.' }, notAnAmount],
  [{ limitMoney: '10.' }, notAnAmount],
  [{ conponMoney: '0.00' }, notAnAmount],
])('10 off 10 with %j: %s', (change, objection) => {
  expect(formObjection({ ...firstForm(), limitMoney: '10', conponMoney: '10', ...change })).toBe(objection);
});

// The range that isn't named keeps firstForm's week, day 0 to day 6. So an activity ending on day
// 7 outlasts its coupon, and one ending on day 6 just fits.
test.each([
  ['activity', -1, 9, '活动开始日期不能小于今天~'],
  ['activity', 0, 7, '活动结束日期不能大于券结束日期~'],
  ['activity', 2, 6, undefined],
  ['coupon', -1, 2, '优惠券开始日期不能小于今天~'],
  ['coupon', 0, 5, '券结束日期不能小于活动结束日期~'],
  ['coupon', 20, 30, undefined],
] as const)('the %s from day %i to day %i: %s', (which, start, end, objection) => {
  const day = (num: number) => getDateSub({ num, format: 'YYYY-MM-DD' });
  expect(rangeObjection(firstForm(), which, { startDate: day(start), endDate: day(end) })).toBe(objection);
});

test('a coupon without a threshold sends none, whatever its box held', () => {
  const request = activityOf({ ...firstForm(), couponType: 2, limitMoney: '9', conponMoney: '5.50' });
  expect(request).toMatchObject({ conponMoney: 5.5, limitMoney: null, totalCount: 100 });
});
