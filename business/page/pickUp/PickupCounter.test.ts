/*
 * Drives a PickupCounter through the calls that the page makes and checks what it sends, shows and
 * says. Each test opens its own counter on mocked services, then searches, marks and hands out or
 * returns, often with a reload or a failure in between. Lists are compared as short strings and
 * toasts are collected in a shared array, which is emptied before each test.
 */
import type { UserInfo } from '@/app/store/userInfo';
import { playVoice } from '@/app/voice/playSound';
import { setToastView } from '@/common/base/toast';
import type { ParcelRecord, ParcelSearch } from '@/business/domain/types/parcel';
import { PickupCounter } from './PickupCounter';

jest.mock('@/app/voice/playSound');

/**
 * Both numbers end in 8642, so a search by those four digits can find two recipients.
 */
const [chen, zhuge] = ['13857128642', '17706508642'];
/**
 * By default a waiting parcel, status 0, of the first number. The code follows the id, so parcel 2
 * has A3-2-2, which tells the tests whose code was sent. What is in more wins over the rest.
 */
const parcel = (
  parcelId: number,
  recipientMobile = chen,
  parcelStatus = 0,
  more: Partial<ParcelRecord> = {},
): ParcelRecord => ({ parcelId, recipientMobile, parcelStatus, takeCode: `A3-2-${parcelId}`, ...more });

const toasts: string[] = [];
beforeEach(() => {
  jest.useFakeTimers();
  toasts.length = 0;
  setToastView(text => toasts.push(text));
  // The mock is shared by the whole module, so phrases of an earlier test would otherwise count in
  // the check of exact calls.
  jest.mocked(playVoice).mockClear();
});

/** The counter of a station that answers every query with these parcels. */
function openCounter({ parcels = [] as ParcelRecord[], user = {} as UserInfo, givenNo = '' } = {}) {
  // A new mock at each call, so the three services count their calls apart.
  const accept = () => jest.fn<Promise<unknown>, [object]>(async () => {});
  const services = {
    // The test's fields are spread last, and an explicit undefined replaces the default too. That
    // is how a station without a superPwd is made.
    userInfo: () => ({ userId: 1001, stationName: '幸福里店', professional: 0, superPwd: '8866', ...user }),
    queryParcels: jest.fn(async (_: ParcelSearch): Promise<ParcelRecord[] | undefined> => parcels),
    pickPacket: accept(),
    addComment: accept(),
    returnProblems: accept(),
  };
  return { counter: new PickupCounter(services, givenNo), ...services };
}

/**
 * Gives one string per group: the first three digits of the phone, then the ids, with a plus at
 * the selected ones. Parcel 1 selected and parcel 4 not reads '138: 1+ 4'. Folded groups are
 * listed as well.
 */
const shown = ({ state }: PickupCounter) =>
  state.waitTakeList.map(({ phone, data }) =>
    [phone.slice(0, 3), data.map(row => `${row.parcelId}${row.isSelected ? '+' : ''}`).join(' ')].join(': '),
  );
/**
 * Toasts may be waiting on a timer, so the timers run first. Splicing empties the array, and the
 * next call reports only what came later.
 */
const told = () => {
  jest.runAllTimers();
  return toasts.splice(0);
};

// Neither the length nor the station decides alone. Of two texts with eleven digits one is a phone
// and the other a waybill, and A1-1-5 changes its type with the kind of station, while A3-2-15 is
// a parcel number at kind 0 too.
test.each<[text: string, professional: number, type: string, title: string]>([
  ['13857128642', 0, '2', '手机号搜索'],
  ['12345678901', 0, '3', '运单号搜索'],
  ['8642', 0, '2', '手机号搜索'],
  ['A1-1-5', 0, '0', '提货码搜索'],
  ['A1-1-5', 1, '1', '包裹编号搜索'],
  ['A3-2-15', 0, '1', '包裹编号搜索'],
])('%s at a station of kind %i is searched as type %s', async (text, professional, type, searchTitle) => {
  const { counter, queryParcels } = openCounter({ user: { professional } });
  counter.type(text);
  // Typing settles the type and its title, but the station is asked only by getFilterData.
  expect(queryParcels).not.toHaveBeenCalled();
  await counter.getFilterData();
  expect(queryParcels).toHaveBeenCalledWith({
    combinedNo: text,
    stationId: 1001,
    type,
    boxType: '0',
    parcelStatus: '0',
  });
  expect(counter.state).toMatchObject({ combinedNo: text, searchTitle });
});

