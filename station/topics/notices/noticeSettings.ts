/*
 * Maps operation paths to handlers that read and store one station's choices about notices. Plain
 * choices go through `query` and `change`, while the handlers written out here check or reshape
 * what the caller sends. Two writes also touch notices already under way, and there the order
 * matters: reminders are settled before their new choice is stored, planned notices are replanned
 * after theirs is.
 */
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { change, get, isYes, query, set } from '@/station/topics/settings/choices';
import { getSetting, setSetting } from '@/station/topics/settings/settings';
import { replanNotices } from './notices';
import { settleReminders } from './reminders';

export const noticeSettings = {
  'configApi/queryOpenIntelligentVoice.do': query('openIntelligentVoice'),
  'configApi/setOpenIntelligentVoice.do': change('openIntelligentVoice', '0', '1', '2'),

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
    settleReminders(call.platform, call.stationId); // what is due by now goes by the old choice
    const hours = call.text('retentionEncodeType');
    // Has to come before the pattern below, which knows only 1 to 3 and would refuse "0".
    if (hours === '0') return void set(call, 'retentionStatus', '0');
    // One to three codes joined by commas: "2" and "1,3" pass, an empty text, "4" and "1," do not.
    if (!/^[123](,[123]){0,2}$/.test(hours)) throw new Refusal('请选择通知时间');
    set(call, 'retentionStatus', '1');
    set(call, 'retentionEncodeType', hours);
    set(call, 'retentionSendType', call.text('sendType') || '1');
    // A channel the caller leaves empty is stored as off; its earlier choice is not kept.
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

  'userApi/getUserOutParcelNotice.do': query('outParcelNotice'),
  'userApi/changeUserOutParcelNotice.do': change('outParcelNotice', '1', '2'),

  'userApi/queryNoticeConfig.do'({ db, stationId }: Call) {
    const noticeTime = getSetting(db, stationId, 'noticeTime');
    // Without a stored time the key is left out of the answer altogether.
    return { noticeType: getSetting(db, stationId, 'noticeType'), ...(noticeTime && { noticeTime }) };
  },
  'userApi/updateNoticeConfig.do'(call: Call) {
    const noticeTime = call.text('noticeTime');
    // Two digits each, so "09:30" passes while "9:30" and "24:00" do not. `plannedTime` puts this
    // text into a date that is compared as text, which works only at a fixed width. An empty time
    // skips the check and keeps the stored one.
    if (noticeTime && !/^([01]\d|2[0-3]):[0-5]\d$/.test(noticeTime)) throw new Refusal('通知时间不正确');
    setSetting(call.db, call.stationId, 'noticeType', call.choice('noticeType', '1', '2'));
    if (noticeTime) setSetting(call.db, call.stationId, 'noticeTime', noticeTime);
    // Comes last because `replanNotices` reads both settings back: planned parcels move to a time
    // still ahead, or are sent at once when there is none.
    replanNotices(call.platform, call.stationId);
  },
};
