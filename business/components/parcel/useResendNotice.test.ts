import { smsCountEstimate } from './useResendNotice';

const choice = { arriveSendType: 1, smsSend: true, wechatSend: true, voiceSend: false } as const;

test.each([
  ['an arrival notice ignores the reminder’s channels', 0, { voiceSend: true }, 2],
  ['a reminder', 1, {}, 2],
  ['by voice too', 1, { voiceSend: true }, 3],
  ['by voice alone', 1, { voiceSend: true, smsSend: false }, 1],
  ['by WeChat alone', 1, { smsSend: false }, 2],
])('messages for each parcel: %s', (_, topMenuFilterIndex, channels, count) => {
  expect(smsCountEstimate('字'.repeat(71), { ...choice, ...channels, topMenuFilterIndex })).toBe(count);
});