test("one recipient's parcels stand together, whoever lies between them", async () => {
  // Parcel 2 lies between parcels of the other number, yet makes a group of its own after them:
  // groups stand in the order in which their phones first appear. Parcel 4, with status 6, is
  // listed but starts out unselected.
  const { counter } = openCounter({ parcels: [parcel(1), parcel(2, zhuge), parcel(3), parcel(4, chen, 6)] });
  await counter.search('8642');
  expect(shown(counter)).toEqual(['138: 1+ 3+ 4', '177: 2+']);
});

test('the three marks have three rules', async () => {
  const { counter } = openCounter({
    parcels: [parcel(1), parcel(2, zhuge), parcel(3), parcel(4, '13900000000', 7), parcel(5, '13900000000', 4)],
  });
  await counter.search('8642');
  // Looked up at each call, so every step presses the group as the step before left it.
  const group = (place: number) => counter.state.waitTakeList[place]!;
  // Each step starts from the result of the one before. A row flips itself alone. A group in part
  // becomes whole and a whole one is cleared, but the group that contains parcel 4, which has
  // left, doesn't react. Pressing all reaches even parcel 4, and a second press clears everything.
  const steps: [string, () => void, string[]][] = [
    ['a row', () => counter.pressRow(group(0).data[0]!), ['138: 1 3+', '177: 2+', '139: 4 5+']],
    ['a group in part', () => counter.pressGroup(group(0)), ['138: 1+ 3+', '177: 2+', '139: 4 5+']],
    ['a whole group', () => counter.pressGroup(group(0)), ['138: 1 3', '177: 2+', '139: 4 5+']],
    ['a group with a parcel that has left', () => counter.pressGroup(group(2)), ['138: 1 3', '177: 2+', '139: 4 5+']],
    ['all, in part', () => counter.pressAll(), ['138: 1+ 3+', '177: 2+', '139: 4+ 5+']],
    ['all, whole', () => counter.pressAll(), ['138: 1 3', '177: 2', '139: 4 5']],
  ];
  for (const [name, press, expected] of steps) {
    const untouched = group(1);
    press();
    expect([name, shown(counter)]).toEqual([name, expected]);
    // A group that a press doesn't change must stay the same object, so that its lines needn't
    // count as new. The last step unmarks parcel 2 and is left out by the condition.
    if (expected[1] === '177: 2+') expect(group(1)).toBe(untouched);
  }
});

test('a hand-out names all parcels, and the recipient of the last', async () => {
  // Parcel 3 has status 3, a problem parcel, so the request below names only 1 and 2. Code and
  // phone come from parcel 2, the last of those.
  const { counter, pickPacket } = openCounter({ parcels: [parcel(1), parcel(2, zhuge), parcel(3, '13900000000', 3)] });
  await counter.search('8642');
  // Folding hides rows without unselecting them: parcel 1 is in this group and must still be
  // handed out.
  counter.foldGroup(counter.state.waitTakeList[0]!);
  counter.type('SF1604482937715'); // typed, not searched
  await counter.handOut();
  expect(pickPacket).toHaveBeenCalledWith({
    stationId: 1001,
    stationName: '幸福里店',
    packetIds: '1,2',
    outWay: 1,
    outSource: '2',
    superPwd: '8866',
    takeCode: 'A3-2-2',
    mobile: zhuge,
    comment: '',
  });
  expect(jest.mocked(playVoice).mock.calls).toEqual([['出库成功']]);
  // The list and the typed number are emptied, but the search title stays at the type that the
  // number had set.
  expect(counter.state).toMatchObject({
    waitTakeList: [],
    combinedNo: '',
    searchTitle: '运单号搜索',
    waitTakeSelectedList: [{}, {}, {}],
  });
  // Nothing is left to select, so a second press only shows a toast and the station still has had
  // one request.
  await counter.handOut();
  expect([told(), pickPacket.mock.calls.length]).toEqual([['请选择包裹~'], 1]);
});

