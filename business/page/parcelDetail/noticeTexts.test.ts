/*
 * Checks that statuses 1 and 3 name their channels while 0 doesn't, and that sendType 4 overrules
 * them.
 */
import { getNoticeType, getSendStatus } from './noticeTexts';

test('how a recipient was told', () => {
  const states = { weixinNoticeStatus: 0, smsNoticeStatus: 1, voiceNoticeStatus: 3 };
  expect([getNoticeType(states, 1), getNoticeType(states, 4), getNoticeType({}, 1)]).toEqual([
    '短信/语音',
    '派送(不通知)',
    '自主联系',
  ]);
  expect([0, 1, 2, 3].map(getSendStatus)).toEqual(['未发送', '通知发送成功', '通知发送失败', undefined]);
});
