/*
 * Sends changed settings to the server and, once it has accepted them, puts the values that were
 * sent into the store. The request itself serves as the source of the new values, so nothing is
 * loaded again after a save. Inbound choices also close their page, and two station switches are
 * written to the device as well. The inbound mode is the exception: it is kept on the device and
 * changes at once, without asking a server.
 */
import { AppAlert, Toast } from '@/common/base/toast';
import { pop } from '@/app/navigation/actions';
import type { CallOptions } from '@/app/store/loading';
import type { OrderSetData, RkSettingData } from '@/app/store/settingRecords';
import type { RootState } from '@/app/store/slices';
import { RNExitAppUtils } from '@/native/modules';
import { isIos } from '@/native/platform';
import { tvSendAppApi, type modifyOrderSettingActionName } from '../sendOrder/sendApi';
import { retentionType, settingRkType, settingWechatPickParcel } from '../codes';
import type { Id, StationRequest } from '../types/ids';
import {
  changeUserOutParcelNoticeApi,
  changeUserPacketnumRepeatApi,
  changeUserPrintLabelApi,
  updateNoticeConfigApi,
} from '../user/userApi';
import { whenAccepted } from '../whenAccepted';
import * as configApi from './configApi';
import { remember, saveDeviceSettingsAction } from './deviceSettings';
import { noticeTypeOf } from './settingLoaders';
import { changeSetting, setRkSettingData } from './settingRecords';
import { userConfigFields } from './userConfig';

// Inbound

const topPage = ({ routes }: RootState) => routes.routes.at(-1)?.key;

/** Saves a choice and closes the page that made it, unless the user has left that page meanwhile. */
const saveChoice =
  <Params, Reply>(field: keyof RkSettingData & keyof NonNullable<Params>, api: (request: Params) => Promise<Reply>) =>
  (request: NonNullable<Params> & CallOptions<Reply>) =>
  (asked: RootState) =>
    whenAccepted(api, sent => [
      setRkSettingData({ [field]: sent[field] }),
      (answered: RootState) => (topPage(answered) === topPage(asked) ? pop() : []),
    ])(request);

/**
 * The field name does double duty: it picks the value out of the request and names the store field
 * that receives it. The page counts as left when the key of the top route differs between asking
 * and answering; then nothing is popped, since that would close some other page.
 */
export const setParcelEncodeTypeAction = saveChoice('parcelEncodeType', configApi.setParcelEncodeTypeApi);
/** @public */
export const setInputParcelWayAction = saveChoice('inputParcelWay', configApi.setInputParcelWayApi);
export const changeUserPacketnumRepeatAction = saveChoice('packetnumRepeat', changeUserPacketnumRepeatApi);
export const changeUserPrintLabelAction = saveChoice('printLabel', changeUserPrintLabelApi);

/**
 * A config code that the table doesn't know gives an empty change, so the store stays as it is
 * although the server accepted the request.
 */
export const setUserConfigAction = whenAccepted(configApi.setUserConfigApi, ({ configCode, status }) =>
  setRkSettingData(userConfigFields[configCode]?.(status) ?? {}),
);

// The next start reads these two from the device.
export const setOpenSubstituteSmsAction = whenAccepted(configApi.openSubstituteSmsApi, ({ stationId, status }) =>
  saveDeviceSettingsAction(stationId, { substituteSms: status }),
);
export const setOpenMatchLocalMobileAction = whenAccepted(configApi.openMatchLocalMobileApi, ({ stationId, status }) =>
  saveDeviceSettingsAction(stationId, { matchLocalMobile: status }),
);

const restartNotice = 'APP将在重启后生效';

/** The inbound mode belongs to the device. A change between the two camera modes takes effect after a restart. */
export const setNouploadInputParcelWayAction =
  ({ inputParcelWay, userId }: { inputParcelWay: string; userId: Id }) =>
  ({ setting }: RootState) => {
    // This is the state before the change, as the actions returned below are dispatched only after
    // this function has ended.
    const before = setting.rkSettingData.inputParcelWay;
    // True when neither the old nor the new mode is the common one. A change from '1' to '3'
    // therefore asks for a restart, and one from '2' to '3' doesn't.
    const usesCamera = ![before, inputParcelWay].includes(settingRkType.common);
    if (before !== inputParcelWay && isIos()) Toast.showShortCenter('返回首页，重新进入入库页面');
    if (before !== inputParcelWay && !isIos() && usesCamera) {
      Toast.showShortCenter(restartNotice);
      // Nothing waits for the button: the new mode is stored and the page closed even if the
      // dialog is still open.
      AppAlert.alert('', restartNotice, [{ text: '重新启动', onPress: () => RNExitAppUtils.exitApp() }]);
    }
    // Written for the user, so that the next start finds the mode again; the store alone would
    // forget it.
    remember(userId, 'inputParcelWay', inputParcelWay);
    return [setRkSettingData({ inputParcelWay }), pop()];
  };

