/*
 * Tests when notices and reminders go out, and by which channel, through the API and the console
 * of one running station. The cases share its settings and parcels, so they use mobile numbers of
 * their own and set the modes they depend on. Time moves in three ways: passed hours, an earlier
 * arrival time, and a faked date.
 */
import type { NoticeTemplate } from '@/business/domain/types/template';
import { call, onConsole, save, station, texts } from '@/station/demoStation';
import { readParcel } from '@/station/topics/parcels/parcels';
import { sendDueReminders } from './reminders';

const take = async (recipientMobile: string, fields = {}) => (await save({ recipientMobile }, fields)).parcelId!;
const parcel = (id: number) => readParcel(station.platform.db, id);
const pass = (hours: number) => onConsole('passHours', { userName: 'station1', hours });
const remindAt = (retentionEncodeType: string, channels: object = { smsOpen: true }) =>
  call('configApi/setRetentionEncodeType.do', { retentionEncodeType, ...channels });
/**
 * texts lists the newest first, so the reverse gives the order of sending. A text without a number
 * of hours adds nothing.
 */
const reminders = async (mobile: string) => (await texts(mobile)).flatMap(text => /\d+小时/.exec(text) ?? []).reverse();
const notifyAt = (noticeType: string, noticeTime?: string) =>
  call('userApi/updateNoticeConfig.do', { noticeType, noticeTime });

describe('automatic reminders', () => {
  // The seeded parcels are past their last step, so only those of a test are reminded.
  beforeAll(() => pass(72));
  // Leaves no step chosen, so that hours passed in a later test remind nobody by accident.
  afterEach(() => remindAt('0'));

  // The hours add up. In the first case the parcel is 23, 24, 25, 48, 72 and 96 hours old, and
  // only 24, 48 and 72 send something. In the second both steps are due at 80 hours and just the
  // later one goes out. In the third the parcel reaches 48 hours, short of the 72 of step 3.
  test.each([
    ['each chosen step goes out once', '1,2,3', [23, 1, 1, 23, 24, 24], ['24小时', '48小时', '72小时']],
    ['of several due together, the last chosen', '2,1', [80, 24], ['48小时']],
    ['a step that is not chosen is left out', '3', [24, 24], []],
  ])('%s', async (_, steps, passing, sent) => {
    const mobile = `137000000${steps[0]}0`;
    await remindAt(steps);
    await take(mobile);
    for (const hours of passing) await pass(hours);
    expect(await reminders(mobile)).toEqual(sent);
    // Takes the parcel past its last step, so it stays out of the following tests.
    await pass(72);
  });

  test('by the clock: nothing is made up, and nothing repeated after a restart', async () => {
    const id = await take('13700000101');
    // Moves the arrival back instead of passing hours on the console, so nothing is sent until
    // sendDueReminders is called.
    const age = (hours: number) =>
      station.platform.db.run('UPDATE parcel SET arriveTimestamp = arriveTimestamp - ? WHERE id = ?', hours * 3600, id);
    // The parcel is already 25 hours old when the steps are chosen, so its 24-hour reminder is not
    // sent late. At 49 hours the 48-hour one goes out, and the calls after that, before and after
    // the restart, add nothing.
    age(25);
    await remindAt('1,2');
    sendDueReminders(station.platform);
    age(24);
    sendDueReminders(station.platform);
    await station.restart();
    sendDueReminders(station.platform);
    expect(await reminders('13700000101')).toEqual(['48小时']);
  });

  // Only WeChat is open and the number follows nobody, so the reminder is logged for the parcel
  // but not received.
  test('one that reaches nobody is logged and leaves the parcel told; deliveries get none', async () => {
    await remindAt('1', { wechatOpen: true });
    const [told, delivered] = [await take('13700000102'), await take('13700000103')];
    await call('parcelApi/modifyParcelInfo.do', { parcelId: delivered, takeType: '1' });
    const logged = (id: number) =>
      station.platform.db.one<number>('SELECT count(*) FROM messageParcel WHERE parcelId = ?', id)!;
    // Serves for both parcels, as both were taken in the same way and have equally many messages
    // so far.
    const before = logged(told);
    await pass(24);
    // The extra hour shows that the failed reminder is not tried again.
    await pass(1);
    expect([logged(told), logged(delivered)]).toEqual([before + 1, before]);
    expect(parcel(told)).toMatchObject({ parcelStatus: 0, noticeStatus: 0 });
  });
});

