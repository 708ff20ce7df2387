/*
 * Typed server calls that take parcels in, find them, hand them out, return problem parcels and
 * change records. Mostly a request function is paired with an action that wraps it for the loading
 * state. Some choices are made on the way: savePacketAction picks its endpoint from the request at
 * call time, rejectPacketApi picks its path when the module loads, and pickParcelByMailNoAction
 * goes through wholeReply first. No state is kept here between calls.
 */
import { createApi, createListApi } from '@/app/request/createApi';
import { appType } from '@/app/request/hosts';
import { wholeReply } from '@/app/request/wholeReply';
import { callWithLoading, callWithoutLoading, type CallOptions } from '@/app/store/loading';
import type { Id, StationRequest } from '../types/ids';
import type * as Parcel from '../types/parcel';

// Taking in

export const savePacketApi = createApi<Parcel.SavePacketRequest, Parcel.SavedPacket>('parcelApi/savePacket.do');
/**
 * Answers with a list of refused parcels, where savePacket answers with one SavedPacket.
 * savePacketAction picks between them by strict comparison: `inputWay` "1" comes here, and any
 * other value, a missing one too, goes to savePacket.do. Its wrapper is therefore built anew for
 * each request, and its callers must tell the two shapes of answer apart.
 */
export const savePacketForBatchApi = createApi<Parcel.SavePacketRequest, Parcel.RefusedPacket[]>(
  'parcelApi/savePacketForBatch.do',
);

/** Takes in one parcel or a batch. Parcels that the station refuses come with the answer, which is no failure. */
export const savePacketAction = (request: Parcel.SavePacketRequest & CallOptions<Parcel.SavePacketResult>) =>
  callWithLoading<Parcel.SavePacketRequest, Parcel.SavePacketResult>(
    request.inputWay === '1' ? savePacketForBatchApi : savePacketApi,
  )(request);

export const checkMailNoApi = createApi<
  { mailNo: string; companyId: Id; companyName: string; userId: Id },
  Parcel.MailNoCheck
>('parcelApi/checkMailNo.do');
/** @public */
export const checkMailNoAction = callWithoutLoading(checkMailNoApi);

// Finding

export const queryParcelByTypeApi = createListApi<Parcel.ParcelSearch, Parcel.ParcelRecord>(
  'parcelApi/queryParcelByType.do',
);
export const queryParcelByTypeAction = callWithLoading(queryParcelByTypeApi);

/**
 * `parcelIds` is one string, not an array, and `isHistory` is text too, so a boolean doesn't
 * compile.
 */
export const queryParcelByIdsApi = createListApi<
  StationRequest & { parcelIds: string; isHistory: string },
  Parcel.ParcelRecord
>('parcelApi/queryParcelByIds.do');
export const queryParcelByIdsAction = callWithLoading(queryParcelByIdsApi);

/** `combinedNo` is a waybill number. */
export const queryAllParcelByMailNoApi = createListApi<StationRequest & { combinedNo: string }, Parcel.ParcelRecord>(
  'parcelApi/queryAllParcelByMailNo',
);
export const queryAllParcelByMailNoAction = callWithLoading(queryAllParcelByMailNoApi);

/** Empty when the station holds no such parcel. */
export const getParcelInfoByMailNoApi = createApi<StationRequest & { mailNo: string }, Partial<Parcel.ParcelRecord>>(
  'parcelApi/getParcelInfoByMailNo.do',
);
/**
 * An empty object is truthy, so test a field such as `parcelId` and not the answer itself.
 */
export const getParcelInfoByMailNoAction = callWithLoading(getParcelInfoByMailNoApi);

/**
 * Without type arguments the request and the answer fall back to createApi's defaults, so the
 * compiler knows no field names for this call.
 */
export const queryParcelByMailNoAndStationIdApi = createApi('parcelApi/queryParcelByMailNoAndStationId.do');
/** @public */
export const queryParcelByMailNoAndStationIdAction = callWithoutLoading(queryParcelByMailNoAndStationIdApi);

export const getInterceptParcelApi = createApi('parcel/getInterceptParcel');
/** @public */
export const getInterceptParcelAction = callWithoutLoading(getInterceptParcelApi);

export const judgeInterceptByZtoApi = createApi('parcel/judgeInterceptByZto');
/** @public */
export const judgeInterceptByZtoAction = callWithoutLoading(judgeInterceptByZtoApi);