test.each<[professional: number | undefined, takeCode: string]>([
  [0, 'A3-2-1'],
  [1, '-1'],
  [undefined, '-1'],
])('a station of kind %s hands out with the code %s', async (professional, takeCode) => {
  // Only kind 0 sends the parcel's own code; kind 1 and an unknown kind both send '-1'. A superPwd
  // that isn't there goes out as empty text.
  const { counter, pickPacket } = openCounter({ parcels: [parcel(1)], user: { professional, superPwd: undefined } });
  await counter.search('8642');
  await counter.handOut();
  expect(pickPacket).toHaveBeenCalledWith(expect.objectContaining({ takeCode, superPwd: '' }));
});

test("a remark that isn't stored travels with the next hand-out, and only with that", async () => {
  const { counter, pickPacket, addComment } = openCounter({ parcels: [parcel(1), parcel(2)] });
  // Takes the recorded calls away as it reads them, so each check sees only the hand-outs since
  // the last one.
  const sentRemarks = () =>
    pickPacket.mock.calls.splice(0).map(([request]) => (request as { comment: string }).comment);
  await counter.search('8642');
  counter.openRemark();
  expect(counter.state).toMatchObject({ waitTakeModel: true, commitSelectIndex: 0, waitTakeCommit: '本人签收' });
  counter.chooseRemark(2);
  // Closing without confirming stores nothing on the parcels but keeps the remark, so the first
  // hand-out has to carry it. The second one must not.
  counter.closeRemark();
  await counter.handOut();
  await counter.search('8642');
  await counter.handOut();
  expect(sentRemarks()).toEqual(['父母代收', '']);

  await counter.search('8642');
  counter.openRemark();
  counter.typeRemark('放门口');
  // Fails once only. The typed text must survive that, so the same remark can be confirmed again;
  // after it is stored, the hand-out carries an empty comment.
  addComment.mockRejectedValueOnce(new Error('系统繁忙'));
  await counter.confirmRemark();
  expect(addComment).toHaveBeenLastCalledWith({ stationId: 1001, packetIds: '1,2', content: '放门口' });
  expect(counter.state.waitTakeCommit).toBe('放门口');
  await counter.confirmRemark();
  await counter.handOut();
  await counter.search('8642');
  counter.openRemark();
  // Opening had filled in the default '本人签收', and cancelling must drop that too, or it would
  // travel with the hand-out.
  counter.cancelRemark();
  await counter.handOut();
  expect(sentRemarks()).toEqual(['', '']);
});

test('what was unticked stays so until another search or a hand-out', async () => {
  const parcels = [parcel(1), parcel(2), parcel(3)];
  const { counter, queryParcels, pickPacket } = openCounter({ parcels });
  await counter.search(chen);
  // Without this call comeBack would ask nothing, and the reload below would go untested.
  counter.open();
  const untick = () => counter.pressRow(counter.state.waitTakeList[0]!.data[1]!);
  untick();
  counter.openRemark();
  await counter.confirmRemark();
  await counter.comeBack();
  // Answers the handed-out tab once with another parcel, so the waiting rows are really replaced.
  // Back on the first tab, parcel 2 must be unticked from memory and not because its row was kept.
  queryParcels.mockResolvedValueOnce([parcel(4, chen, 1)]);
  await counter.chooseTab(1);
  await counter.chooseTab(0);
  expect(shown(counter)).toEqual(['138: 1+ 2 3+']);
  await counter.handOut();
  expect(pickPacket).toHaveBeenCalledWith(expect.objectContaining({ packetIds: '1,3' }));

  await counter.search(chen);
  expect(shown(counter)).toEqual(['138: 1+ 2+ 3+']);
  untick();
  // The same three parcels come back, but under another text. That makes it a new search, so
  // parcel 2 is ticked again.
  await counter.search('8642');
  expect(shown(counter)).toEqual(['138: 1+ 2+ 3+']);
});

