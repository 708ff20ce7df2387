import { createApi, createListApi } from '@/app/request/createApi';
import { wholeReply } from '@/app/request/wholeReply';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type * as Cooperation from '../types/cooperation';
import type { Id, StationRequest, UserRequest } from '../types/ids';

// Couriers who bring parcels to the station: what they ask for, pay and owe

interface CooperationQuery extends UserRequest {
  branchState: string;
  pageSize: number;
  curPage: string;
}

type CourierRequest = StationRequest & { expId: Id };

export const queryCooperationExpressApi = createApi<
  CooperationQuery,
  { resultList?: Cooperation.CourierCooperation[] }
>('v2/stationCooperationApi/queryCooperationExpress.do');
export const queryCooperationExpressAction = callWithLoading(queryCooperationExpressApi);

/** The brands that a courier asks to add; undefined when there is no request. */
export const queryApplyInfoApi = createApi<CourierRequest, { companyNames?: string } | undefined>(
  'v2/stationCooperationApi/queryApplyInfo.do',
);
export const queryApplyInfoAction = callWithLoading(queryApplyInfoApi);

export const agreeApplyApi = createApi<CourierRequest>('v2/stationCooperationApi/agreeApply.do');
export const agreeApplyAction = callWithLoading(agreeApplyApi);

export const refuseApplyApi = createApi<CourierRequest>('v2/stationCooperationApi/refuseApply.do');
export const refuseApplyAction = callWithLoading(refuseApplyApi);

/** Accepts a cooperation with its prices, or cancels it. */
export const changeExpBranStateApi = createApi<Cooperation.AgreeCooperationRequest | { id: Id; branchState: string }>(
  'v2/stationCooperationApi/changeExpBranState.do',
);
export const changeExpBranStateAction = callWithLoading(changeExpBranStateApi);

/** Ends a cooperation although bills are open. */
export const confirmCancelCooperationApi = createApi<{ id: Id }>(
  'v2/stationCooperationApi/confirmCancelCooperation.do',
);
export const confirmCancelCooperationAction = callWithLoading(confirmCancelCooperationApi);

export const updateExpressBranchComDzApi = createApi<Cooperation.CooperationChange>(
  'v2/stationCooperationApi/updateExpressBranchComDz.do',
);
export const updateExpressBranchComDzAction = callWithLoading(updateExpressBranchComDzApi);

/** Days of open bills that a courier may have. */
export const setAccountingPeriodApi = createApi<{ id: Id; accountingPeriod: number }>(
  'v2/stationCooperationApi/setAccountingPeriod.do',
);
export const setAccountingPeriodAction = callWithLoading(setAccountingPeriodApi);

/** `offset` is the number of bills that wait for settlement. */
export const queryParcelAccountApi = createApi<
  Cooperation.BillQuery,
  { resultList?: Cooperation.CooperationBill[]; offset?: Id }
>('v2/stationCooperationApi/queryParcelAccount.do');
export const queryParcelAccountAction = callWithLoading(queryParcelAccountApi);

export const getUnsettledParcelAccountNumApi = createListApi<StationRequest, Cooperation.UnsettledBillCount>(
  'v2/stationCooperationApi/getUnsettledParcelAccountNum.do',
);
/** @public */
export const getUnsettledParcelAccountNumAction = callWithoutLoading(wholeReply(getUnsettledParcelAccountNumApi));

/** One courier's open bills. */
export const getUnsettledParcelAccountApi = createApi<
  CourierRequest & { companyId?: Id },
  Cooperation.CooperationBill[]
>('v2/stationCooperationApi/getUnsettledParcelAccount.do');
