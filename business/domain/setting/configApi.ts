/*
 * Declares the requests that read and change settings of a user or a station, from pick-up codes
 * to notices and automatic signing. Settings mostly come as a query and a setter, and the two
 * often differ in field names or value types, so a reply can't simply be sent back. Some requests
 * are also wrapped with callWithLoading or callWithoutLoading; the others are exported bare. No
 * setting is held here: callers keep what they read.
 */
import { createApi, createListApi } from '@/app/request/createApi';
import { wholeReply } from '@/app/request/wholeReply';
import type { DepositFees, RetentionReminder } from '@/app/store/settingRecords';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { Id, StationRequest, Switch, UserRequest } from '../types/ids';

// Functions that the server adds to pages

/** Where they show: on the home screen, in the data tab's menu, among the mini programs. */
export const configPosition = { home: '1', dataCenter: '2', find: '3' } as const;

/**
 * Name and address are required; the rest may be missing, so an entry must be able to show without
 * an icon.
 */
export interface FunctionEntry {
  functionName: string;
  functionUrl: string;
  /** A picture address. */
  icon?: string;
  /** Of a WeChat mini program. */
  appid?: string;
  type?: string;
}

/**
 * A group may come without `subList`, so readers need a fallback before they loop over it.
 */
export interface FunctionGroup {
  labelName: string;
  subList?: FunctionEntry[];
}

/**
 * `position` is typed as any text; pass a value of `configPosition`, such as '2' for the data tab,
 * since the compiler won't reject others.
 */
export const configFunctionApi = createApi<{ version: string; position: string }, FunctionGroup[]>(
  'configApi/queryFunctionList.do',
);
export const configFunctionAction = callWithoutLoading(configFunctionApi);

/** Tips that take turns on the home screen. */
export const getRotationPushRecordByIdApi = createApi<
  UserRequest & { rotationType: number },
  { title: string; url: string }[]
>('pushRecordApi/getRotationPushRecordById');
export const getRotationPushRecordByIdAction = callWithoutLoading(getRotationPushRecordByIdApi);

// Pick-up codes and shelves

export const queryParcelEncodeTypeApi = createApi<UserRequest, { parcelEncodeType?: Id }>(
  'configApi/queryParcelEncodeType.do',
);
/**
 * Takes a text, while the query declares an optional `Id`. A value that was read may need String()
 * before it is written back, and a missing one must not become the text 'undefined'.
 */
export const setParcelEncodeTypeApi = createApi<UserRequest & { parcelEncodeType: string }>(
  'configApi/setParcelEncodeType.do',
);

/**
 * Transfer codes are stored apart from the parcel codes above, under a field of their own;
 * changing one request leaves the other as it is.
 */
export const queryTransferEncodeTypeApi = createApi<UserRequest, { transferEncodeType?: Id }>(
  'configApi/queryTransferEncodeType.do',
);
export const setTransferEncodeTypeApi = createApi<UserRequest & { transferEncodeType: string }>(
  'configApi/setTransferEncodeType.do',
);

/**
 * Unlike the code queries above, this one needs the fields of both the user and the station.
 */
export const queryShelConfigApi = createApi<UserRequest & StationRequest, { shelSum?: Id }>(
  'configApi/queryShelConfig.do',
);

// Inbound

export const queryInputParcelWayApi = createApi<object, { inputParcelWay?: string }>(
  'configApi/queryInputParcelWay.do',
);
/**
 * Neither this request nor its query has a user field in its type, unlike most settings here.
 */
export const setInputParcelWayApi = createApi<{ inputParcelWay: string }>('configApi/setInputParcelWay.do');

/** `configCode` is one of `userConfigFields`. */
export const getUserConfigApi = createApi<UserRequest & { configCode: string }, { status?: Id }>(
  'configApi/getUserConfig.do',
);
export const getUserConfigAction = callWithoutLoading(getUserConfigApi);
/**
 * Writes the `status` that the query returns for the same `configCode`; a different code changes a
 * different setting.
 */
