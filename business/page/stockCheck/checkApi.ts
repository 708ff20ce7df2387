/*
 * Declares the stock check's requests, each in two forms: the `Api` binds an endpoint to the types
 * of its parameters and reply, and the `Action` wraps that call for the loading display.
 * `selectCheckShelfHave` comes first in a check, since its reply carries the `checkorderid` that
 * saving and cancelling send back. Look-ups in between go by scope and waybill, and the saved
 * parcels pass through `checkOrderItemOf`, which puts them into the form the save expects. Nothing
 * here keeps state.
 */
import { createApi, createListApi } from '@/app/request/createApi';
import { wholeReply } from '@/app/request/wholeReply';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { Id, UserRequest } from '@/business/domain/types/ids';
import type {
  CheckOrder,
  CheckParcel,
  CheckScope,
  OpenCheck,
  ShelfStockCount,
} from '@/business/domain/types/stockCheck';

/**
 * Opening, look-up and save send the same scope. A look-up has no `checkorderid`, so the scope is
 * what ties it to the check.
 */
type ScopeRequest = UserRequest & CheckScope;
type CheckRequest = UserRequest & { checkorderid: Id };

export const selectEveryShelfNumberApi = createListApi<UserRequest & { shelfCode?: string }, ShelfStockCount>(
  'checkParcelApi/selectEveryShelfNumber.do',
);
export const selectEveryShelfNumberAction = callWithoutLoading(selectEveryShelfNumberApi);

/** Returns the whole envelope: "201" asks in `m` whether a saved check shall go on. */
export const selectCheckShelfHaveApi = createApi<ScopeRequest, OpenCheck>('checkParcelApi/selectCheckShelfHave.do');
export const selectCheckShelfHaveAction = callWithoutLoading(wholeReply(selectCheckShelfHaveApi));

/**
 * `useStockScan` wraps this one in `wholeReply` itself, because `StockScan` must tell a refusal
 * and its `m` from a found parcel. The reply is `Partial`: a parcel is listed only when
 * `f_parcel_id` is there.
 */
export const selectCheckParcelApi = createApi<
  ScopeRequest & { mailNo: string; checktime: string },
  Partial<CheckParcel>
>('checkParcelApi/selectCheckParcel.do');
/** @public */
export const selectCheckParcelAction = callWithoutLoading(selectCheckParcelApi);

/**
 * Renames a parcel's fields for the save and repeats the check's id in each item. `fArriveTime` is
 * sent as text in every case: a number 20 becomes "20", and null or undefined becomes "", where
 * `String` alone would send "null" or "undefined".
 */
export const checkOrderItemOf = (checkorderid: Id, parcel: CheckParcel) => ({
  checkorderid,
  fNum: parcel.f_num,
  fMailNo: parcel.f_mail_no,
  fRecipientName: parcel.f_recipient_name,
  fRecipientMobile: parcel.f_recipient_mobile,
  fFrameCode: parcel.f_frame_code,
  fTakeCode: parcel.f_take_code,
  fArriveTime: String(parcel.f_arrive_time ?? ''),
  remark: parcel.f_comment,
  fCompanyId: parcel.f_company_id,
  fArriveTimestamp: parcel.f_arrive_timestamp,
  fParcelId: parcel.f_parcel_id,
});

/**
 * Derived from the function, so a field added there reaches the type of the save request by
 * itself.
 */
export type CheckOrderItem = ReturnType<typeof checkOrderItemOf>;

/** Returns the id of the saved check. */
export const insertCheckOrderApi = createApi<
  ScopeRequest & CheckRequest & { checknum: number; checktime: string; checkOrderInfo: CheckOrderItem[] },
  Id
>('checkParcelApi/insertCheckOrder.do');
export const insertCheckOrderAction = callWithoutLoading(insertCheckOrderApi);

/**
 * Each filter may be left out. The reply is a list even when `checkorderid` asks for one check, so
 * a caller takes its first entry.
 */
export const selectCheckOrderApi = createApi<
  UserRequest & { checkorderid?: Id; starttime?: string; endtime?: string },
  CheckOrder[]
>('checkParcelApi/selectCheckOrder.do');
export const selectCheckOrderAction = callWithoutLoading(selectCheckOrderApi);

/** `type` 0: the scanned parcels, 1: the others. */
export const selectCheckOrderInfoApi = createApi<CheckRequest & { type: Id; nummailmobile?: string }, CheckParcel[]>(
  'checkParcelInfoApi/selectCheckParcelInfo.do',
);
export const selectCheckOrderInfoAction = callWithoutLoading(selectCheckOrderInfoApi);

export const outNocheckParcelApi = createApi<CheckRequest>('checkParcelApi/outNocheckParcel.do');
export const outNocheckParcelAction = callWithLoading(outNocheckParcelApi);

export const cancelCheckOrderApi = createApi<CheckRequest>('checkParcelApi/cancelCheckOrder.do');
export const cancelCheckOrderAction = callWithoutLoading(cancelCheckOrderApi);

export const updateCheckOrderApi = createApi('checkParcelApi/updateCheckOrder.do');
/** @public */
export const updateCheckOrderAction = callWithoutLoading(updateCheckOrderApi);

export const selectCheckShelfNumApi = createApi('checkParcelApi/selectCheckShelfNum.do');
/** @public */
export const selectCheckShelfNumAction = callWithoutLoading(selectCheckShelfNumApi);

/** For `useLoad`, which keeps its rows when a reply is no list. */
export function requireList<Row>(reply: Row[] | null | undefined) {
  // An empty list passes, so a check without parcels isn't taken for a failure; null, undefined or
  // a single object throws.
  if (!Array.isArray(reply)) throw new Error('The reply is no list');
  return reply;
}
