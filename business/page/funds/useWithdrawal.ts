import { useEffect, useRef, useState } from 'react';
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
import { amountFault, feeOf, hasBegun, tellsFee } from './withdrawal';

/** As the success page shows it, in yuan. */
interface Withdrawal {
  amount: number;
  serviceCharge: number;
  bankCard: string;
}

/** The typed amount on its way out of the account, which leaves it once, also when a reply is lost. */
export function useWithdrawal(typed: string, accountInfo: FundAccount) {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  const ask = useAsk();
  const [account, setAccount] = useState(accountInfo);
  const [unanswered, setUnanswered] = useState<Withdrawal>();
  const [isConfirming, setIsConfirming] = useState(false);
  const askForRule = async () => (await ask(getWithdrawalsRuleAndFreeTimesAction, { userId })) ?? {};
  const { data: rule = {}, setData: setRule } = useLoad(askForRule);
  const bankCard = formatPhone(account.bankCardInfo?.bankCard);
  const amount = fenOf(typed) ?? 0;
  const fee = feeOf(rule, amount);

  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const showSuccess = (params: Withdrawal) => {
    setUnanswered(undefined);
    return pushTo({ page: 'WithdrawalSuccessPage', params });
  };

  const confirm = useSubmit(async () => {
    if (account.isSetPayPwd !== 1) return offerToSetPayPassword(pushTo);
    const faultIn = ({ money = 0 }: FundAccount) => amountFault(typed, Number(money));
    const fault = faultIn(account);
    if (fault) return Toast.showShortBottom(fault);

    const latest = (await ask(myAccountBalanceAction, { userId })) ?? {};
    setAccount(latest);
    if (unanswered && hasBegun(unanswered.amount, account, latest)) return showSuccess(unanswered);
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
    setUnanswered(withdrawal);
    const _options = { withRaw: true };
    const answer = await ask(withdrawalsAction, { userId, payPwd, amount, serviceCharge: fee.fen, _options });
    if (answer) await showSuccess(withdrawal);
    else setUnanswered(undefined); // refused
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
