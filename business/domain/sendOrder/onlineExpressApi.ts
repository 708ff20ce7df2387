/*
 * Declares the requests for online orders: finding, confirming, printing, cancelling and deleting
 * them, and the print settings of couriers. A request function is built from its path and types,
 * then wrapped for pages with callWithLoading or callWithoutLoading, so it must be declared before
 * its action. Confirming an order takes one of two routes, depending on whether the waybill is
 * electronic or on paper. `setOrderDetail` stands apart: it builds a store action and sends
 * nothing.
 */
import { createApi, createListApi } from '@/app/request/createApi';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { Id, StationRequest } from '@/business/domain/types/ids';
import type { SendOrder, SendOrderPrintForm } from '../types/sendOperations';

/**
 * The id is optional in the type, so the compiler accepts a request that names no order; callers
 * have to see to it themselves.
 */
interface OrderRequest {
  id?: Id;
}

/** The order on screen. */
export const setOrderDetail = (payload: Partial<SendOrder>) => ({ type: 'order/orderDetail', payload });

export const getOnlineExpressListApi = createApi('onlineExpressApi/getOnlineExpressList.do');
/** @public */
export const getOnlineExpressListAction = callWithLoading(getOnlineExpressListApi);

export const getOnlineExpressDetailForAppApi = createApi<OrderRequest & { accountNumber: Id }, SendOrderPrintForm>(
  'onlineExpressApi/getOnlineExpressDetailForApp.do',
);
export const getOnlineExpressDetailForAppAction = callWithLoading(getOnlineExpressDetailForAppApi);

export const delOnlineExpressOrderApi = createApi<OrderRequest>('onlineExpressApi/delOnlineExpressOrder.do');
export const delOnlineExpressOrderAction = callWithLoading(delOnlineExpressOrderApi);

/**
 * Cancelling and deleting take the same request but go to different paths, so the types won't
 * catch a mix-up of the two.
 */
export const cancelOnlineExpressOrderApi = createApi<OrderRequest>('onlineExpressApi/cancelOnlineExpressOrder.do');
export const cancelOnlineExpressOrderAction = callWithLoading(cancelOnlineExpressOrderApi);

export const batchDelOnlineExpressOrderApi = createApi('onlineExpressApi/batchDelOnlineExpressOrder.do');
/** @public */
export const batchDelOnlineExpressOrderAction = callWithLoading(batchDelOnlineExpressOrderApi);

/**
 * Both fields are optional, so a row has to be checked for `expressId` before it is used where an
 * id is required, as in `BrandRequest`.
 */
export interface StationCourier {
  expressId?: Id;
  expressName?: string;
}

export const getExpressStationListApi = createListApi<StationRequest, StationCourier>(
  'onlineExpressApi/getExpressStationList.do',
);
export const getExpressStationListAction = callWithLoading(getExpressStationListApi);

/**
 * The reply may be undefined as a whole, and so may the number in it; readers have to allow for
 * both.
 */
export const getOnlineExpressUnPrintNumApi = createApi<StationRequest, { unPrintNum?: Id } | undefined>(
  'onlineExpressApi/getOnlineExpressUnPrintNum.do',
);
/** @public */
export const getOnlineExpressUnPrintNumAction = callWithLoading(getOnlineExpressUnPrintNumApi);

/**
 * What both ways of confirming send. Apart from `id` all fields are required texts, `weight` and
 * `money` too, so numbers must be converted first. The two addresses aren't named alike: where the
 * sender has `sendCity`, the receiver has `receivePlace`, so one can't be derived from the other
 * by swapping the prefix.
 */
type Confirmation = OrderRequest &
  Record<'weight' | 'money' | 'sendPhone' | 'sendProvince' | 'sendCity' | 'sendArea' | 'sendDetailPlace', string> &
  Record<
    'receiveName' | 'receivePhone' | 'receiveProvince' | 'receivePlace' | 'receiveArea' | 'receiveDetailPlace',
    string
  >;

/** With an electronic waybill. */
export const comfirmAndPrintOnlineExpressOrderApi = createApi<Confirmation & { companyId: string }>(
  'onlineExpressApi/comfirmAndPrintOnlineExpressOrder.do',
);
export const comfirmAndPrintOnlineExpressOrderAction = callWithLoading(comfirmAndPrintOnlineExpressOrderApi);

