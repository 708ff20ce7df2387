/*
 * Drives `ParcelDetail` without a screen or a server. `openDetail` gives it an `ask` whose
 * promises stay open until a test answers them by name, so that replies can arrive in an order the
 * test chooses. Toasts, device events and the closing of the page gather in `heard`, which is
 * emptied before each test. Timers are faked, so whatever waits for one shows up there only after
 * `jest.runAllTimers()`.
 */
import { setToastView } from '@/common/base/toast';
import { onDeviceEvent } from '@/native/events';
import * as dataApi from '@/business/domain/parcel/dataApi';
import * as parcelApi from '@/business/domain/parcel/parcelApi';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { ParcelDetail, type DetailServices } from './ParcelDetail';

/**
 * Actions are told apart by identity. One that isn't listed here shows up as undefined in
 * `waiting()`.
 */
const actionNames = new Map<unknown, string>([
  [dataApi.getParceInfoDetailAction, 'getDetailTo'],
  [dataApi.getParcelHandleLogAction, 'getHandleLogTo'],
  [dataApi.getNewNoticeLoAction, 'getNoticesTo'],
  [dataApi.getParcelPicAction, 'getPhotosTo'],
  [parcelApi.pickPacketAction, 'pickPacketTo'],
  [parcelApi.rejectPacketAction, 'rejectPacketTo'],
  [parcelApi.batchPickPacketForRejectAction, 'returnProblemTo'],
  [parcelApi.reStorageByParcelIdAction, 'reStorageTo'],
]);

const heard: unknown[] = [];
beforeEach(() => {
  jest.useFakeTimers();
  heard.length = 0;
  setToastView(text => heard.push(text));
});
// Registered once for the whole run; in `beforeEach` the listeners would pile up and an event
// would be heard several times.
beforeAll(() =>
  (['refreshList', 'hhh'] as const).forEach(name => onDeviceEvent(name, payload => heard.push([name, payload]))),
);

/** A detail page whose requests wait until the test answers them. */
function openDetail({ type, noShowCharacter = false }: { type?: string; noShowCharacter?: boolean } = {}) {
  const requests: [name: string | undefined, request: unknown, settle: (reply: unknown) => void][] = [];
  const ask = (action: unknown, request: unknown) =>
    new Promise(settle => requests.push([actionNames.get(action), request, settle]));
  const station = { userInfo: { userId: 1001, stationName: '幸福里店' }, rkSettingData: { noShowCharacter } };
  const closePage = () => heard.push('closed');
  const detail = new ParcelDetail(
    { detailData: { parcelId: 7 }, type },
    { ask: ask as DetailServices['ask'], station: () => station, closePage },
  );
  /** Answers a waiting request, the oldest of its name unless told otherwise. */
  const answer = async (name: string, reply?: unknown, place = 0) => {
    // `place` counts among the requests of this name that still wait, so it shifts once an earlier
    // one has been answered.
    const asked = requests.filter(([waiting]) => waiting === name)[place]!;
    requests.splice(requests.indexOf(asked), 1);
    const [, request, settle] = asked;
    settle(reply);
    // Promise callbacks don't depend on the faked timers. Ten turns let the chain behind a reply
    // run on, up to the requests it sends next.
    for (let turn = 0; turn < 10; turn++) await Promise.resolve();
    return request;
  };
  const waiting = () => requests.map(([name]) => name);
  return { detail, answer, waiting };
}

const parcel: ParcelRecord = {
  parcelId: 7,
  parcelStatus: 0,
  frameCode: 'A3-2-',
  num: 'A3-2-15',
  arriveTime: '20261226',
};

test('notices and photos are asked for once the parcel is known, photos only where there are any', async () => {
  const { detail, answer, waiting } = openDetail();
  detail.getDetail();
  expect(await answer('getHandleLogTo', [{ handleType: '0' }])).toEqual({ parcelId: 7 });
  await answer('getDetailTo', parcel);
  expect(await answer('getNoticesTo', { noticeLog: [] })).toEqual({ parcelId: 7, arriveDate: '20261226' });
  // Without `isPutPic` or `isHavePic` no photos are asked for.
  expect(waiting()).toEqual([]);

  detail.getDetail();
  await answer('getDetailTo', { ...parcel, isPutPic: 1, arriveTime: undefined });
  // This reply had no `arriveTime`, so the date comes from the parcel shown before it. The photo
  // request below doesn't fall back on that and sends an empty text.
  expect(await answer('getNoticesTo', {})).toEqual({ parcelId: 7, arriveDate: '20261226' });
  expect(await answer('getPhotosTo', { putPicUrl: 'a,b' })).toEqual({ parcelId: 7, stationId: 1001, arriveTime: '' });
  detail.getDetail();
  await answer('getDetailTo', parcel);
  // The log is still the first load's, as the later log requests were left open. The photos stay
  // as well, since a load that asks for none doesn't clear them.
  expect(detail.state).toMatchObject({ handleList: [{ handleType: '0' }], pic: { putPicUrl: 'a,b' } });
});