// Two ways to load the rows anew without a new search. The comma expression opens the remark
// dialog first and returns the promise of the confirmation, so the test can wait for it.
test.each<[string, (counter: PickupCounter) => unknown]>([
  ['a remark', counter => (counter.openRemark(), counter.confirmRemark())],
  ['a look at another page', counter => counter.comeBack()],
])('a parcel that another phone takes in meanwhile is in no hand-out by itself after %s', async (_, loadAnew) => {
  const { counter, queryParcels, pickPacket } = openCounter({ parcels: [parcel(1)] });
  counter.open();
  await counter.search('8642');
  // From here on the station knows a second parcel. A reload shows it unticked, because nobody at
  // the counter has chosen it, whereas the new search at the end ticks whatever it finds.
  queryParcels.mockResolvedValue([parcel(1), parcel(2)]);
  await loadAnew(counter);
  expect(shown(counter)).toEqual(['138: 1+ 2']);
  await counter.handOut();
  expect(pickPacket).toHaveBeenCalledWith(expect.objectContaining({ packetIds: '1' }));
  await counter.search('8642');
  expect(shown(counter)).toEqual(['138: 1+ 2+']);
});

test('after a refused hand-out the rows load anew, after a lost reply they stay', async () => {
  const { counter, queryParcels, pickPacket } = openCounter({ parcels: [parcel(1), parcel(2), parcel(3)] });
  await counter.search(chen);
  counter.pressRow(counter.state.waitTakeList[0]!.data[1]!);
  // The field is empty during both failures, so the reload after the refusal can't depend on what
  // is typed there.
  counter.type(''); // the next recipient's, as yet
  // The error has a cause, which sets a lost reply apart from the station's refusal further down.
  // It's unknown whether the parcels went out, so no new query follows and the marks stay: one
  // query in all.
  pickPacket.mockRejectedValueOnce(new Error('无法连接网络', { cause: new Error() }));
  await counter.handOut();
  expect([queryParcels.mock.calls.length, shown(counter)]).toEqual([1, ['138: 1+ 2 3+']]);
  queryParcels.mockResolvedValue([parcel(2), parcel(3)]);
  // No cause this time: the station has answered, so the rows are out of date. The reload drops
  // parcel 1, and parcel 2 is still unticked. The counter adds no toast of its own.
  pickPacket.mockRejectedValueOnce(new Error('所选包裹都已不在待出库状态'));
  await counter.handOut();
  expect([shown(counter), told()]).toEqual([['138: 2 3+'], []]);
});

test("one recipient's remark doesn't go with another's parcels", async () => {
  const { counter, pickPacket, queryParcels } = openCounter({ parcels: [parcel(1)] });
  await counter.search(chen);
  counter.openRemark();
  counter.chooseRemark(2);
  // The remark was closed, not cancelled, so it would go with the next hand-out. The search for
  // another phone in between has to drop it.
  counter.closeRemark();
  queryParcels.mockResolvedValue([parcel(2, zhuge)]);
  await counter.search(zhuge);
  await counter.handOut();
  expect(pickPacket).toHaveBeenCalledWith(expect.objectContaining({ packetIds: '2', comment: '' }));
});

