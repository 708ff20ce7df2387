/*
 * Reads and changes three switches of a station, stored as settings by name. The one list of names
 * drives both actions, so a switch added there can be queried and modified.
 */
import type { Call } from '@/station/plumbing/call';
import { getSetting, setSetting } from '@/station/topics/settings/settings';

const orderSettings = ['createOrderVoiceRemind', 'isNeedRealName', 'paidSuccessVoiceRemind'] as const;

export const orderSettingActions = {
  'appSystem/queryOrderSetting': ({ db, stationId }: Call) =>
    Object.fromEntries(orderSettings.map(name => [name, getSetting(db, stationId, name)])),

  'appSystem/modifyOrderSetting'(call: Call) {
    // Switches that the call doesn't bring keep their value.
    for (const name of orderSettings.filter(setting => call.has(setting)))
      setSetting(call.db, call.stationId, name, call.choice(name, '0', '1'));
  },
};