export const setUserConfigApi = createApi<UserRequest & { configCode: string; status: Switch }>(
  'configApi/setUserConfig.do',
);

/**
 * This switch and the next belong to the station, not to the user, as their request types show.
 */
export const openSubstituteSmsApi = createApi<StationRequest & { status: Switch }>('configApi/openSubstituteSms.do');
export const openMatchLocalMobileApi = createApi<StationRequest & { status: Switch }>(
  'configApi/openMatchLocalMobile.do',
);

export const getCompanyByYjrkApi = createApi('configApi/getCompanyByYjrk.do');
/** @public */
export const getCompanyByYjrkAction = callWithLoading(getCompanyByYjrkApi);

export const queryCanInputParcelApi = createApi('configApi/queryCanInputParcel.do');
/** @public */
export const queryCanInputParcelAction = callWithLoading(queryCanInputParcelApi);

/** `accountTerm` of the envelope: how many open bills a courier may have. */
export const queryAccountTermApi = createApi<UserRequest>('configApi/queryAccountTerm.do');
/** @public */
export const queryAccountTermAction = callWithoutLoading(wholeReply(queryAccountTermApi));

// Notices

export const queryIntelligentVoiceWayApi = createApi<UserRequest, { intelligentVoiceWay?: Id }>(
  'configApi/queryIntelligentVoiceWay.do',
);
/**
 * The way of calling and the switch for calling are separate settings with separate requests, so
 * changing both takes two calls.
 */
export const setIntelligentVoiceWayApi = createApi<UserRequest & { intelligentVoiceWay: string }>(
  'configApi/setIntelligentVoiceWay.do',
);
/** @public */
export const setIntelligentVoiceWayAction = callWithLoading(setIntelligentVoiceWayApi);

export const queryOpenIntelligentVoiceApi = createApi<UserRequest, { openIntelligentVoice?: Id }>(
  'configApi/queryOpenIntelligentVoice.do',
);
export const setOpenIntelligentVoiceApi = createApi<UserRequest & { openIntelligentVoice: string }>(
  'configApi/setOpenIntelligentVoice.do',
);
/** @public */
export const setOpenIntelligentVoiceAction = callWithLoading(setOpenIntelligentVoiceApi);

/**
 * Joins the user's fields with the reminder itself. `type` has a single permitted value and is
 * required, so a reminder that was read can't be passed on without adding it.
 */
export interface RetentionChange extends UserRequest, RetentionReminder {
  type: 'new';
  stationId?: Id;
  versionCode?: string;
}

export const queryRetentionEncodeTypeApi = createApi<UserRequest, RetentionReminder>(
  'configApi/queryRetentionEncodeType.do',
);
export const setRetentionEncodeTypeApi = createApi<RetentionChange>('configApi/setRetentionEncodeType.do');
/** @public */
export const setRetentionEncodeTypeAction = callWithLoading(setRetentionEncodeTypeApi);

/**
 * Either part may be missing, and so may the value inside it; read them with optional chaining at
 * both levels.
 */
export interface StationServiceConfig {
  instorageNoticeConfig?: { noticeWay?: number };
  smsMergeConfig?: { open?: boolean };
}

/**
 * One query answers for both notice settings, while each has its own setter below. The path has no
 * .do ending, unlike those of the setters.
 */
export const queryStationServiceConfigApi = createApi<StationRequest, StationServiceConfig>(
  'configApi/queryStationServiceConfig',
);
export const queryStationServiceConfigAction = callWithLoading(queryStationServiceConfigApi);

/**
 * The value moves on its way back: read as `instorageNoticeConfig.noticeWay`, it is written as
 * `setting.noticeWay`.
 */
export const instorageNoticeSettingApi = createApi<StationRequest & { setting: { noticeWay: number } }>(
  'configApi/instorageNoticeSetting.do',
);
export const instorageNoticeSettingAction = callWithLoading(instorageNoticeSettingApi);

