/*
 * Declares the server calls about express companies: first the catalogue that all stations share,
 * then the brands that one station cooperates with. Endpoints are plain `Api` functions, and most
 * also have an `Action` that wraps the same function with or without the loading overlay. Loaders
 * that fill the store call the `Api` functions directly. Recognising a waybill's company takes two
 * steps: the server gives a code, and a lookup finds that code in a list that the caller already
 * holds.
 */
import type { CooperatingCompany, ExpressCompany } from '@/app/store/companyRecords';
import { createApi, createListApi } from '@/app/request/createApi';
import { fetchAPI } from '@/app/request/transport';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { CompanyCouriers, CooperationBrand } from '../types/cooperation';
import type { Id, StationRequest } from '../types/ids';

// The server's catalogue

export interface DeliveryCompanyGroup {
  groupName: string;
  /**
   * May be missing from a group; the store's loader puts an empty list in its place.
   */
  companys?: ExpressCompany[];
}

export const queryDeliveryCompanyGroupApi = createListApi<object, DeliveryCompanyGroup>(
  'expressApi/queryDeliveryCompanyGroup.do',
);

export const queryDeliveryCompanyApi = createListApi<object, ExpressCompany>('expressApi/queryDeliveryCompany.do');
export const queryDeliveryCompanyAction = callWithLoading(queryDeliveryCompanyApi);

export const getCooperationCourierApi = createApi<StationRequest & { companyId: Id }, CompanyCouriers>(
  'expressApi/getCooperationCourier.do',
);
export const getCooperationCourierAction = callWithLoading(getCooperationCourierApi);

export const getPrivacySheetInfoApi = createApi('expressApi/getPrivacySheetInfo.do');
/** @public */
export const getPrivacySheetInfoAction = callWithLoading(getPrivacySheetInfoApi);

/** The `kdPinyin` of the company that the waybill seems to belong to, empty when the server can't tell. */
export async function getExpressFromMailNoApi({ mailNo }: { mailNo: string }) {
  // Calls the transport itself and not through `createApi`, so it unwraps the reply here. A reply
  // without data or without a code becomes an empty text, but a rejected request isn't caught and
  // reaches the caller.
  const reply = await fetchAPI<{ pinyin?: string }>({
    url: 'expressApi/getExpressFromMailNo.do',
    params: { mailNo },
    shouldHandleError: false,
  });
  return reply?.data?.pinyin || '';
}
/** @public */
export const getExpressFromMailNoAction = callWithLoading(getExpressFromMailNoApi);

/**
 * Compares codes exactly, upper and lower case included. Without a match the result is an empty
 * object and not undefined, so callers can read fields from it at once but must expect each of
 * them to be undefined.
 */
export const getPostInfo = ({
  kdCompanyList,
  companyPinY,
}: {
  kdCompanyList: ExpressCompany[];
  companyPinY: string;
}): Partial<ExpressCompany> => kdCompanyList.find(({ kdPinyin }) => kdPinyin === companyPinY) ?? {};

// The station's own brands

type BrandList = Pick<CooperatingCompany, 'expressId'>[];

export const getExpressListApi = createListApi<StationRequest, CooperatingCompany>(
  'userExpressCooperationApi/getExpressList.do',
);
export const getExpressListAction = callWithoutLoading(getExpressListApi);

export const queryAlreadyCooperationApi = createListApi<StationRequest, CooperationBrand>(
  'userExpressCooperationApi/queryAlreadyCooperation.do',
);
export const queryAlreadyCooperationAction = callWithoutLoading(queryAlreadyCooperationApi);

/** Every brand that the station may take. */
export const queryAddCooperationApi = createListApi<StationRequest, CooperationBrand>(
  'userExpressCooperationApi/queryAddCooperation.do',
);
export const queryAddCooperationAction = callWithoutLoading(queryAddCooperationApi);

/** `isJoin` 1 also opens parcel collection for them. */
export const addApi = createApi<StationRequest & { expressList: CooperatingCompany[]; isJoin: Id }>(
  'userExpressCooperationApi/add.do',
);
export const addAction = callWithLoading(addApi);

/**
 * Needs only the `expressId` of each brand, whereas adding sends whole records.
 */
export const removeApi = createApi<StationRequest & { expressList: BrandList }>('userExpressCooperationApi/remove.do');
export const removeAction = callWithLoading(removeApi);

/** Docks a brand (`status` 1) or closes it (4). `empCode` is the courier account that some brands ask for. */
export const operatorRegisterExpressApi = createApi<
  StationRequest & { expressId: Id; status: number; empCode: string }
>('userExpressCooperationApi/operatorRegisterExpress.do');
export const operatorRegisterExpressAction = callWithLoading(operatorRegisterExpressApi);