// Handing out

export const pickPacketApi = createApi<Parcel.PickPacketRequest>('parcelApi/pickPacket.do');
/**
 * pickPacketOf in outStore.ts builds this request without `outSource`, which its caller must add;
 * listPickPacketOf fills it in.
 */
export const pickPacketAction = callWithLoading(pickPacketApi);

/** Returns the whole envelope: "T0001" never taken in, "T0002" handed out already, "T0003" a problem parcel. */
export const pickParcelByMailNoApi = createApi<
  StationRequest & { mailNo: string; outWay: number },
  Parcel.PickedByMailNo
>('parcelApi/pickParcelByMailNo.do');
/**
 * wholeReply has to sit inside callWithLoading: the loading wrapper then runs a call that already
 * yields the envelope, from which callers read the codes.
 */
export const pickParcelByMailNoAction = callWithLoading(wholeReply(pickParcelByMailNoApi));

/** Lets the recipient take parcels from under their lights. */
export const pickParcelOneSelfApi = createApi<StationRequest & { parcelIds: Id }>(
  'parcelSmartApi/pickParcelOneSelf.do',
);
export const pickParcelOneSelfAction = callWithLoading(pickParcelOneSelfApi);

export const reStorageByParcelIdApi = createApi<StationRequest & { parcelId: string }>('parcelApi/reStorageByParcelId');
/**
 * The one action among the hand-outs that runs through callWithoutLoading.
 */
export const reStorageByParcelIdAction = callWithoutLoading(reStorageByParcelIdApi);

/**
 * The parcels come inside `resultList`, which may be missing, hence createApi and not
 * createListApi.
 */
export const signNoOutputGoodsListApi = createApi<Parcel.SignNoOutputQuery, { resultList?: Parcel.ParcelRecord[] }>(
  'stationParcelSignApi/list.do',
);
export const signNoOutputGoodsListAction = callWithLoading(signNoOutputGoodsListApi);

/** Returns a text for the user. */
export const signNoOutputGoodsApi = createApi<StationRequest & { parcelIds: string; comId: Id }, string>(
  'stationParcelSignApi/sign.do',
);
export const signNoOutputGoodsAction = callWithLoading(signNoOutputGoodsApi);

// Problem parcels

export const rejectPacketApi = createApi<Parcel.RejectPacketRequest>(
  appType === 'mrvs' ? 'parcelApi/rejectPacket.do' : 'parcelApi/rejectPacketV2.do',
);
/**
 * The path was chosen once, at import: "mrvs" uses rejectPacket.do, any other app type
 * rejectPacketV2.do. Both take the same request type, so a changed field concerns both endpoints.
 */
export const rejectPacketAction = callWithLoading(rejectPacketApi);

export const pickPacketForRejectApi = createApi<Parcel.ProblemReturnRequest>('parcelApi/pickPacketForReject.do');
export const pickPacketForRejectAction = callWithLoading(pickPacketForRejectApi);

/**
 * problemReturnOf in outStore.ts builds this request. Each parcel carries its own status, "6" for
 * a refused one and "7" for the rest, so one batch can mix both kinds.
 */
export const batchPickPacketForRejectApi = createApi<Parcel.BatchProblemReturnRequest>(
  'parcelApi/batchPickPacketForReject.do',
);
export const batchPickPacketForRejectAction = callWithLoading(batchPickPacketForRejectApi);

// Changing

export const transferParcelApi = createApi<Parcel.TransferParcelRequest>('parcelApi/transferParcel.do');
export const transferParcelAction = callWithLoading(transferParcelApi);

export const modifyParcelInfoApi = createApi<Parcel.ModifyParcelRequest>('parcelApi/modifyParcelInfo.do');
export const modifyParcelInfoAction = callWithLoading(modifyParcelInfoApi);

/**
 * One `content` goes to all the parcels named in `packetIds`, a single string.
 */
export const addCommentApi = createApi<StationRequest & { packetIds: string; content: string }>(
  'parcelApi/addComment.do',
);
export const addCommentAction = callWithLoading(addCommentApi);

export const updateParcelPicApi = createApi<Parcel.ParcelPhotoRequest>('parcelApi/updateParcelPic.do');
/**
 * Unlike the other changes in this section, this one runs through callWithoutLoading.
 */
export const updateParcelPicAction = callWithoutLoading(updateParcelPicApi);