describe('planned notices', () => {
  beforeAll(() => {
    // Nine in the morning, so that 12:00 and 18:00 are both still to come on the same day.
    const morning = new Date().setHours(9, 0, 0, 0);
    // Fakes the date but keeps the listed timers real, since requests to the station would
    // otherwise wait for timers that nobody moves. The faked date still runs on with real time.
    jest.useFakeTimers({
      now: morning,
      advanceTimers: true,
      doNotFake: [
        'nextTick',
        'setImmediate',
        'setTimeout',
        'setInterval',
        'clearTimeout',
        'clearInterval',
        'queueMicrotask',
        'performance',
        'hrtime',
      ],
    });
  });
  afterAll(() => jest.useRealTimers());

  // The first parcel's plan moves from 12:00 to 18:00. Five hours on it is 14:00 for it, so
  // nothing is sent; after five more it is 19:00 and the text goes out. The third parcel, taken in
  // between, has only reached 14:00 and is sent its text by the change to mode 1. The delivery
  // gets none.
  test('follow a new time, passed hours and a new mode, and end with a change to delivery', async () => {
    await notifyAt('2', '12:00');
    const [early, delivered] = [await take('13700000201'), await take('13700000202')];
    await call('parcelApi/modifyParcelInfo.do', { parcelId: delivered, takeType: '1' });
    await notifyAt('2', '18:00');
    expect(parcel(early).delayTime).toMatch(/ 18:00:00$/);
    await pass(5);
    expect(await texts('13700000201')).toHaveLength(0);
    await take('13700000203');
    await pass(5);
    const counts = () => Promise.all(['1', '2', '3'].map(async end => (await texts(`1370000020${end}`)).length));
    expect(await counts()).toEqual([1, 0, 0]);
    await notifyAt('1');
    expect(await counts()).toEqual([1, 0, 1]);
  });

  // Three parcels become deliveries. The first gets its plan back, with status 6 and the old time,
  // and is told when the mode changes. The second returns after that change and is told then. The
  // third was taken in without a notice, so it returns with status 1 and gets nothing.
  test('come back when a delivery is to be collected after all, if there was one', async () => {
    const setTakeType = (parcelId: number, takeType: string) =>
      call('parcelApi/modifyParcelInfo.do', { parcelId, takeType });
    await notifyAt('2', '12:00');
    const planned = await take('13700000211');
    const [later, without] = [await take('13700000212'), await take('13700000213', { goodsGoingType: '2' })];
    for (const id of [planned, later, without]) await setTakeType(id, '1');
    for (const id of [planned, without]) await setTakeType(id, '0');
    expect([planned, without].map(id => parcel(id).noticeStatus)).toEqual([6, 1]);
    expect(parcel(planned).delayTime).toMatch(/ 12:00:00$/);
    await notifyAt('1');
    await setTakeType(later, '0');
    const counts = await Promise.all(['1', '2', '3'].map(async end => (await texts(`1370000021${end}`)).length));
    expect(counts).toEqual([1, 1, 0]);
  });
});

