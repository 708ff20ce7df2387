/*
 * Fetches settings from the server and merges them into the records of the setting store. A loader
 * built by loadInto marks the moment of asking, awaits the API and returns an action, which the
 * store then runs against its current state. Fields that were changed between asking and answering
 * are left out of the merge. Pages start their loads side by side through the init actions, while
 * the refresh actions repeat a single load without the overlay.
 */
import { formatObject, safeParseJSON } from '@/app/format/json';
import { callableNotLoading } from '@/app/store/middleware';
import type { DepositFees, RkSettingData } from '@/app/store/settingRecords';
import type { RootState } from '@/app/store/slices';
import { queryOrderSettingActionName, tvSendAppApi } from '../sendOrder/sendApi';
import { sharedLoad } from '../sharedLoad';
import type { Id, StationRequest, UserRequest } from '../types/ids';
import * as userApi from '../user/userApi';
import * as configApi from './configApi';
import { startReading } from './settingRecords';
import { userConfigFields } from './userConfig';

type Records = RootState['setting'];

/** Codes are texts in the store, whatever the server sends. */
const code = (value?: Id | null) => (value == null ? undefined : String(value));
/** Empty where the station hasn't chosen yet: undefined means that nobody has answered. */
const choice = (value?: Id | null) => code(value) ?? '';

/** Asks the server and puts what it reads from the reply into a record. */
const loadInto =
  <Name extends keyof Records, Params, Reply>(
    name: Name,
    api: (request: Params) => Promise<Reply>,
    fieldsOf: (reply: Partial<NonNullable<Reply>>, record: Records[Name]) => Partial<Records[Name]>,
  ) =>
  async (request: NonNullable<Params>) => {
    // Has to come before the request leaves. Taken after the await, it would count a choice made
    // in the meantime as older than the reply, and the reply would overwrite it.
    const keep = startReading();
    // An empty reply becomes an empty object, so the field pickers can read from it without a
    // check. A code is then undefined and a choice is ''.
    const reply = (await api(request)) || {};
    return keep(name, record => fieldsOf(reply, record));
  };

type Loader<Params> = (params: Params) => unknown;

/** Runs loaders at the same time without the overlay. One that fails doesn't hold up the others. */
const quietly =
  <Params>(...loaders: Loader<Params>[]) =>
  (params: Params) =>
    loaders.map(load => callableNotLoading(load(params)));

// Inbound

export const queryParcelEncodeTypeAction = sharedLoad(
  loadInto('rkSettingData', configApi.queryParcelEncodeTypeApi, reply => ({
    parcelEncodeType: choice(reply.parcelEncodeType),
  })),
);
/** @public */
export const queryInputParcelWayAction = loadInto('rkSettingData', configApi.queryInputParcelWayApi, reply => ({
  inputParcelWay: code(reply.inputParcelWay),
}));
export const getUserPacketnumRepeatAction = sharedLoad(
  loadInto('rkSettingData', userApi.getUserPacketnumRepeatApi, reply => ({
    packetnumRepeat: choice(reply.packetnumRepeat),
  })),
);
export const getUserPrintLabelAction = sharedLoad(
  loadInto('rkSettingData', userApi.getUserPrintLabelApi, reply => ({ printLabel: choice(reply.printLabel) })),
);

/** All switches or none: one after the other, so that a dead network is told once. */
export const queryUserConfigAction = sharedLoad(async (params: UserRequest) => {
  // One mark covers the whole loop, so a switch moved during any of its requests keeps its new
  // value.
  const keep = startReading();
  const fields: RkSettingData = {};
  for (const [configCode, fieldOf] of Object.entries(userConfigFields)) {
    const reply = await configApi.getUserConfigApi({ ...params, configCode });
    // The table turns a status into store fields, and the field needn't carry the name of the
    // config code: status '0' of needFrameCode ends up as noShowCharacter true.
    Object.assign(fields, fieldOf(choice(reply?.status)));
  }
  // Reached only when all requests have returned. The first one that throws ends the loop, and the
  // fields gathered so far are dropped with it.
  return keep('rkSettingData', () => fields);
});

// The station

export const queryShelConfigAction = loadInto('settingData', configApi.queryShelConfigApi, ({ shelSum }) => ({
  shelSum,
}));
/**
 * A reply without the code writes undefined over the known value, because the merge copies
 * undefined fields too.
 */
