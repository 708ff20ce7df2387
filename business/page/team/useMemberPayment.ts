/*
 * Keeps the choices for a member's account, loads plans, balance and password state at each
 * appearance, and pays. The button calls `pay` without a password: it checks the agreement and
 * looks for an earlier payment that the page doesn't know of, then opens the pad or requests a web
 * checkout. The pad calls `pay` again with the password, which sends the balance payment and
 * returns to the member list. A web checkout has no such end here, so the user is asked whether it
 * was paid.
 */
import dayjs from 'dayjs';
import { useEffect, useRef, useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation, usePageFocus } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useReturnTo } from '@/app/navigation/useReturnTo';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import type { AppWebViewProps } from '@/common/components/media/AppWebView';
import { emitDeviceEvent } from '@/native/events';
import { useTimeout } from '@/app/hooks/useTimeout';
import { askWhetherPaid, checkoutSource } from '@/business/components/payment/checkoutLinks';
import { offerToSetPayPassword } from '@/business/components/payment/PayPasswordDialog';
import { isSetPayPwdAction, myAccountBalanceAction } from '@/business/domain/account/balanceApi';
import {
  commonPayAction,
  commonWapPayAction,
  getSubUserListApi,
  getSubUserPayMealAction,
} from '@/business/domain/account/teamApi';
import { isSameId, type Id } from '@/business/domain/types/ids';
import { purchaseOf } from './plans';
import { hasPaidUnseen, rememberPayment } from './sentPayments';

export type PayMethod = 'alipay' | 'wechat' | 'toVik';

/**
 * A finished checkout goes back to these values too, so the agreement must be ticked again for the
 * next payment. The cast widens `method`, which would otherwise not accept the other two.
 */
const firstChoice = { planIndex: 0, months: 1, method: 'alipay' as PayMethod, isTicked: false };
const checkoutTime = 1000;
const onEachAppear = { onEachAppear: true };

/** Tells the list when the page has closed and its last payment has ended, whichever way. */
function useListRefresh() {
  const lastPayment = useRef<Promise<unknown>>(undefined);
  // The ref is read at unmount, not at mount, and so gives the last payment. If none was made, no
  // event goes out.
  useEffect(() => () => void lastPayment.current?.then(() => emitDeviceEvent('refreshSubUserList')), []);
  return <Reply>(payment: Promise<Reply>) => {
    // The stored promise swallows a failure so that the refresh follows it as well. The caller
    // gets the original and still sees the failure.
    lastPayment.current = payment.catch(() => {});
    return payment;
  };
}

/** What is chosen for a member's account, and the three ways to pay it. */
export function useMemberPayment(subUserId: Id, time?: number) {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  const ask = useAsk();
  const close = useClosePage();
  const returnTo = useReturnTo();
  const track = useListRefresh();
  const [choice, setChoice] = useState(firstChoice);
  const [shownAt, setShownAt] = useState(() => dayjs().unix());
  const [isPadOpen, setIsPadOpen] = useState(false);
  const [checkout, setCheckout] = useState<AppWebViewProps['source']>();
  /** A new round begins with an empty pad. */
  const [round, setRound] = useState(0);

  // Keeps the start of a new account's period current when the user comes back to the page later.
  usePageFocus({ componentWillAppear: () => setShownAt(dayjs().unix()) });
  const { data: password } = useLoad(() => ask(isSetPayPwdAction, { userId }), onEachAppear);
  const { data: account } = useLoad(() => ask(myAccountBalanceAction, { userId }), onEachAppear);
  const { data: plans = [] } = useLoad(() => ask(getSubUserPayMealAction, { userId }), onEachAppear);
  const balance = Number(account?.money ?? 0);
  // Undefined while the plans load; `purchase` is then undefined too, and neither the pad nor a
  // request can follow.
  const plan = plans[choice.planIndex];
  const purchase = plan && purchaseOf(plan, choice.months);

  // A missing `time` becomes NaN and 0 is falsy, so both fall back to the time of appearance.
  const startTime = Number(time) || shownAt;

  // Removing `checkout` takes the web view off the page and lets `pay` request another one, which
  // it refuses while one is open. A yes to the question closes the page.
  const endCheckout = () => {
    setChoice(firstChoice);
    setCheckout(undefined);
    setRound(round + 1);
    askWhetherPaid({ onYes: close });
  };
  useTimeout(endCheckout, checkoutTime, checkout);

  const endPayment = () => {
    returnTo('GroupMemberMangerPage');
    return 'done';
  };
  const member = { userId, subUserId };
  // Asks the server anew, since `time` dates from when the page was opened. A member who isn't in
  // the list gives undefined, which `isExtended` takes as not extended.
  const askForExpiry = async () =>
    (await getSubUserListApi({ userId })).find(({ id }) => isSameId(id, subUserId))?.expireTime;

  // The order matters to the user: first a payment password has to exist, then money, and the pad
  // opens only if there is something to buy.
  function openPad() {
    if (password?.isSetPayPwd !== 1) offerToSetPayPassword(pushTo);
    else if (balance <= 0) Toast.showShortBottom('账户余额不足，请换一种支付方式');
    else setIsPadOpen(purchase !== undefined);
  }

  /** One lock for the button and the pad, which brings the digest. */
  const pay = useSubmit(async (payPwd?: string) => {
    if (!choice.isTicked) return Toast.showShortBottom('请勾选付费说明');
    // Keeps a period from being paid twice. Say a payment for a period starting at T lost its
    // reply: if the list now gives T plus 31 days, that is more than a day past T, and the page
    // ends without paying again. The pad's call skips this, as the button press that opened the
    // pad has already checked.
    if (!payPwd && (await hasPaidUnseen(member, startTime, askForExpiry))) {
      void track(Promise.resolve()); // the list behind this page is older than the payment
      return endPayment();
    }
    if (choice.method === 'toVik' && !payPwd) return openPad();
    if (!purchase || checkout) return;
    const payment = { ...member, businessType: 5, receivingId: 0, ...purchase } as const;
    if (payPwd) {
      const paying = track(ask(commonPayAction, { ...payment, payType: 3, payPwd }));
      // Recorded before the wait, so that the payment is known even if the page is left before the
      // reply. A failure leaves through `await` and the page stays.
      rememberPayment(member, startTime, paying);
      await paying;
      return endPayment();
    }
    const isAlipay = choice.method === 'alipay';
    // This reply merely opens a checkout and doesn't mean that money was paid, so it isn't
    // remembered as a payment.
    const reply = await track(ask(commonWapPayAction, { ...payment, payType: isAlipay ? 1 : 2 }));
    // Alipay brings a page as HTML, the other method an address, hence the two kinds of source
    // below.
    const given = isAlipay ? reply?.aliPay : reply?.mweb_url;
    if (!given) return Toast.showLongCenter('系统繁忙，请稍后再试。');
    setCheckout(isAlipay ? { html: given } : checkoutSource(given));
  });

  return {
    ...choice,
    // Merges into the latest state, so two changes before the next render both count.
    choose: (change: Partial<typeof firstChoice>) => setChoice(last => ({ ...last, ...change })),
    plans,
    plan,
    amount: purchase?.amount ?? 0,
    balance,
    startTime,
    pay,
    round,
    isPadOpen,
    closePad: () => setIsPadOpen(false),
    checkout,
  };
}
