import { setToastView } from '@/common/base/toast';
import { onDeviceEvent } from '@/native/events';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { detailActions, ParcelDetail, type DetailServices } from './ParcelDetail';

type Request = Record<string, unknown> & { callback: (reply: unknown) => void };

const heard: unknown[] = [];
beforeEach(() => {
  jest.useFakeTimers();
  heard.length = 0;
  setToastView(text => heard.push(text));
});
beforeAll(() =>
  ['refreshList', 'hhh'].forEach(name => onDeviceEvent<unknown>(name, payload => heard.push([name, payload]))),
);

/** A detail page whose requests wait until the test answers them. */
function openDetail({ type, noShowCharacter = false }: { type?: string; noShowCharacter?: boolean } = {}) {
  const requests: [name: string, request: Request][] = [];
  const actions = Object.fromEntries(
    Object.keys(detailActions).map(name => [name, async (request: Request) => void requests.push([name, request])]),
  );
  const station = { userInfo: { userId: 1001, stationName: '幸福里店' }, rkSettingData: { noShowCharacter } };
  const closePage = () => heard.push('closed');
  const detail = new ParcelDetail(
    { detailData: { parcelId: 7 }, type },
    { actions: actions as unknown as DetailServices['actions'], station: () => station, closePage },
  );
  /** Answers a waiting request, the oldest of its name unless told otherwise. */
  const answer = (name: string, reply?: unknown, place = 0) => {
    const asked = requests.filter(([waiting]) => waiting === name)[place]!;
    requests.splice(requests.indexOf(asked), 1);
    const { callback, ...request } = asked[1];
    callback(reply);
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

test('notices and photos are asked for once the parcel is known, photos only where there are any', () => {
  const { detail, answer, waiting } = openDetail();
  detail.getDetail();
  expect(answer('getHandleLogTo', [{ handleType: '0' }])).toEqual({ parcelId: 7 });
  answer('getDetailTo', parcel);
  expect(answer('getNoticesTo', { noticeLog: [] })).toEqual({ parcelId: 7, arriveDate: '20261226' });
  expect(waiting()).toEqual([]);

  detail.getDetail();
  answer('getDetailTo', { ...parcel, isPutPic: 1, arriveTime: undefined });
  expect(answer('getNoticesTo', {})).toEqual({ parcelId: 7, arriveDate: '20261226' });
  expect(answer('getPhotosTo', { putPicUrl: 'a,b' })).toEqual({ parcelId: 7, stationId: 1001, arriveTime: '' });
  detail.getDetail();
  answer('getDetailTo', parcel);
  expect(detail.state).toMatchObject({ handleList: [{ handleType: '0' }], pic: { putPicUrl: 'a,b' } });
});

test('a late reply never takes the place of a newer one, but is better than none', () => {
  const { detail, answer } = openDetail();
  const reply = (comment: string, place: number) => {
    answer('getDetailTo', { ...parcel, comment }, place);
    return detail.state.parcelDetail?.comment;
  };
  for (let load = 0; load < 3; load++) detail.getDetail();
  expect([reply('first', 0), reply('third', 1), reply('second', 0)]).toEqual(['first', 'third', 'third']);
});

test.each([
  ['A3-2-', 'A3-2-15', true, '3-2-', '3-2-15'],
  ['A5', 'A5', true, '5', '5'],
  ['3-2-', '3-2-15', true, '3-2-', '3-2-15'],
  ['A3-2-', 'A3-2-15', false, 'A3-2-', 'A3-2-15'],
])('%s %s, letters hidden: %s', (frameCode, num, noShowCharacter, shownFrame, shownNum) => {
  const { detail, answer } = openDetail({ noShowCharacter });
  detail.getDetail();
  answer('getDetailTo', { ...parcel, frameCode, num });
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
])('%s is sent, and followed by a new load', (_, parcelStatus, act, name, request, events) => {
  const { detail, answer, waiting } = openDetail({ type: 'refresh' });
  detail.getDetail();
  answer('getDetailTo', { ...parcel, parcelStatus });
  answer('getHandleLogTo');
  answer('getNoticesTo');
  detail.typeComment('放门口');
  act(detail);
  expect(waiting()).toEqual([name]);
  expect(answer(name)).toEqual(request);
  jest.runAllTimers();
  expect(heard).toEqual(expect.arrayContaining(events));
  expect(heard).toHaveLength(events.length);
  expect(waiting()).toEqual(['getHandleLogTo', 'getDetailTo']);
});

test('a parcel that comes back leads to the waiting ones, after its toast', () => {
  const { detail, answer } = openDetail();
  detail.getDetail();
  answer('getDetailTo', { ...parcel, parcelStatus: 1 });
  detail.askTakeInAgain();
  detail.takeInAgain();
  expect(detail.state.reWareHouseModal).toBe(false);
  expect(answer('reStorageTo')).toEqual({ parcelId: '7', stationId: 1001 });
  expect(heard).toEqual([]);
  jest.runAllTimers();
  expect(heard).toEqual(['操作成功~', ['hhh', 0], 'closed']);
});
