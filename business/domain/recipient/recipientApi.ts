/*
 * Binds paths under recipientApi to typed request functions and pairs them with a variant wrapped
 * in callWithLoading. The wrapper takes the finished function as its argument while the module
 * loads, so a request constant has to stand above its action. Contacts, the blacklist and labels
 * share no state here; what links the calls is the ids that go into the requests.
 */
import { createApi, createListApi } from '@/app/request/createApi';
import { callWithLoading } from '@/app/store/loading';
import type { Id, StationRequest } from '../types/ids';
import type * as Recipient from '../types/recipient';

/** The code that recipients scan to follow the station. */
export const getShopQrcodeApi = createApi<StationRequest, { qrCodeUrl?: string }>('recipientApi/getQRCode.do');
export const getShopQrcodeAction = callWithLoading(getShopQrcodeApi);

/**
 * Kept private because its reply or the count may be missing; callers go through the function
 * below, which fills the gap.
 */
const fansApi = createApi<StationRequest, { wechatFansNum?: Id }>('recipientApi/getWechatFansNum.do');
/**
 * A missing reply and a missing count both end as the text '0'. The `??` lets other values
 * through, so a numeric 0 stays a number, and a failed request still rejects instead of counting
 * as '0'.
 */
export const getWechatFansNumApi = async (request: StationRequest) => ({
  wechatFansNum: (await fansApi(request))?.wechatFansNum ?? '0',
});
export const getWechatFansNumAction = callWithLoading(getWechatFansNumApi);

export const queryRecipientListApi = createApi('recipientApi/queryRecipientList.do');
/** @public */
export const queryRecipientListAction = callWithLoading(queryRecipientListApi);

/** Without an `id` the contact is new. Returns it as saved. */
export const updateRecipientApi = createApi<Recipient.SaveRecipientRequest, Recipient.RecipientRecord>(
  'recipientApi/updateRecipient.do',
);
export const updateRecipientAction = callWithLoading(updateRecipientApi);

export const delRecipientApi = createApi<Recipient.BlackListRequest>('recipientApi/delRecipient.do');
export const delRecipientAction = callWithLoading(delRecipientApi);

export const updateBlackListApi = createApi<Recipient.BlackListRequest>('recipientApi/updateBlackList.do');
export const updateBlackListAction = callWithLoading(updateBlackListApi);

// Labels: those of the station, and which contact carries them

export const queryStationLabelListApi = createListApi<StationRequest, Recipient.RecipientLabel>(
  'recipientApi/queryStationLabelList.do',
);
export const queryStationLabelListAction = callWithLoading(queryStationLabelListApi);

export const addRecipientLabelApi = createApi<Recipient.AddLabelRequest>('recipientApi/addRecipientLabel.do');
export const addRecipientLabelAction = callWithLoading(addRecipientLabelApi);

/** `receiveLabelId` is the label's `labelId`. */
export const delRecipientLabelApi = createApi<StationRequest & { receiveLabelId: Id; recipientId: Id }>(
  'recipientApi/delRecipientLabel.do',
);
export const delRecipientLabelAction = callWithLoading(delRecipientLabelApi);

/**
 * Takes the label alone, as `labelId`, whereas taking a label off one contact needs
 * `receiveLabelId` and `recipientId`.
 */
export const delStationLabelApi = createApi<StationRequest & { labelId: Id }>('recipientApi/delStatioinLabel.do'); // spelt so by the server
export const delStationLabelAction = callWithLoading(delStationLabelApi);
