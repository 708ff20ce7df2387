/*
 * Sells paid time for a team member, from the station's balance or through a provider's checkout.
 * Both operations read and check the purchase in readPurchase. The balance payment extends the
 * period at once; the checkout opens an order that carries loginId and months, and the period
 * grows when that order is reported as paid.
 */
import type { Checkout } from '@/business/domain/types/funds';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { loginType } from '@/station/topics/accounts/logins';
import { forOwner } from '@/station/topics/accounts/owner';
import { checkPayPassword } from '@/station/topics/money/fundAccount';
import { book } from '@/station/topics/money/ledger';
import { checkoutAddress, checkoutForm } from '@/station/topics/payments/checkout';
import { openOrder } from '@/station/topics/payments/orders';
import { extendPeriod, namedMember, plans } from './members';

const mostPeriods = 999;

function readPurchase(call: Call) {
  call.choice('businessType', '5');
  const member = namedMember(call, 'subUserId');
  const plan = plans.find(({ id }) => id === call.number('selMeal'));
  const count = call.number('count');
  if (member.type === loginType.free) throw new Refusal('免费账号无需付费');
  if (!plan) throw new Refusal('套餐不存在');
  if (!Number.isInteger(count) || count < 1 || count > mostPeriods) throw new Refusal('有效时长不正确');
  const amount = plan.serviceCharge * count;
  // The client's amount must equal the price worked out here: plan 1 taken twice costs 990 * 2 =
  // 1980 and gives 2 months.
  if (call.number('amount') !== amount) throw new Refusal('支付金额与套餐价格不符');
  const months = plan.months * count;
  return { member, amount, months, title: `团队账号 ${member.account} ${months}个月` };
}

export const payApi = forOwner({
  'payApi/commonPay.do'(call: Call) {
    call.choice('payType', '3');
    const { member, amount, months, title } = readPurchase(call);
    // The order matters: a wrong password stops the payment before anything is booked, and a
    // booking that is refused stops it before the period grows.
    checkPayPassword(call);
    book(call.platform, call.stationId, 'balance', -amount, title);
    extendPeriod(call.platform, member, months);
  },

  'payApi/commonWapPay.do'(call: Call): Checkout {
    const { platform, stationId, origin } = call;
    const payType = call.choice('payType', '1', '2');
    // The member stays out of the order and goes in as loginId; amount, months and title pass
    // through.
    const { member, ...purchase } = readPurchase(call);
    const order = openOrder(platform, { ...purchase, stationId, kind: 'member', payType, loginId: member.id });
    return payType === '1' ? { aliPay: checkoutForm(origin, order) } : { mweb_url: checkoutAddress(origin, order) };
  },
});