test("after a remark or a return the rows stay the recipient's, whoever is being typed for", async () => {
  // Parcel 2, with status 3, gives the return something to send; status 0 alone would be turned
  // down with a toast.
  const { counter, queryParcels } = openCounter({ parcels: [parcel(1), parcel(2, chen, 3)] });
  await counter.search(chen);
  // Another number stands in the field from here on. The reloads after the remark and the return
  // must ask for the number that was searched, which makes three queries for the same phone, and
  // must leave the typed one alone.
  counter.type(zhuge);
  counter.openRemark();
  await counter.confirmRemark();
  counter.openReturn();
  await counter.confirmReturn();
  expect(queryParcels.mock.calls.map(([{ combinedNo }]) => combinedNo)).toEqual([chen, chen, chen]);
  expect(counter.state.combinedNo).toBe(zhuge);
});

test("a search that gets no answer leaves nobody else's parcels to hand out", async () => {
  const { counter, pickPacket, queryParcels } = openCounter({ parcels: [parcel(1)] });
  await counter.search(chen);
  queryParcels.mockResolvedValue(undefined);
  // The same text gets no answer, so the rows still belong to the recipient in question and stay.
  await counter.search(chen);
  expect(shown(counter)).toEqual(['138: 1+']);
  // Not awaited, so the first hand-out comes before the station's reply and the second after it.
  // The scan is for someone else, so the old rows must be gone at once: both presses find nothing
  // and send nothing.
  counter.scan('{"barcode":"YT7482093315026"}');
  await counter.handOut(); // faster than the station
  expect(shown(counter)).toEqual([]);
  await counter.handOut();
  expect([pickPacket.mock.calls, told()]).toEqual([[], ['请选择包裹~', '请选择包裹~']]);
});

test("problem parcels go back by their kind, those that have left don't", async () => {
  // The status sent back depends on the parcel's own: 3 becomes '6' and 4 becomes '7'. Parcel 3
  // already has status 6 and must not be in the request, even after all have been pressed.
  const { counter, returnProblems, queryParcels } = openCounter({
    parcels: [parcel(1, chen, 3), parcel(2, chen, 4), parcel(3, chen, 6)],
  });
  counter.type('8642');
  await counter.chooseTab(2);
  counter.pressAll();
  counter.openReturn();
  counter.typeReturn('退回网点');
  await counter.confirmReturn();
  expect(returnProblems).toHaveBeenCalledWith({
    stationId: 1001,
    content: '退回网点',
    outWay: 1,
    packets: [
      { parcelId: 1, status: '6' },
      { parcelId: 2, status: '7' },
    ],
  });
  // One query for the tab and one after the return. The dialog has closed by then, while its text
  // is still in the state.
  expect(queryParcels).toHaveBeenCalledTimes(2);
  expect(counter.state).toMatchObject({ inputShelfModal: false, comment: '退回网点' });
});

test("rows that a failed query left standing are sent by no other tab's button", async () => {
  const { counter, queryParcels, returnProblems, pickPacket } = openCounter({ parcels: [parcel(1)] });
  await counter.search('8642');
  // The problem tab gets no answer, so a waiting parcel stays in sight under the return button.
  // The button must go by the parcel's status and not by the tab, and here it only shows a toast.
  queryParcels.mockResolvedValue(undefined);
  await counter.chooseTab(2);
  expect(shown(counter)).toEqual(['138: 1+']);
  counter.openReturn();
  expect([told(), returnProblems.mock.calls, counter.state.inputShelfModal]).toEqual([
    ['请选择要退回的件~'],
    [],
    false,
  ]);

  // Now the other way round: one good answer puts a problem parcel in the list, then the switch to
  // the waiting tab fails again. Hand-out and remark must both refuse it, hence two toasts and no
  // dialog.
  queryParcels.mockResolvedValueOnce([parcel(2, chen, 3)]);
  await counter.getFilterData();
  await counter.chooseTab(0);
  await counter.handOut();
  counter.openRemark();
  expect([told(), pickPacket.mock.calls, counter.state.waitTakeModel]).toEqual([
    ['请选择包裹~', '请选择包裹~'],
    [],
    false,
  ]);
});

