/*
 * Declares the requests that read and change notice templates, and wraps the exported ones as
 * actions with or without loading. Two families of endpoints stand side by side, `userApi` and
 * `smsTemplateApi`, and they tell templates apart by different fields with different codes.
 * Replies pass through as they come, except in `getDefaultTemplateTypeApi`, which evens out its
 * answer first.
 */
import { createApi, createListApi } from '@/app/request/createApi';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { Id, StationRequest, UserRequest } from '../types/ids';
import type { NoticeTemplate } from '../types/template';

// Templates by their kind (`templateSince`): "4" arrival SMS, "11" reminder SMS, "8" voice

interface TemplateOwner {
  templateCreateUser: Id;
  /**
   * One of the kinds listed above, as text.
   */
  templateSince: string;
}

/**
 * The user goes out as `templateCreateUser` here and when saving, but as `userId` when deleting or
 * choosing the default.
 */
export const querySmsTemplateListApi = createListApi<TemplateOwner, NoticeTemplate>('userApi/querySmsTemplateList.do');
export const querySmsTemplateListAction = callWithLoading(querySmsTemplateListApi);

/** An empty `templateId` makes a new template. */
export const updateSmsTemplateApi = createApi<TemplateOwner & { templateId: Id; templateContent: string }>(
  'userApi/updateSmsTemplate.do',
);
export const updateSmsTemplateAction = callWithLoading(updateSmsTemplateApi);

/**
 * The id alone picks the template; no kind is sent.
 */
export const deleteSmsTemplateApi = createApi<UserRequest & { templateId: Id }>('userApi/delSmsTemplate.do');
export const deleteSmsTemplateAction = callWithLoading(deleteSmsTemplateApi);

/**
 * Unlike deletion, this also sends the kind, because each kind is a separate `templateSince`.
 */
export const defaultSmsTemplateApi = createApi<UserRequest & { templateId: Id; templateSince: string }>(
  'userApi/defaultSmsTemplate.do',
);
export const defaultSmsTemplateAction = callWithLoading(defaultSmsTemplateApi);

export const isOpenProxySmsTemplateApi = createApi('userApi/isOpenProxySmsTemplate.do');
/** @public */
export const isOpenProxySmsTemplateAction = callWithLoading(isOpenProxySmsTemplateApi);

export const queryProxySmsTemplateListApi = createApi('userApi/queryProxySmsTemplateList.do');
/** @public */
export const queryProxySmsTemplateListAction = callWithLoading(queryProxySmsTemplateListApi);

// SMS templates by their use (`smsTemplateType`): "1" arrival, "2" reminder

interface SmsUse extends UserRequest {
  /**
   * Not interchangeable with `templateSince`: arrival is "1" here but "4" there, and a reminder is
   * "2" here but "11" there.
   */
  smsTemplateType: string;
}

/** `isDefault` "0" asks for the platform's templates, "1" for the station's own. */
export const queryNewSmsTemplateListApi = createListApi<SmsUse & { isDefault: string }, NoticeTemplate>(
  'smsTemplateApi/getSmsTemplateList.do',
);
export const queryNewSmsTemplateListAction = callWithoutLoading(queryNewSmsTemplateListApi);

export const setDefaultSmsTemplateApi = createApi<SmsUse & { templateId: Id }>(
  'smsTemplateApi/setDefaultSmsTemplate.do',
);
export const setDefaultSmsTemplateAction = callWithLoading(setDefaultSmsTemplateApi);

/**
 * Kept private because its field may be absent and may be number or text. Callers use the function
 * below, which settles both.
 */
const templateTypeApi = createApi<SmsUse, { defaultTemplateType?: Id }>('smsTemplateApi/getDefaultTemplateType.do');

/** "0": the default template is one of the platform's, "1": one of the station's. */
export const getDefaultTemplateTypeApi = async (request: SmsUse) => ({
  defaultTemplateType: String((await templateTypeApi(request))?.defaultTemplateType ?? '0'),
});
/**
 * Built on the evened-out function, so the result is text: a reply of 1 gives "1", while an empty
 * reply or a null field gives "0". A rejected request is not caught there and doesn't turn into
 * "0".
 */
export const getDefaultTemplateTypeAction = callWithLoading(getDefaultTemplateTypeApi);

/**
 * May answer nothing, so check for undefined before reading the template.
 */
export const getGuidedSmsTemplateApi = createApi<UserRequest, NoticeTemplate | undefined>(
  'smsTemplateApi/getGuidedSmsTemplate.do',
);
export const getGuidedSmsTemplateAction = callWithoutLoading(getGuidedSmsTemplateApi);

/**
 * Answers a list, unlike the request above, which gives a single template.
 */
export const getGuidedSmsTemplateDetailApi = createListApi<UserRequest, NoticeTemplate>(
  'smsTemplateApi/getGuidedSmsTemplateDetail.do',
);
export const getGuidedSmsTemplateDetailAction = callWithLoading(getGuidedSmsTemplateDetailApi);

// The texts that would be sent for a parcel

type ParcelNotice = UserRequest & StationRequest & { parcelId: Id };

/**
 * Takes the parcel along with user and station, since the text is asked for one parcel.
 */
export const queryDefaultRetentionSmsTemplateApi = createApi<ParcelNotice, NoticeTemplate>(
  'smsTemplateApi/queryDefaultRetentionSmsTemplate.do',
);
export const queryDefaultRetentionSmsTemplateAction = callWithLoading(queryDefaultRetentionSmsTemplateApi);
