/*
 * Checks the rules of the sending pages without drawing any page. Plain functions are run against
 * tables of input and expected output. The stateful classes get fake servers, and their tests are
 * sequences: each step builds on what the earlier ones left in the object, so steps can't be
 * reordered or dropped on their own.
 */
import dayjs from 'dayjs';
import { copyText, readCopiedText } from '@/native/clipboard';
import { statementDays, statementFileName } from './accounts/statementRules';
import { barButtons, cancelHint, paymentWord, sheetEntries } from './detail/detailTexts';
import { watchClipboard } from './entry/clipboardWatch';
import { OrderList } from './list/OrderList';
import { OrderCopies } from './print/OrderCopies';
import { ServerSetting } from './settings/ServerSetting';
import type { SendService } from './useSendService';
import { leadsOn } from './web/interception';

// Jest lifts this call above the imports, so the held text has to live inside the factory. Both
// functions share it, which lets a test copy a text and read it back.
jest.mock('@/native/clipboard', () => {
  let held = '';
  return { copyText: (text: string) => (held = text), readCopiedText: async () => held };
});

// Each row gives an order, its bar buttons, its sheet entries, its payment word and a part of the
// cancel hint. The last row accepts any sheet text.
test.each([
  [
    { orderState: 5, paymentState: 1, online: 3 },
    '更多 打印快递单 预打印 收款',
    '取消订单 修改订单 再来一单 回填单号 拍摄包裹',
    '待微信支付',
    '信息）',
  ],
  [{ orderState: 6, paymentState: 0 }, '更多 打印快递单 收款', '取消订单 再来一单 拍摄包裹', '待确认', '信息）'],
  [
    { orderState: 2, paymentState: 2, online: 0 },
    '更多 查看物流 再次打印',
    '取消订单 再来一单 查看底单 拍摄包裹',
    '已微信支付',
    '可提现',
  ],
  [
    { orderState: 3, paymentState: 2, online: 1, refundStatus: '0' },
    '删除 再来一单',
    expect.any(String),
    '已现金退款',
    '线下',
  ],
])('the detail of %j', (order, bar, sheet, word, hint) => {
  // Joining with spaces makes one comparison cover which buttons there are and their order.
  expect([barButtons(order).join(' '), sheetEntries(order).join(' '), paymentWord(order)]).toEqual([bar, sheet, word]);
  expect(cancelHint(order)).toContain(hint);
});

test('the list applies its filters as they stand on a first page, and an edit keeps the waybill number', async () => {
  // Ten records with ids 0 to 9, so a record's id equals its position.
  const send = jest.fn(async () => ({ records: Array.from({ length: 10 }, (_, id) => ({ id, expressNum: 'YT1' })) }));
  const list = new OrderList(send as SendService);
  // The query is the second argument of the latest send call.
  const lastQuery = () => (send.mock.calls.at(-1) as unknown[])[1];
  list.takeCouriers([{ expressId: 2 }], {
    needChangeSortList: true,
    paymentState: '2',
    orderSource: '',
    printStatus: 'no',
  });
  expect(lastQuery()).toMatchObject({
    orderState: '0',
    paymentState: '2',
    orderSource: '',
    orderStateUsedScreen: '',
    expressId: '',
  });
  // The second round taps the ticked option again, and the query must still carry courier 2.
  for (const _ of ['ticked', 'unticked']) {
    list.tapOption('2', '快递类型');
    list.cancelOrConfirmPress('confirm');
    expect(lastQuery()).toMatchObject({ expressId: '2' });
  }
  // A text typed after the first page was fetched must not leak into page 2, which keeps the
  // filters of page 1. The next first page picks up the text and drops the filters.
  await list.getFilterData();
  list.cancelOrConfirmPress('cancel');
  list.type('周');
  await list.getFilterData('2');
  expect(lastQuery()).toMatchObject({ pageIndex: '2', paymentState: '2', searchName: '' });
  await list.getFilterData();
  expect(lastQuery()).toMatchObject({ pageIndex: '1', expressId: '', searchName: '周' });
  expect(lastQuery()).not.toHaveProperty('paymentState');

  // The city name lands in receivePlace and the number 2 becomes the text '2', while the waybill
  // number, absent from the edit, survives.
  list.updateInfo({ receiveCityName: '南京市', weight: 2 } as never, 3);
  expect(list.records.state.data[3]).toMatchObject({ receivePlace: '南京市', weight: '2', expressNum: 'YT1' });
});