test('scans faster than the station: the last recipient counts, a hand-out empties only its own list', async () => {
  // Holds the resolver of each query by its text, so the test can answer in an order of its own. A
  // text that is asked again replaces its earlier resolver.
  const replies: Record<string, (parcels: ParcelRecord[]) => void> = {};
  const answer = async (text: string, ...parcels: ParcelRecord[]) => {
    replies[text]!(parcels);
    // Lets the counter's own continuations run before the test looks at the state.
    await Promise.resolve().then(() => {});
  };
  // Set anew by each pickPacket call, so it finishes the latest hand-out.
  let finishHandOut = () => {};
  const { counter, queryParcels, pickPacket } = openCounter();
  queryParcels.mockImplementation(({ combinedNo }) => new Promise(resolve => (replies[combinedNo] = resolve)));
  pickPacket.mockImplementation(() => new Promise<void>(resolve => (finishHandOut = resolve)));
  const scan = (barcode: string) => counter.scan(JSON.stringify({ barcode, type: 'barcode' }));
  scan('YT7482093315026');
  // A scan without a barcode comes between the two and must not disturb either.
  scan('');
  scan('SF1604482937715');
  await answer('SF1604482937715', parcel(2, zhuge));
  // The first scan's answer arrives last. It's no longer the recipient in question, so parcel 1
  // must not replace parcel 2.
  await answer('YT7482093315026', parcel(1));
  expect(shown(counter)).toEqual(['177: 2+']);

  const handOut = counter.handOut();
  // Another recipient is scanned and found while the hand-out is still under way. When it
  // finishes, it must clear neither the new list nor the new number, or the next recipient would
  // have to be scanned again.
  scan('YT7482093315026');
  await answer('YT7482093315026', parcel(1));
  finishHandOut();
  await handOut;
  expect(shown(counter)).toEqual(['138: 1+']);
  expect(counter.state.combinedNo).toBe('YT7482093315026');

  const next = counter.handOut();
  // This time something is only typed and not searched, so the list is still the hand-out's own
  // and is emptied, while '86' stays in the field.
  counter.type('86');
  finishHandOut();
  await next;
  expect(counter.state).toMatchObject({ waitTakeList: [], combinedNo: '86' });
});

test('the page asks again when it comes back, and asks nothing without a text', async () => {
  const { counter, queryParcels } = openCounter();
  // Before open the counter takes no notice of a return to the page: no toast and no query.
  counter.comeBack();
  expect(told()).toEqual([]);
  counter.open();
  counter.comeBack();
  // The two calls together give one toast, so being opened without a text isn't reported twice.
  expect([told(), queryParcels.mock.calls]).toEqual([['请输入要查询的条件~'], []]);
  counter.type('8642');
  counter.comeBack();
  expect(queryParcels).toHaveBeenCalledTimes(1);
});

test('the text that the page is opened with is searched once, and not over a faster scan', async () => {
  // Opens a new counter with the given number after something has perhaps happened already, and
  // returns the text, type and parcel status of each query.
  const searched = async (hasten: (counter: PickupCounter) => unknown) => {
    const { counter, queryParcels } = openCounter({ givenNo: '8642' });
    await hasten(counter);
    counter.open();
    return queryParcels.mock.calls.map(([{ combinedNo, type, parcelStatus }]) => [combinedNo, type, parcelStatus]);
  };
  expect(await searched(() => {})).toEqual([['8642', '2', '0']]);
  // The tab came first and has searched the given number with status '3', so open must not search
  // it again.
  expect(await searched(counter => counter.chooseTab(2))).toEqual([['8642', '2', '3']]);
  // The scan has replaced the given number, which is then not searched at all.
  expect(await searched(counter => counter.scan('{"barcode":"YT7482093315026"}'))).toEqual([
    ['YT7482093315026', '3', '0'],
  ]);
});