export const queryTransferEncodeTypeAction = loadInto('settingData', configApi.queryTransferEncodeTypeApi, reply => ({
  transferEncodeType: code(reply.transferEncodeType),
}));
export const getSendListTypeAction = loadInto(
  'settingData',
  configApi.getSendListTypeApi,
  ({ selectSendListType }) => ({ selectSendListType }),
);
/**
 * The fees arrive as JSON text inside the reply. They are parsed here because the store holds them
 * as an object, into which setWechatPickParcelAction merges single fees.
 */
export const queryWechatPickParcelAction = loadInto('settingData', configApi.queryWechatPickParcelApi, reply => ({
  wechatPickParcel: {
    ...reply,
    status: code(reply.status),
    serviceValue: formatObject(safeParseJSON<DepositFees>(reply.serviceValue)),
  },
}));

// Notices

export const queryUserOutParcelNoticeAction = loadInto(
  'noticeSetData',
  userApi.getUserOutParcelNoticeApi,
  ({ outParcelNotice }) => ({ outParcelNotice }),
);
export const queryIntelligentVoiceWayAction = loadInto(
  'noticeSetData',
  configApi.queryIntelligentVoiceWayApi,
  reply => ({ intelligentVoiceWay: code(reply.intelligentVoiceWay) }),
);
export const refreshVoiceWayAction = quietly(queryIntelligentVoiceWayAction);
export const queryOpenIntelligentVoiceAction = loadInto(
  'noticeSetData',
  configApi.queryOpenIntelligentVoiceApi,
  reply => ({ openIntelligentVoice: code(reply.openIntelligentVoice) }),
);
/**
 * The whole reply is the field here, so an empty reply is stored as an empty object.
 */
export const queryRetentionEncodeTypeAction = loadInto(
  'noticeSetData',
  configApi.queryRetentionEncodeTypeApi,
  retentionEncodeType => ({ retentionEncodeType }),
);
/**
 * A config that the reply lacks replaces the known one with an empty object; it isn't kept as the
 * notice time is.
 */
export const setNoticeTypeAction = loadInto(
  'noticeSetData',
  configApi.queryStationServiceConfigApi,
  ({ instorageNoticeConfig, smsMergeConfig }) => ({
    instorageNoticeConfig: instorageNoticeConfig ?? {},
    smsMergeConfig: smsMergeConfig ?? {},
  }),
);

/** A notice config without a time keeps the one that is known. */
export const noticeTypeOf = (
  { noticeType, noticeTime }: userApi.NoticeConfig,
  known: Records['noticeSetData']['noticeType'],
) => ({
  ...known,
  ...(noticeTime !== undefined && { time: noticeTime }),
  noticeType: code(noticeType) || '1',
});

/** With the overlay. */
export const queryNoticeConfigWithOutAction = loadInto(
  'noticeSetData',
  userApi.queryNoticeConfigApi,
  (reply, { noticeType }) => ({
    noticeType: noticeTypeOf(reply, noticeType),
  }),
);
/**
 * Shares its request and merge with the loader above and differs only in the overlay.
 */
export const queryNoticeConfigAction = quietly(queryNoticeConfigWithOutAction);

// Sending

export const queryOrderSetAction = loadInto(
  'orderSetData',
  ({ userId }: UserRequest) => tvSendAppApi({ stationId: userId, actionName: queryOrderSettingActionName }),
  ({ createOrderVoiceRemind, isNeedRealName, paidSuccessVoiceRemind }) => ({
    createOrderVoiceRemind: code(createOrderVoiceRemind),
    isNeedRealName: code(isNeedRealName),
    paidSuccessVoiceRemind: code(paidSuccessVoiceRemind),
  }),
);
export const refreshOrderSetAction = quietly(queryOrderSetAction);

// What pages load when they open

export const initRkAction = quietly<UserRequest & StationRequest>(
  queryParcelEncodeTypeAction,
  queryUserConfigAction,
  getUserPacketnumRepeatAction,
  getUserPrintLabelAction,
  queryOrderSetAction,
  queryNoticeConfigWithOutAction,
  setNoticeTypeAction,
);

/**
 * The result is a list of four actions, one per load, so each record is filled as soon as its own
 * reply is in.
 */
export const initSettingAction = quietly(
  queryShelConfigAction,
  queryTransferEncodeTypeAction,
  queryWechatPickParcelAction,
  getSendListTypeAction,
);

export const initNoticeSetAction = quietly(
  queryUserOutParcelNoticeAction,
  queryIntelligentVoiceWayAction,
  queryRetentionEncodeTypeAction,
  queryOpenIntelligentVoiceAction,
);
