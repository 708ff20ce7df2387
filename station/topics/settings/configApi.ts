import { companyName } from '@/station/topics/brands/catalogue';
import type { Call } from '@/station/plumbing/call';
import { usualRetentionDay } from '@/station/topics/statistics/dayCounts';
import { Refusal } from '@/station/plumbing/refusal';
import { Reply } from '@/station/plumbing/reply';
import { getChoice, getSetting, setChoice, setSetting, type SettingName } from './settings';
import { change, changeStatus, query } from './choices';

const get = (call: Call, name: SettingName) => getSetting(call.db, call.stationId, name);
const set = (call: Call, name: SettingName, value: string) => setSetting(call.db, call.stationId, name, value);

const userConfigs = [
  'interceptConfig',
  'specialBillConfig',
  'voicePhone',
  'openSubstituteSms',
  'needFrameCode',
] as const;
const userConfig = (call: Call) => call.choice('configCode', ...userConfigs) as (typeof userConfigs)[number];

const depositFields = [
  'durationDeposit',
  'withinDepositFreeA',
  'withinDepositFreeD',
  'outDepositFreeA',
  'outDepositFreeD',
] as const;
const isYes = (value: string) => value === '1';

/** The companies that the station works with, in the catalogue's order. */
const ownCompanies = ({ db, stationId }: Call) =>
  db
    .all<{ companyId: number }>('SELECT companyId FROM brand WHERE stationId = ? ORDER BY companyId', stationId)
    .map(({ companyId }) => ({ companyId, companyName: companyName(companyId) }));

export const configApi = {
  'configApi/queryParcelEncodeType.do': query('parcelEncodeType'),
  'configApi/setParcelEncodeType.do': change('parcelEncodeType', '1', '2', '3', '4', '5', '6', '7', '8'),
  'configApi/queryTransferEncodeType.do': query('transferEncodeType'),
  'configApi/setTransferEncodeType.do': change('transferEncodeType', '1', '2'),
  'configApi/getSendListType.do': query('selectSendListType'),
  'configApi/queryIntelligentVoiceWay.do': query('intelligentVoiceWay'),
  'configApi/setIntelligentVoiceWay.do': change('intelligentVoiceWay', '0', '1'),
  'configApi/queryOpenIntelligentVoice.do': query('openIntelligentVoice'),
  'configApi/setOpenIntelligentVoice.do': change('openIntelligentVoice', '0', '1', '2'),

  'configApi/getUserConfig.do': (call: Call) => ({ status: get(call, userConfig(call)) }),
  'configApi/setUserConfig.do': (call: Call) => changeStatus(userConfig(call))(call),
  'configApi/openSubstituteSms.do': changeStatus('openSubstituteSms'),
  'configApi/openMatchLocalMobile.do': changeStatus('openMatchLocalMobile'),

  'configApi/queryShelConfig.do': ({ db, stationId }: Call) => ({
    shelSum: db.one('SELECT count(*) FROM shelf WHERE stationId = ?', stationId),
  }),

  'configApi/queryWechatPickParcel.do': (call: Call) => ({
    status: get(call, 'wechatPickParcel'),
    serviceValue: JSON.stringify(Object.fromEntries(depositFields.map(name => [name, get(call, name)]))),
  }),
  'configApi/setWechatPickParcel.do'(call: Call) {
    for (const name of depositFields.filter(field => call.has(field))) {
      if (!/^\d{1,7}$/.test(call.text(name))) throw new Refusal('请输入正确的天数和金额');
      set(call, name, call.text(name));
    }
    change('wechatPickParcel', '0', '1')(call);
  },

  'configApi/queryRetentionEncodeType.do': (call: Call) => ({
    retentionEncodeType: get(call, 'retentionEncodeType'),
    sendType: get(call, 'retentionSendType'),
    status: get(call, 'retentionStatus'),
    wechatOpen: isYes(get(call, 'retentionWechat')),
    smsOpen: isYes(get(call, 'retentionSms')),
    voiceOpen: isYes(get(call, 'retentionVoice')),
  }),
  /** "0" switches the reminders off and leaves the rest as it was chosen. */
  'configApi/setRetentionEncodeType.do'(call: Call) {
    const hours = call.text('retentionEncodeType');
    if (hours === '0') return void set(call, 'retentionStatus', '0');
    if (!/^[123](,[123]){0,2}$/.test(hours)) throw new Refusal('请选择通知时间');
    set(call, 'retentionStatus', '1');
    set(call, 'retentionEncodeType', hours);
    set(call, 'retentionSendType', call.text('sendType') || '1');
    set(call, 'retentionWechat', call.text('wechatOpen') || '0');
    set(call, 'retentionSms', call.text('smsOpen') || '0');
    set(call, 'retentionVoice', call.text('voiceOpen') || '0');
  },

  'configApi/queryStationServiceConfig': (call: Call) => ({
    instorageNoticeConfig: { noticeWay: Number(get(call, 'noticeWay')) },
    smsMergeConfig: { open: isYes(get(call, 'smsMerge')) },
  }),
  'configApi/instorageNoticeSetting.do'(call: Call) {
    set(call, 'noticeWay', call.record('setting').choice('noticeWay', '1', '2', '5'));
  },
  'configApi/smsMergeSetting.do'(call: Call) {
    set(call, 'smsMerge', call.record('setting').choice('open', '0', '1'));
  },

  'configApi/getPickTaskSetting.do': (call: Call) => ({
    pickTaskVoiceRemind: Number(get(call, 'pickTaskVoiceRemind')),
    pickTaskVoiceOrder: Number(get(call, 'pickTaskVoiceOrder')),
  }),
  'configApi/pickTaskSetting.do': (call: Call) =>
    changeStatus(call.choice('type', '1', '2') === '1' ? 'pickTaskVoiceRemind' : 'pickTaskVoiceOrder')(call),

  'configApi/getOpenAutoSign.do': (call: Call) =>
    ownCompanies(call).map(company => ({
      ...company,
      desc: '开启后，入库的包裹在次日自动上传签收记录',
      openAutoSign: getChoice(call.db, call.stationId, 'openAutoSign', company.companyId) ?? '0',
    })),
  'configApi/openAutoSign.do'(call: Call) {
    setChoice(call.db, call.stationId, 'openAutoSign', ownCompany(call), call.choice('status', '0', '1'));
  },

  'configApi/getRetentionConfig.do': (call: Call) =>
    ownCompanies(call).map(company => ({
      ...company,
      retentionDay: getChoice(call.db, call.stationId, 'retentionDay', company.companyId) ?? usualRetentionDay,
    })),
  'configApi/setRetentionConfig.do'(call: Call) {
    setChoice(
      call.db,
      call.stationId,
      'retentionDay',
      ownCompany(call),
      call.choice('retentionDay', '1', '2', '3', '4', '5', '6', '7'),
    );
  },

  'configApi/getStationRegisterList.do': ownCompanies,

  /** How many unsettled bills a courier may have. */
  'configApi/queryAccountTerm.do': () => new Reply(undefined, { accountTerm: 3 }),
};

function ownCompany(call: Call) {
  const companyId = call.number('companyId');
  if (!ownCompanies(call).some(company => company.companyId === companyId)) throw new Refusal('请先添加该合作快递');
  return companyId;
}
