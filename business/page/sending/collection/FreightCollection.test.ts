/*
 * Drives `FreightCollection` without React, on fake timers and with services whose answers the
 * test controls. `opened` builds a collection, opens the sheet on one order and hands back the
 * requests still waiting, so a test decides when, in what order and whether they are answered. The
 * cases centre on timing: overlapping payment checks, presses that race a price, and confirmations
 * that fail.
 */
import type { GestureResponderEvent } from 'react-native';
import type { SendOrder } from '@/business/domain/types/sendOperations';
import { taps } from '@/common/base/taps';
import { Toast } from '@/common/base/toast';
import type { SendService } from '../useSendService';
import { collectingPages, FreightCollection } from './FreightCollection';

jest.useFakeTimers();
/**
 * The list page shows refusals at the top, while results of a payment appear in the centre, so the
 * two are counted apart.
 */
const [top, centre] = (['showShortTop', 'showShortCenter'] as const).map(name =>
  jest.spyOn(Toast, name).mockImplementation(() => {}),
);
/**
 * `money` is what remains after the coupon, so the sheet opens with 10.10 + 2.20 = 12.30 as its
 * total. In the same way a price of 40 becomes 42.20.
 */
const listed: SendOrder = { id: 7, weight: 1, money: 10.1, couponMoney: 2.2, orderSource: 1 };
/**
 * Promise callbacks run as well as timers, so `pass()` without a time just lets answers that have
 * been given take effect.
 */
const pass = (milliseconds = 0) => jest.advanceTimersByTimeAsync(milliseconds);

/** The sheet on the order as the server holds it. Requests other than its reading wait until the test answers them. */
async function opened(page: keyof typeof collectingPages = 'list', changes: Partial<SendOrder> = {}) {
  // Clears the recorded calls but keeps the silent toasts. After a second `opened` in one test
  // only the later calls are counted.
  jest.clearAllMocks();
  // A test may change `held` to play a change on the server; each reading returns a fresh copy of
  // it.
  const held = { ...listed, ...changes };
  // Price requests and payment checks queue here alike, in the order in which they were sent.
  const waiting: { fields: object; resolve: (reply?: object) => void; reject: (failure: Error) => void }[] = [];
  const services = {
    send: ((name, fields) =>
      name.includes('Detail')
        ? Promise.resolve({ ...held })
        : new Promise<object | undefined>((resolve, reject) =>
            waiting.push({ fields: fields!, resolve, reject }),
          )) as SendService,
    confirm: jest.fn(async () => ({ e: '200', data: { weChatCodeUrl: 'pay', money: '10.10' } })),
    show: jest.fn(),
    reload: jest.fn(),
    print: jest.fn(),
    printPaid: async (_: SendOrder, print: () => unknown) => print(),
  };
  const collection = new FreightCollection(collectingPages[page]);
  collection.workWith(services);
  await collection.open(listed);
  return { collection, waiting, held, ...services };
}

// Checks go out at 1000 and 2000 ms and both answer that it is paid. The first answer stops the
// timer, so the second finds itself outdated: one toast, one print.
test('overlapping checks end the wait once, and the collected order is printed', async () => {
  const { collection, waiting, held, confirm, print } = await opened();
  void collection.submitPress('needPrint');
  await pass(2000);
  expect(confirm).toHaveBeenCalledWith({ sendId: 7, money: '12.30', weight: '1', paymentWay: 'wechatScan' });
  waiting.forEach(({ resolve }) => resolve({ paid: 1 }));
  await pass();
  await collection.open({ id: 8 });
  await pass(5000);
  expect([waiting.length, centre!.mock.calls, print.mock.calls]).toEqual([2, [['微信收款成功']], [[held]]]);
});

// The single reload comes from `closeCode`. The late answer adds no second one and prints nothing.
test('a check that answers after the code was closed does nothing', async () => {
  const { collection, waiting, reload, print } = await opened();
  void collection.submitPress('needPrint');
  await pass(1000);
  collection.closeCode();
  waiting[0]!.resolve({ paid: '1' });
  await pass(5000);
  expect([waiting.length, reload.mock.calls.length, print.mock.calls.length]).toEqual([1, 1, 0]);
});

// Either the blur or the press itself refuses the text, and both ways there is one toast. After a
// blur the press is dropped as begun before the refusal.
test.each([
  ['payWeight', '100', false],
  ['payWeight', '1.234', true],
  ['totalMoney', '8.555', false],
  ['totalMoney', 'abc', true],
] as const)('%s %j is refused and nothing is sent (the press took the focus: %s)', async (field, text, isLeft) => {
  const { collection, confirm } = await opened();
  collection.valChange(field, text);
  if (isLeft) collection[field === 'payWeight' ? 'valWeightCheck' : 'valMoneyCheck']();
  await collection.submitPress('cash');
  expect(collection.state).toMatchObject({ [field]: '0.00', paySelectViewShow: true });
  expect([top!.mock.calls.length, confirm.mock.calls.length]).toEqual([1, 0]);
});

