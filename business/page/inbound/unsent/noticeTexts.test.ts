/*
 * Checks the wording for delivery, notice way, voice calls and timing, with the clock fixed at
 * 18:30. A daily time of 18:31 is still to come, while 18:30 itself already counts as reached. Way
 * 5 stands for the codes without an entry of their own, which read as both ways.
 */
import { noticeTexts } from './noticeTexts';

const daily = { noticeType: '2', time: '18:30' };

test.each([
  ['nothing known', {}, {}, '微信/短信通知', []],
  [
    'SMS, new recipients are called',
    { instorageNoticeConfig: { noticeWay: 2 }, openIntelligentVoice: '1' },
    { deliveryType: '2' },
    '短信通知',
    ['新用户语音通知'],
  ],
  [
    'both ways, before the daily time',
    { instorageNoticeConfig: { noticeWay: 5 }, noticeType: { ...daily, time: '18:31' } },
    { deliveryType: '2' },
    '微信+短信通知',
    ['定时：今日18:31'],
  ],
  [
    'everybody is called, the daily time has come',
    { openIntelligentVoice: '2', noticeType: daily },
    { deliveryType: '2' },
    '微信/短信通知',
    ['全部语音通知', '立即通知'],
  ],
  ['delivered to the door', { noticeType: daily }, { deliveryType: '1' }, '派送（不通知）', []],
])('recipients are told: %s', (_, notices, settings, way, chips) => {
  expect(noticeTexts(notices, settings, '18:30')).toEqual({ way, chips });
});