test('copies of a run that stopped serve the next one, and keep the numbers that they have got', async () => {
  let made = 100;
  const order = { id: 7, expressId: 1, weight: 2, receivePhone: '1' };
  const send = jest.fn(async (): Promise<object> => order);
  // Like the real call, it answers with the new ids followed by the copied order's own, here 7.
  const copy = jest.fn(async (copyNum: number) => [...Array.from({ length: copyNum }, () => ++made), 7]);
  const copies = new OrderCopies(send as SendService, copy);
  expect(await copies.idsFor(3, order)).toEqual([101, 102, 7]);
  // Two copies are at hand and three are needed, so just one more is requested: 103.
  expect(await copies.idsFor(4, order)).toEqual([101, 102, 103, 7]);
  copies.keepNumber(101);
  // Lists the ids that still need a number. The call with 'YT1' has to come second, because it
  // marks order 7 as numbered for good.
  const numberless = async (expressNum = '') =>
    (await copies.ordersFor(4, { ...order, expressNum })).flatMap(({ id, needsNumber }) => (needsNumber ? [id] : []));
  expect([await numberless(), await numberless('YT1')]).toEqual([
    [102, 103, 7],
    [102, 103],
  ]);
  copies.spend([101, 102, 103, 7]);
  // With the earlier copies spent, a failed request gives an empty list. A count of 1 needs no
  // copy and so still gives the order itself.
  copy.mockResolvedValueOnce([]);
  expect([await copies.idsFor(2, order), await copies.idsFor(1, order)]).toEqual([[], [7]]);
  expect(copy.mock.calls).toEqual([[2], [1], [1]]);

  const time = Date.now() / 1000;
  // The first reply is the order's detail, the second the list that is searched for lost copies.
  // 103 and 7 are known already, so 201 alone is taken over and one more copy, 104, is made.
  send
    .mockResolvedValueOnce(order)
    .mockResolvedValueOnce({ records: [103, 7, 201].map(id => ({ ...order, id, time })) });
  expect(await copies.idsFor(3, { id: 7 })).toEqual([201, 104, 7]); // the reply to the first of them was lost
  send.mockClear();
  expect(await copies.idsFor(4, { id: 7 })).toEqual([201, 104, 105, 7]);
  expect(send).not.toHaveBeenCalled(); // what has come in since is somebody else's
});

// The rejected read must leave nothing saved. The next change then reads first and sends both
// values, though it alters one.
test('a setting that was never read is read before it is changed, or not sent', async () => {
  const server = { read: jest.fn(async () => ({ one: '0', other: '1' })), save: jest.fn(async (_: object) => {}) };
  const setting = new ServerSetting(server);
  server.read.mockRejectedValueOnce(new Error('lost'));
  await expect(setting.change({ one: '1' })).rejects.toThrow('lost');
  await setting.change({ one: '1' });
  // The load starts first but the change overtakes it, so its reply, which still has other at '1',
  // must not replace the '0'.
  await Promise.all([setting.load(), setting.change({ other: '0' })]);
  expect(server.save.mock.calls).toEqual([[{ one: '1', other: '1' }], [{ one: '1', other: '0' }]]);
  expect(setting.state.values).toEqual({ one: '1', other: '0' });
});

// Timers are faked so that 5.5 seconds of watching pass at once. In the second row another text is
// copied during the offer and has to survive; in the third nothing is offered and the text stays.
test.each([
  ['周雨 138****0321', undefined, true, ''],
  ['周雨 138-0517-0321', '别的', true, '别的'],
  ['电话 83301234', undefined, false, '电话 83301234'],
])('the clipboard holds %j, then %j: offered %s, left %j', async (text, later, isOffered, left) => {
  jest.useFakeTimers();
  const offer = jest.fn(() => later && copyText(later));
  copyText(text);
  void watchClipboard(offer, () => {});
  await jest.advanceTimersByTimeAsync(5500);
  expect([offer.mock.calls.length > 0, await readCopiedText()]).toEqual([isOffered, left]);
  jest.useRealTimers();
});

// The statement runs from the first of the month to yesterday. On the first itself that would be
// empty, so the whole month before is taken, here up to 29 February.
test.each([
  ['2024-03-15', { startTime: '2024-03-01', endTime: '2024-03-14' }],
  ['2024-03-01', { startTime: '2024-02-01', endTime: '2024-02-29' }],
])('the usual statement on %s', (today, days) => {
  expect(statementDays({ startDate: '2024-03-01', endDate: '' }, dayjs(today))).toEqual(days);
});

// Slashes, backslashes and colons become dashes, so '../1' turns into '..-1'. The extension comes
// from the path without its query, or is xls when the path offers none.
test.each([
  ['http://a.example/b.xlsx?sign=c.d/../e', 'xlsx'],
  ['http://a.example', 'xls'],
  ['http://a.example/b./../c', 'xls'],
])('the file of %s stays in its folder', (url, extension) => {
  expect(statementFileName({ id: 1, startTime: '../1', endTime: 'C:\\2', url }, 9)).toBe(`..-1~C--29.${extension}`);
});

// The first address itself is not a next page. The third one merely begins with the site's text;
// its host is a different one.
test.each([
  ['https://site.example/next', true],
  ['https://site.example/first', false],
  ['https://site.example.evil.example/', false],
])('%s leads to the next page: %s', (address, isNext) => {
  expect(leadsOn(address, 'https://site.example/first', 'https://site.example')).toBe(isNext);
});