// The blur and both presses share one price request. Its answer changes the total, so neither
// press confirms.
test.each(['left by the press', 'focused still'])(
  'a press after a new weight, %s, shows its freight; the next one collects that',
  async way => {
    const { collection, waiting, confirm } = await opened();
    collection.valChange('payWeight', '9');
    if (way === 'left by the press') collection.valWeightCheck();
    const presses = [collection.submitPress('cash'), collection.submitPress('cash')];
    await pass(2000);
    expect(waiting.map(({ fields }) => fields)).toMatchObject([{ sendId: 7, weight: '9' }]);
    waiting[0]!.resolve({ money: '40' });
    await Promise.all(presses);
    expect([collection.state.totalMoney, confirm.mock.calls.length]).toEqual(['42.20', 0]);
    // The new touch must start later than the moment the price was shown, as an equal time still
    // counts as before it.
    await pass(1);
    taps.watchProps.onStartShouldSetResponderCapture({ nativeEvent: {} } as GestureResponderEvent);
    await collection.submitPress('cash');
    expect(confirm.mock.calls).toMatchObject([[{ weight: '9', money: '42.20' }]]);
  },
);

// The touch began before the price arrived and the press lands 80 ms after it, within `pressTime`,
// so it is ignored.
test('a price that comes between the two halves of a press is only shown', async () => {
  const { collection, waiting, confirm } = await opened();
  collection.valChange('payWeight', '9');
  collection.valWeightCheck();
  waiting[0]!.resolve({ money: '40' });
  await pass(80);
  await collection.submitPress('cash');
  expect([collection.state.totalMoney, confirm.mock.calls.length]).toEqual(['42.20', 0]);
});

// Each press asks anew, since a failed request settles nothing. Typing a freight settles it for
// the weight 9, and no third request is needed.
test('without its price a new weight is not collected, but with a freight typed since then', async () => {
  const { collection, waiting, confirm } = await opened();
  collection.valChange('payWeight', '9');
  for (const place of [0, 1]) {
    const press = collection.submitPress('cash');
    waiting[place]!.reject(new Error('lost'));
    await press;
  }
  expect([confirm.mock.calls.length, collection.state.paySelectViewShow]).toEqual([0, true]);
  collection.valChange('totalMoney', '40');
  await collection.submitPress('cash');
  expect(confirm.mock.calls).toMatchObject([[{ weight: '9', money: '40' }]]);
});

// The price answered here is 10.10, which with the coupon equals the total at opening. It would
// change nothing by itself, so the interruption alone has to stop the press.
test.each<[string, (collection: FreightCollection) => unknown]>([
  ['another amount is typed', collection => collection.valChange('totalMoney', '4')],
  ['another weight is typed', collection => collection.valChange('payWeight', '10')],
  ['the sheet is opened anew', collection => (collection.closeSheet(), collection.open(listed))],
])('a press that waits for a price confirms nothing once %s', async (_, interrupt) => {
  const { collection, waiting, confirm } = await opened();
  collection.valChange('payWeight', '9');
  const press = collection.submitPress('cash');
  await interrupt(collection);
  waiting[0]!.resolve({ money: '10.10' });
  await press;
  expect(confirm).not.toHaveBeenCalled();
});

// A freight the order already has counts as the price of its weight. With a total of 0 there is
// none yet, so leaving the field asks for one.
test.each([
  [{}, 0],
  [{ money: 0, couponMoney: 0 }, 1],
])('a weight that is left as it was, in an order with %j, asks for %i prices', async (changes, prices) => {
  const { collection, waiting } = await opened('list', changes);
  collection.valWeightCheck();
  expect(waiting).toHaveLength(prices);
});

test('the sheet shows the order as the server has it now; one that was settled elsewhere opens none', async () => {
  const { collection, show, held } = await opened('list', { weight: 5, money: 22, couponMoney: 0 });
  expect(collection.state).toMatchObject({ payWeight: '5', totalMoney: '22.00' });
  expect(show).toHaveBeenCalledWith(held);
  const paid = await opened('list', { paymentState: 2 });
  expect(paid.collection.state.paySelectViewShow).toBe(false);
  expect(centre).toHaveBeenCalledWith('订单已付款');
});

// Uses the detail page, the one that keeps typed amounts. The 15 returns while the server's
// amounts are the same; once the weight there is 2, the order's own 12.30 replaces it.
test.each([
  ['lost', async () => Promise.reject(new Error('lost'))],
  ['refused', async () => ({ e: '500', m: '订单已付款' })],
])(
  'after a %s confirmation the order is read anew, and what was typed stands until that has changed',
  async (_, fail) => {
    const { collection, confirm, reload, held } = await opened('detail');
    confirm.mockImplementation(fail as never);
    collection.valChange('totalMoney', '15');
    await collection.submitPress('cash');
    expect(reload).toHaveBeenCalledTimes(1);
    await collection.open(listed);
    expect(collection.state.totalMoney).toBe('15');
    held.weight = 2;
    await collection.open(listed);
    expect(collection.state).toMatchObject({ payWeight: '2', totalMoney: '12.30' });
  },
);
