import { createApi } from '@/app/request/createApi';
import { callWithLoading } from '@/app/store/loading';
import type { FundAccount, HolderProof, PhoneVerification, WithdrawalRule } from '../types/funds';
import type { Id, UserRequest } from '../types/ids';

/** Pay passwords travel only as their `getPwdMD5` digests. */
type WithPayPwd = UserRequest & { payPwd: string };

type PayPwdChange = UserRequest & PhoneVerification & { newPayPwd: string } & ({ oldPayPwd: string } | HolderProof);

interface PayoutAccount extends PhoneVerification, HolderProof {
  realName: string;
  /** "0" binds the first one, "2" replaces it. */
  isReplace: '0' | '2';
  /** The station's user id. */
  proxyId: Id;
}

export const myAccountBalanceApi = createApi<UserRequest, FundAccount | undefined>('accountApi/myAccountBalance.do');
export const myAccountBalanceAction = callWithLoading(myAccountBalanceApi);

export const isSetPayPwdApi = createApi<UserRequest, Pick<FundAccount, 'isSetPayPwd'> | undefined>(
  'accountApi/isSetPayPwd.do',
);
export const isSetPayPwdAction = callWithLoading(isSetPayPwdApi);

export const setPayPwdApi = createApi<WithPayPwd & PhoneVerification>('accountApi/setPayPwd.do');
export const setPayPwdAction = callWithLoading(setPayPwdApi);

export const checkPayPwdApi = createApi<WithPayPwd>('accountApi/checkPayPwd.do');
export const checkPayPwdAction = callWithLoading(checkPayPwdApi);

export const changePayPwdApi = createApi<PayPwdChange>('accountApi/changePayPwd.do');
export const changePayPwdAction = callWithLoading(changePayPwdApi);

export const isSetBankCardInfoApi = createApi<UserRequest, { bankCard?: string } | undefined>(
  'accountApi/isSetBankCardInfo.do',
);
export const isSetBankCardInfoAction = callWithLoading(isSetBankCardInfoApi);

export const checkBankCardInfoApi = createApi<UserRequest & HolderProof>('accountApi/checkBankCardInfo.do');
export const checkBankCardInfoAction = callWithLoading(checkBankCardInfoApi);

export const setBankCardInfoApi = createApi<PayoutAccount>('accountApi/setBankCardInfo.do');
export const setBankCardInfoAction = callWithLoading(setBankCardInfoApi);

export const getWithdrawalsLogApi = createApi<UserRequest>('accountApi/getWithdrawalsLog.do');
/** @public */
export const getWithdrawalsLogAction = callWithLoading(getWithdrawalsLogApi);

export const getWithdrawalsRuleAndFreeTimesApi = createApi<UserRequest, WithdrawalRule | undefined>(
  'accountApi/getWithdrawalsRuleAndFreeTimes.do',
);
export const getWithdrawalsRuleAndFreeTimesAction = callWithLoading(getWithdrawalsRuleAndFreeTimesApi);

/** In fen; the fee keeps its fraction. */
export const withdrawalsApi = createApi<WithPayPwd & { amount: number; serviceCharge: number }>(
  'accountApi/withdrawals.do',
);
export const withdrawalsAction = callWithLoading(withdrawalsApi);