/**
 * Takes `open` as a boolean inside `setting`, not as the `Switch` that other requests here use.
 */
export const smsMergeSettingApi = createApi<StationRequest & { setting: { open: boolean } }>(
  'configApi/smsMergeSetting.do',
);
export const smsMergeSettingAction = callWithLoading(smsMergeSettingApi);

// Pick-up by WeChat, and the voices of the pick-up queue

/** `serviceValue` is a JSON text of the fees. */
export const queryWechatPickParcelApi = createApi<UserRequest, { status?: Id; serviceValue?: string }>(
  'configApi/queryWechatPickParcel.do',
);
/**
 * Reading and writing differ in shape: the query gives `status` and the fees as one JSON text,
 * while this takes `wechatPickParcel` and the fees as separate fields. The text has to be parsed
 * before its fees can be sent again.
 */
export const setWechatPickParcelApi = createApi<UserRequest & DepositFees & { wechatPickParcel: Switch }>(
  'configApi/setWechatPickParcel.do',
);

/** 1 on, 0 off: a reminder of each new task; a call-out before the hand-out. */
export interface PickTaskSetting {
  /**
   * Set through `pickTaskSettingApi` with `type` "1"; the field below goes with "2".
   */
  pickTaskVoiceRemind?: number;
  pickTaskVoiceOrder?: number;
}

export const getPickTaskSettingApi = createApi<StationRequest, PickTaskSetting>('configApi/getPickTaskSetting.do');
export const getPickTaskSettingAction = callWithoutLoading(getPickTaskSettingApi);

/** `type` "1" the reminder, "2" the call-out. */
export const pickTaskSettingApi = createApi<StationRequest & { status: 1 | 0; type: '1' | '2' }>(
  'configApi/pickTaskSetting.do',
);
/**
 * A request changes one of the two voices. For example, `status` 1 with `type` "2" turns on the
 * call-out; setting both takes two calls.
 */
export const pickTaskSettingAction = callWithLoading(pickTaskSettingApi);

// Per express company

interface RegisteredCompany {
  /**
   * The base for the per-company rows below, so that a row brings the `companyId` that the setters
   * require.
   */
  companyId: Id;
  companyName: string;
}

export type AutoSignEntry = RegisteredCompany & { desc?: string; openAutoSign?: Id };
export type RetentionConfigEntry = RegisteredCompany & { retentionDay?: Id };

export const queryStationRegisterApi = createListApi<UserRequest, RegisteredCompany>(
  'configApi/getStationRegisterList.do',
);
export const queryStationRegisterAction = callWithoutLoading(queryStationRegisterApi);

export const getOpenAutoSignApi = createListApi<StationRequest, AutoSignEntry>('configApi/getOpenAutoSign.do');
/**
 * The new state goes in as `status`, though the list returns it as `openAutoSign`.
 */
export const openAutoSignApi = createApi<StationRequest & { status: Switch; companyId: Id }>(
  'configApi/openAutoSign.do',
);

/**
 * Asked for by user, while the automatic signing above goes by station. `retentionDay` may be
 * missing for a company.
 */
export const getRetentionConfigApi = createListApi<UserRequest, RetentionConfigEntry>(
  'configApi/getRetentionConfig.do',
);
/** `retentionDay` is one digit. */
export const setRetentionConfigApi = createApi<UserRequest & { companyId: Id; retentionDay: string }>(
  'configApi/setRetentionConfig.do',
);
export const setRetentionConfigAction = callWithLoading(setRetentionConfigApi);

// Sending

export const getSendListTypeApi = createApi<UserRequest, { selectSendListType?: Id }>('configApi/getSendListType.do');
/**
 * The choice is sent as `status`, though the query returns it as `selectSendListType`, and no user
 * is named in the request type.
 */
export const selectSendListTypeApi = createApi<{ status: string }>('configApi/selectSendListType.do');