// Key 1 leaves sendType at 1 and key 2 makes it 4. With the way set to 1 the call takes no answer,
// so key 2 is refused and the parcel stays as it was. Deleting the station's own template puts the
// way back to 0, and 1 cannot be chosen again without one.
test('the voice way is the kind of the default template, and only a system call takes an answer', async () => {
  const setWay = (intelligentVoiceWay: string) => call('configApi/setIntelligentVoiceWay.do', { intelligentVoiceWay });
  const templates = () => call<NoticeTemplate[]>('userApi/querySmsTemplateList.do', { templateSince: '8' });
  // Needs a fresh mobile each time, because the call is looked up by the number alone.
  async function answer(mobile: string, key: string) {
    const parcelId = await take(mobile);
    const id = station.platform.db.one('SELECT id FROM message WHERE type = 3 AND mobile = ?', mobile);
    return [(await onConsole('answerCall', { id, key })).ok, parcel(parcelId).sendType];
  }
  await call('configApi/setOpenIntelligentVoice.do', { openIntelligentVoice: '2' });
  expect(await answer('13700000301', '1')).toEqual([true, 1]);
  expect(await answer('13700000302', '2')).toEqual([true, 4]);

  await setWay('1');
  expect(await answer('13700000303', '2')).toEqual([false, 1]);
  const own = (await templates()).find(({ isDefault }) => isDefault === 0)!;
  await call('userApi/delSmsTemplate.do', { templateId: own.templateId });
  expect(await call('configApi/queryIntelligentVoiceWay.do')).toEqual({ intelligentVoiceWay: '0' });
  await expect(setWay('1')).rejects.toThrow('请先添加语音模板');
});

test('the guided text goes to those who do not follow, also where WeChat is not tried', async () => {
  await call('configApi/instorageNoticeSetting.do', { setting: { noticeWay: 2 } });
  await call('smsTemplateApi/setDefaultSmsTemplate.do', { templateId: 301, smsTemplateType: '1' });
  // Takes a seeded follower, to be set against a number that the station has not seen as one.
  const follower = station.platform.db.one<string>(
    'SELECT recipientMobile FROM recipient WHERE userId = 1001 AND isFan AND status = 0 AND sendType = 1',
  )!;
  for (const mobile of [follower, '13700000401']) await take(mobile);
  expect((await texts('13700000401'))[0]).toContain('关注微信公众号');
  expect((await texts(follower))[0]).toContain('包裹已到');
});

describe('who is told by which channel', () => {
  // Gives the channels in the order of sending. Calls and messages that did not arrive are left
  // out, so a failed WeChat attempt does not show.
  const channels = (mobile: string) =>
    station.platform.db
      .all<{ type: number }>(
        'SELECT type FROM message WHERE mobile = ? AND noticeStatus = 1 AND type < 3 ORDER BY id',
        mobile,
      )
      .map(({ type }) => (type === 1 ? 'wechat' : 'sms'));
  const follow = (recipientMobile: string) =>
    station.platform.db.insert('recipient', { userId: 1001, recipientMobile, isFan: 1, createTime: '' });
  const setWay = (noticeWay: number) => call('configApi/instorageNoticeSetting.do', { setting: { noticeWay } });
  // Mode 1 tells people on arrival, so the tests below need no hours to pass.
  beforeAll(() => notifyAt('1'));

  // Each way has its own pair of numbers, so messages of one case do not count in another.
  test.each([
    [2, ['sms']],
    [5, ['wechat', 'sms']],
    [1, ['wechat']],
  ])('by way %i a follower gets %j, anybody else an SMS', async (way, told) => {
    const [follower, other] = [`1370000090${way}`, `1370000091${way}`];
    follow(follower);
    await setWay(way);
    await take(follower);
    await take(other);
    expect([channels(follower), channels(other)]).toEqual([told, ['sms']]);
  });

  // Way 1 makes the arrival the first WeChat message in both cases; the setting decides whether
  // the hand-out adds a second.
  test.each([
    [1, ['wechat', 'wechat']],
    [2, ['wechat']],
  ])('with outParcelNotice %i a follower has got %j after the hand-out', async (outParcelNotice, told) => {
    const mobile = `1370000092${outParcelNotice}`;
    follow(mobile);
    await setWay(1);
    await call('userApi/changeUserOutParcelNotice.do', { outParcelNotice });
    await call('parcelApi/pickPacket.do', { packetIds: await take(mobile), superPwd: '1' });
    expect(channels(mobile)).toEqual(told);
  });
});