/** With one on paper. */
export const comfirmOnlineExpressOrderApi = createApi<Confirmation & { expressId: string; expressNum: string }>(
  'onlineExpressApi/comfirmOnlineExpressOrder.do',
);
/**
 * The paper route has to bring its own `expressNum` along with `expressId`; the electronic one
 * sends `companyId` instead and has no field for a number.
 */
export const comfirmOnlineExpressOrderAction = callWithLoading(comfirmOnlineExpressOrderApi);

/**
 * Picked from `SendOrder`, so a change of these fields there carries over to the results of
 * printing.
 */
export type Waybill = Pick<SendOrder, 'expressId' | 'expressName' | 'expressNum' | 'expressNumType' | 'expressTel'>;

/** The waybill number that an order was given, with its courier. */
export interface WayBillResult extends Waybill {
  /** "faceNoteEnough": few waybill numbers are left, as `remindMessage` says. */
  remindType?: string;
  remindMessage?: string;
}

/**
 * Needs the order's id alone; the number and the courier come back in the reply, possibly with a
 * reminder.
 */
export const directPrintOnlineExpressOrderApi = createApi<OrderRequest, WayBillResult>(
  'onlineExpressApi/directPrintOnlineExpressOrderNew.do',
);
/** @public */
export const directPrintOnlineExpressOrderAction = callWithLoading(directPrintOnlineExpressOrderApi);

/** The number 0: the station has opened no courier. */
export const isOpenOnlineExpressApi = createApi<StationRequest, { isOpenOnlineExpress?: Id } | undefined>(
  'onlineExpressApi/isOpenOnlineExpress.do',
);
/**
 * A missing reply or field is not the same as 0. A plain falsy test would treat both as a station
 * without couriers.
 */
export const isOpenOnlineExpressAction = callWithoutLoading(isOpenOnlineExpressApi);

/**
 * `takePhotos` is a single text, not an array, however many pictures it stands for.
 */
export const uploadTakePhotosApi = createApi<StationRequest & OrderRequest & { takePhotos: string }>(
  'onlineExpressApi/uploadTakePhotos.do',
);
export const uploadTakePhotosAction = callWithoutLoading(uploadTakePhotosApi);

export const getTodaySendStatisticsApi = createApi<
  StationRequest,
  { sendNum?: Id; noSendNum?: Id; money?: Id } | undefined
>('onlineExpressApi/getTodaySendStatistics.do');
export const getTodaySendStatisticsAction = callWithoutLoading(getTodaySendStatisticsApi);

/**
 * Shared by the list, the single query and the save request, so a field added here reaches all
 * three. Both fields are optional, and 0 is a real choice for `selectSendListType`: test for
 * undefined, not for falsy.
 */
export interface BrandPrintSetting {
  /** 1: the paper carries the courier's mark. */
  printLogo?: Id;
  /** 1: one part, 0: two. */
  selectSendListType?: Id;
}

/**
 * Rows join a courier with its print setting, so a page can show all couriers without a query for
 * each.
 */
export const getExpressStationListPrintSetApi = createListApi<StationRequest, StationCourier & BrandPrintSetting>(
  'onlineExpressApi/getExpressStationListPrintSet.do',
);
export const getExpressStationListPrintSetAction = callWithoutLoading(getExpressStationListPrintSetApi);

/**
 * Settings belong to a station and courier together, hence the required `expressId`.
 */
type BrandRequest = StationRequest & { expressId: Id };

export const getExpressStationPrintSetApi = createApi<BrandRequest, BrandPrintSetting | undefined>(
  'onlineExpressApi/getExpressStationPrintSet.do',
);
export const getExpressStationPrintSetAction = callWithoutLoading(getExpressStationPrintSetApi);

export const savePrintSetApi = createApi<BrandRequest & BrandPrintSetting>('onlineExpressApi/savePrintSet.do');
export const savePrintSetAction = callWithoutLoading(savePrintSetApi);

export const updateLogisticsInfoApi = createApi('onlineExpressApi/updateLogisticsInfo.do');
/** @public */
export const updateLogisticsInfoAction = callWithLoading(updateLogisticsInfoApi);
