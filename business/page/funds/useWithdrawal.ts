import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { fenOf } from '@/app/format/money';
import { formatPhone } from '@/app/format/phones';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { offerToSetPayPassword } from '@/business/components/payment/PayPasswordDialog';
import {
  checkPayPwdAction,
  getWithdrawalsRuleAndFreeTimesAction,
  myAccountBalanceAction,
  withdrawalsAction,
} from '@/business/domain/account/balanceApi';
import type { FundAccount } from '@/business/domain/types/funds';
import type { Id } from '@/business/domain/types/ids';
import { amountFault, feeOf, hasBegun, tellsFee } from './withdrawal';

/** As the success page shows it, in yuan. */
interface Withdrawal {
  amount: number;
  serviceCharge: number;
  bankCard: string;
}

/** The last withdrawal without a reply, and the account before it. Outlives the page, which may be opened again. */
let unanswered: { userId: Id; before: FundAccount; withdrawal: Withdrawal } | undefined;

/** The typed amount on its way out of the account, which leaves it once, also when a reply is lost. */
export function useWithdrawal(typed: string, accountInfo: FundAccount) {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  const ask = useAsk();
  const [account, setAccount] = useState(accountInfo);
  const [isConfirming, setIsConfirming] = useState(false);
  const askForRule = async () => (await ask(getWithdrawalsRuleAndFreeTimesAction, { userId })) ?? {};
  const { data: rule = {}, setData: setRule } = useLoad(askForRule);
  const bankCard = formatPhone(account.bankCardInfo?.bankCard);
  const amount = fenOf(typed) ?? 0;
  const fee = feeOf(rule, amount);

  /** The unanswered withdrawal, when this account shows that it has arrived. */
  const arrivedIn = (now: FundAccount) => {
    if (unanswered?.userId !== userId) return undefined;
    const { withdrawal, before } = unanswered;
    return hasBegun(withdrawal.amount, before, now) ? withdrawal : undefined;
  };
  const showSuccess = (withdrawal: Withdrawal) => {
    unanswered = undefined;
    return pushTo({ page: 'WithdrawalSuccessPage', params: withdrawal });
  };

  const isOpen = useRef(false);
  const open = useEffectEvent(() => {
    isOpen.current = true;
    if (arrivedIn(accountInfo)) unanswered = undefined; // the page before this one has shown it
  });
  useEffect(() => {
    open();
    return () => void (isOpen.current = false);
  }, []);

  const confirm = useSubmit(async () => {
    if (account.isSetPayPwd !== 1) return offerToSetPayPassword(pushTo);
    const faultIn = ({ money = 0 }: FundAccount) => amountFault(typed, Number(money));
    const fault = faultIn(account);
    if (fault) return Toast.showShortBottom(fault);

    const latest = (await ask(myAccountBalanceAction, { userId })) ?? {};
    if (!isOpen.current) return;
    setAccount(latest);
    const arrived = arrivedIn(latest);
    if (arrived) return showSuccess(arrived);
    const newFault = faultIn(latest);
    if (newFault) return Toast.showShortBottom(newFault);

    const known = tellsFee(rule) ? rule : await askForRule();
    setRule(() => known);
    if (tellsFee(known)) setIsConfirming(true);
    else Toast.showShortBottom('未获取到提现规则，请稍后再试~');
  });

  const withdraw = useSubmit(async (payPwd: string) => {
    await ask(checkPayPwdAction, { userId, payPwd });
    if (!isOpen.current) return;
    const withdrawal = { amount: amount / 100, serviceCharge: fee.yuan, bankCard };
    unanswered = { userId, before: account, withdrawal };
    const _options = { withRaw: true };
    const answer = await ask(withdrawalsAction, { userId, payPwd, amount, serviceCharge: fee.fen, _options });
    if (answer) await showSuccess(withdrawal);
    else unanswered = undefined; // refused
  });

  return {
    bankCard,
    balance: account.money,
    rule,
    fee,
    isConfirming,
    confirm,
    cancel: () => setIsConfirming(false),
    withdraw,
  };
}