test('a late reply never takes the place of a newer one, but is better than none', async () => {
  const { detail, answer } = openDetail();
  const reply = async (comment: string, place: number) => {
    await answer('getDetailTo', { ...parcel, comment }, place);
    return detail.state.parcelDetail?.comment;
  };
  for (let load = 0; load < 3; load++) detail.getDetail();
  // Loads 1, 2 and 3 are waiting. Place 0 answers load 1, which is shown as there is nothing
  // newer. Of 2 and 3, place 1 is load 3. Load 2 comes last and is dropped, because 2 is less than
  // 3.
  expect([await reply('first', 0), await reply('third', 1), await reply('second', 0)]).toEqual([
    'first',
    'third',
    'third',
  ]);
});

// The letter goes from the frame and the number alike; a code without one, or a station that
// doesn't hide it, keeps both as they came.
test.each([
  ['A3-2-', 'A3-2-15', true, '3-2-', '3-2-15'],
  ['A5', 'A5', true, '5', '5'],
  ['3-2-', '3-2-15', true, '3-2-', '3-2-15'],
  ['A3-2-', 'A3-2-15', false, 'A3-2-', 'A3-2-15'],
])('%s %s, letters hidden: %s', async (frameCode, num, noShowCharacter, shownFrame, shownNum) => {
  const { detail, answer } = openDetail({ noShowCharacter });
  detail.getDetail();
  await answer('getDetailTo', { ...parcel, frameCode, num });
  expect(detail.state.parcelDetail).toMatchObject({ frameCode: shownFrame, num: shownNum });
});

const handOut = {
  packetIds: '7',
  stationId: 1001,
  stationName: '幸福里店',
  outWay: 1,
  outSource: '12',
  superPwd: '1',
  mobile: '',
  takeCode: '',
  comment: '放门口',
};
/**
 * A parcel in state 3 goes back with status "6", one in state 4 with "7".
 */
const giveBack = (status: string) => ({
  content: '放门口',
  outWay: 1,
  stationId: 1001,
  packets: [{ parcelId: 7, status }],
});

test.each<[string, number, (detail: ParcelDetail) => void, string, object, unknown[]]>([
  ['a hand-out', 2, detail => detail.handOut(), 'pickPacketTo', handOut, ['出库成功~', ['refreshList', undefined]]],
  [
    'a refused parcel’s return',
    3,
    detail => detail.returnProblem(),
    'returnProblemTo',
    giveBack('6'),
    [['refreshList', undefined]],
  ],
  [
    'an abnormal parcel’s return',
    4,
    detail => detail.returnProblem(),
    'returnProblemTo',
    giveBack('7'),
    [['refreshList', undefined]],
  ],
  [
    'a problem',
    0,
    detail => detail.markProblem('4', '二派'),
    'rejectPacketTo',
    { packetIds: 7, stationId: 1001, status: '4', content: '二派', outWay: 1 },
    [],
  ],
])('%s is sent, and followed by a new load', async (_, parcelStatus, act, name, request, events) => {
  // With another `type` the page would still load anew, but "refreshList" would not be sent.
  const { detail, answer, waiting } = openDetail({ type: 'refresh' });
  detail.getDetail();
  await answer('getDetailTo', { ...parcel, parcelStatus });
  // The log and the notices are answered first, so that only the save can be waiting afterwards.
  await answer('getHandleLogTo');
  await answer('getNoticesTo');
  detail.typeComment('放门口');
  act(detail);
  // The first call is still unanswered and holds `isSaving`, so this one returns before it asks.
  act(detail); // a second tap sends nothing
  expect(waiting()).toEqual([name]);
  expect(await answer(name)).toEqual(request);
  jest.runAllTimers();
  expect(heard).toEqual(expect.arrayContaining(events));
  // Together with the line above this demands exactly these events in whatever order:
  // "refreshList" is sent at once, while the toast waits for a timer.
  expect(heard).toHaveLength(events.length);
  // The new load asks for the log before the detail. Notices follow only when the detail has been
  // answered.
  expect(waiting()).toEqual(['getHandleLogTo', 'getDetailTo']);
});

test('a parcel that comes back leads to the waiting ones, after its toast', async () => {
  const { detail, answer } = openDetail();
  detail.getDetail();
  await answer('getDetailTo', { ...parcel, parcelStatus: 1 });
  detail.askTakeInAgain();
  detail.takeInAgain();
  // The dialog closes with the tap, not with the reply.
  expect(detail.state.reWareHouseModal).toBe(false);
  expect(await answer('reStorageTo')).toEqual({ parcelId: '7', stationId: 1001 });
  expect(heard).toEqual([]);
  jest.runAllTimers();
  // The order matters here: the page closes on a timer of its own, after the toast, and the event
  // goes out just before it.
  expect(heard).toEqual(['操作成功~', ['hhh', 0], 'closed']);
});

test.each([
  [
    { parcelId: 7, num: 18 },
    { parcelDetail: { num: '18' }, hasFailed: false },
  ],
  [undefined, { parcelDetail: undefined, hasFailed: true }],
])('the loose reply %j leaves a page that can be rendered', async (reply, state) => {
  // A number in `num` becomes the text "18"; no reply at all sets `hasFailed` and leaves the
  // parcel undefined.
  const { detail, answer } = openDetail();
  detail.getDetail();
  await answer('getDetailTo', reply);
  expect(detail.state).toMatchObject(state);
});
