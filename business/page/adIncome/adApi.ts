/*
 * Declares the ad income requests and wraps each in an action for the pages to run through `ask`.
 * The three that read go through callWithoutLoading; the withdrawal, which moves money, goes
 * through callWithLoading.
 */
import { createApi } from '@/app/request/createApi';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { AdIncomeBalance, AdTransferLogEntry } from '@/business/domain/types/adIncome';
import type { UserRequest } from '@/business/domain/types/ids';

export const getYesterdayAdViewIncomeApi = createApi<UserRequest, { yesterdayAdViewSms?: number | string }>(
  'adApi/getYesterdayAdViewIncome.do',
);
export const getYesterdayAdViewIncomeAction = callWithoutLoading(getYesterdayAdViewIncomeApi);

export const getAdViewIncomeBalanceApi = createApi<UserRequest, AdIncomeBalance>('adApi/getAdViewIncomeBalance.do');
export const getAdViewIncomeBalanceAction = callWithoutLoading(getAdViewIncomeBalanceApi);

export const getWithdrawalLogApi = createApi<UserRequest, AdTransferLogEntry[]>('adApi/getWithdrawalLog.do');
export const getWithdrawalLogAction = callWithoutLoading(getWithdrawalLogApi);

interface Withdrawal extends UserRequest {
  /** The whole balance, as it was received. */
  withdrawalAmount: number | string;
  /** "1" to the withdrawable account, "2" as free SMS. */
  withdrawalType: '1' | '2';
}

/**
 * No reply type is given, and the money page uses none: it goes by whether the call succeeds.
 */
export const withdrawalApi = createApi<Withdrawal>('adApi/withdrawal.do');
export const withdrawalAction = callWithLoading(withdrawalApi);
