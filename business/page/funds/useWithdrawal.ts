/*
 * Leads a typed amount through two steps, `confirm` and `withdraw`, and gives the page what it
 * shows meanwhile. `confirm` checks the amount, fetches the latest account, looks there for an
 * earlier withdrawal that got no reply, and opens the confirmation once a fee is known. `withdraw`
 * checks the pay password and sends the request by way of `unanswered.file`, along with the
 * account that `confirm` stored.
 */
import { useState } from 'react';
import { fenOf } from '@/app/format/money';
import { formatPhone } from '@/app/format/phones';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useIsOpen, useNavigation } from '@/app/navigation/hooks';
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
import { useUnansweredWithdrawal } from './useUnansweredWithdrawal';
import { amountFault, feeOf, tellsFee } from './withdrawal';

/** The typed amount on its way out of the account, which leaves it once, also when a reply is lost. */
export function useWithdrawal(typed: string, accountInfo: FundAccount) {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  const isOpen = useIsOpen();
  const ask = useAsk();
  const unanswered = useUnansweredWithdrawal();
  const [account, setAccount] = useState(accountInfo);
  const [isConfirming, setIsConfirming] = useState(false);
  // A missing reply becomes an empty rule, which `tellsFee` refuses, so that `confirm` asks again.
  const askForRule = async () => (await ask(getWithdrawalsRuleAndFreeTimesAction, { userId })) ?? {};
  const { data: rule = {}, setData: setRule } = useLoad(askForRule);
  const bankCard = formatPhone(account.bankCardInfo?.bankCard);
  // In fen. Text that is no amount counts as 0 here, which lets a fee be worked out while typing;
  // `confirm` refuses such text through `amountFault`.
  const amount = fenOf(typed) ?? 0;
  const fee = feeOf(rule, amount);

  const confirm = useSubmit(async () => {
    if (account.isSetPayPwd !== 1) return offerToSetPayPassword(pushTo);
    // The balance is in fen, and a missing one counts as 0.
    const faultIn = ({ money = 0 }: FundAccount) => amountFault(typed, Number(money));
    const fault = faultIn(account);
    if (fault) return Toast.showShortBottom(fault);

    const latest = await ask(myAccountBalanceAction, { userId });
    if (!isOpen()) return;
    if (latest?.money === undefined) return Toast.showShortBottom('未获取到账户余额，请稍后再试~');
    // Has to be stored before the confirmation opens: `withdraw` files this account as the state
    // before sending, and a later look is compared with it.
    setAccount(latest);
    // If the earlier withdrawal turns out to have arrived, this one stops here. Going on would let
    // a repeated try take the money out twice.
    if (await unanswered.findIn(latest)) return;
    // The balance may have changed since the first check, which used the account known until then.
    const newFault = faultIn(latest);
    if (newFault) return Toast.showShortBottom(newFault);

    const known = tellsFee(rule) ? rule : await askForRule();
    setRule(() => known);
    if (tellsFee(known)) setIsConfirming(true);
    else Toast.showShortBottom('未获取到提现规则，请稍后再试~');
  });

  const withdraw = useSubmit(async (payPwd: string) => {
    // A rejection ends the way here, before anything is filed or sent.
    await ask(checkPayPwdAction, { userId, payPwd });
    if (!isOpen()) return;
    // The success page takes yuan, the request below takes fen. For 100 yuan at a rate of 0.6 that
    // is 100 and 0.6 here, but 10000 and 60 there.
    const withdrawal = { amount: amount / 100, serviceCharge: fee.yuan, bankCard };
    await unanswered.file(withdrawal, account, () =>
      ask(withdrawalsAction, { userId, payPwd, amount, serviceCharge: fee.fen }),
    );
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
