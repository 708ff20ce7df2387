/*
 * Answers the app's calls that read and change the queue's settings: the storage fee with its five
 * fields, and two voice settings.
 */
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { change, changeStatus, get, set } from '@/station/topics/settings/choices';

const depositFields = [
  'durationDeposit',
  'withinDepositFreeA',
  'withinDepositFreeD',
  'outDepositFreeA',
  'outDepositFreeD',
] as const;

export const queueSettings = {
  'configApi/queryWechatPickParcel.do': (call: Call) => ({
    status: get(call, 'wechatPickParcel'),
    serviceValue: JSON.stringify(Object.fromEntries(depositFields.map(name => [name, get(call, name)]))),
  }),
  'configApi/setWechatPickParcel.do'(call: Call) {
    // Fields missing from the call keep their value. One to seven digits are accepted, so "0" and
    // "200" pass, while "", "-1" and "1.5" are refused.
    for (const name of depositFields.filter(field => call.has(field))) {
      if (!/^\d{1,7}$/.test(call.text(name))) throw new Refusal('请输入正确的天数和金额');
      set(call, name, call.text(name));
    }
    // Comes last, so a refused field leaves the switch as it was. change returns a function, which
    // is then given the call.
    change('wechatPickParcel', '0', '1')(call);
  },

  'configApi/getPickTaskSetting.do': (call: Call) => ({
    pickTaskVoiceRemind: Number(get(call, 'pickTaskVoiceRemind')),
    pickTaskVoiceOrder: Number(get(call, 'pickTaskVoiceOrder')),
  }),
  'configApi/pickTaskSetting.do': (call: Call) =>
    changeStatus(call.choice('type', '1', '2') === '1' ? 'pickTaskVoiceRemind' : 'pickTaskVoiceOrder')(call),
};
