import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { getSetting, setSetting } from '@/station/topics/settings/settings';
import { orderPrintActions } from './orderPrints';

const orderSettings = ['createOrderVoiceRemind', 'isNeedRealName', 'paidSuccessVoiceRemind'] as const;

/** The send service has one address for all; `actionName` says what is asked. */
const actions = new Map<string, (call: Call) => unknown>(
  Object.entries({
    ...orderPrintActions,

    'appSystem/queryOrderSetting': ({ db, stationId }: Call) =>
      Object.fromEntries(orderSettings.map(name => [name, getSetting(db, stationId, name)])),

    'appSystem/modifyOrderSetting'(call: Call) {
      for (const name of orderSettings.filter(setting => call.has(setting)))
        setSetting(call.db, call.stationId, name, call.choice(name, '0', '1'));
    },
  }),
);

export const sendService = {
  'tvSendAppApi/post'(call: Call) {
    const action = actions.get(call.text('actionName'));
    if (!action) throw new Refusal('练习驿站暂不支持此功能', '404');
    return action(call);
  },
};