// The station

export const setTransferEncodeTypeAction = whenAccepted(configApi.setTransferEncodeTypeApi, ({ transferEncodeType }) =>
  changeSetting('settingData', () => ({ transferEncodeType })),
);
/** @public */
export const selectSendListTypeAction = whenAccepted(configApi.selectSendListTypeApi, ({ status }) =>
  changeSetting('settingData', () => ({ selectSendListType: status })),
);

/** Closing the service keeps its fees for the next time. */
export const setWechatPickParcelAction = whenAccepted(configApi.setWechatPickParcelApi, request =>
  changeSetting('settingData', ({ wechatPickParcel: before }) => {
    // In the request wechatPickParcel is the status code, while in the store the same name holds
    // the whole record, hence the two renamings.
    const {
      wechatPickParcel: status,
      durationDeposit,
      withinDepositFreeA,
      withinDepositFreeD,
      outDepositFreeA,
      outDepositFreeD,
    } = request;
    // Picked one by one, so that the user id and other parts of the request stay out of the stored
    // fees.
    const fees = { durationDeposit, withinDepositFreeA, withinDepositFreeD, outDepositFreeA, outDepositFreeD };
    // Any status but closeSend counts as open.
    const isOpen = status !== settingWechatPickParcel.closeSend;
    // When the service closes, the request brings no fees, and merging them would put undefined
    // over the known ones. So if outDepositFreeA was '50', it is still '50' after closing, with
    // only the status changed.
    return {
      wechatPickParcel: {
        ...before,
        status,
        serviceValue: isOpen ? { ...before?.serviceValue, ...fees } : before?.serviceValue,
      },
    };
  }),
);

// Notices

export const intelligentVoiceWayAction = whenAccepted(configApi.setIntelligentVoiceWayApi, ({ intelligentVoiceWay }) =>
  changeSetting('noticeSetData', () => ({ intelligentVoiceWay })),
);
export const openIntelligentVoiceAction = whenAccepted(
  configApi.setOpenIntelligentVoiceApi,
  ({ openIntelligentVoice }) => changeSetting('noticeSetData', () => ({ openIntelligentVoice })),
);
export const changeUserOutParcelNotice = whenAccepted(changeUserOutParcelNoticeApi, ({ outParcelNotice }) =>
  changeSetting('noticeSetData', () => ({ outParcelNotice })),
);
/**
 * Uses the same merge as the loader: after '2' with the time 09:30, a request for '1' without a
 * time leaves 09:30 in place.
 */
export const updateNoticeConfigAction = whenAccepted(updateNoticeConfigApi, request =>
  changeSetting('noticeSetData', ({ noticeType }) => ({ noticeType: noticeTypeOf(request, noticeType) })),
);

/** Without a `sendType` the reminders are switched off; their choices stay. */
export const RetentionEncodeTypeAction = whenAccepted(configApi.setRetentionEncodeTypeApi, request =>
  changeSetting('noticeSetData', ({ retentionEncodeType: before }) => {
    const { retentionEncodeType, sendType, smsOpen, voiceOpen, wechatOpen } = request;
    // Closing changes the status alone. A spread of the missing switches would overwrite the
    // stored ones with undefined, and the '0' that such a request may carry as retentionEncodeType
    // would replace a choice like '1,3'.
    const change = sendType
      ? { retentionEncodeType, sendType, smsOpen, voiceOpen, wechatOpen, status: retentionType.open }
      : { status: retentionType.close };
    return { retentionEncodeType: { ...before, ...change } };
  }),
);

// Sending

/** Changes one switch of the send business, in the store only where its settings were loaded. */
export const orderSetAction = (
  params: StationRequest & OrderSetData & { actionName: typeof modifyOrderSettingActionName },
  key: keyof OrderSetData,
) =>
  whenAccepted(
    (request: typeof params) => tvSendAppApi(request),
    request => changeSetting('orderSetData', before => (key in before ? { [key]: request[key] } : {})),
  )(params);
