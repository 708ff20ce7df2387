/*
 * Checks what `OrderPlacing` does on the press that follows an unanswered one: take the order from
 * the list, correct it, or send it anew. `service` plays the server over an array of rows that the
 * test holds, and its `press` and `leave` act for the form. A press can lose its request or its
 * reply, so the array shows what the server took while the press itself yields 'failed'.
 */
import { setServerClock } from '@/app/request/serverClock';
import type { SendOrderForm, SendOrderRow } from '@/business/domain/types/sendOperations';
import type { SendService } from '../useSendService';
import { OrderPlacing } from './OrderPlacing';

const request = { expressId: 1, weight: 1, money: '10.00', receivePhone: '13911110002' } as SendOrderForm;
let lastId = 400;
const now = () => Math.floor(Date.now() / 1000);

// The faked clock stands half a second after the header's time, so `now()` floors to the very
// second the header names. Rows placed during a test all carry that second.
beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2026-12-26T12:00:00.500Z') });
  setServerClock(new Headers({ date: 'Sat, 26 Dec 2026 12:00:00 GMT' }), Date.now());
});
afterEach(() => jest.useRealTimers());

/** The list shows the newest order first, and searches by phone. */
function service(orders: SendOrderRow[]) {
  let lost: 'request' | 'reply' | undefined;
  const asked: string[] = [];
  const answers: Record<string, (fields: Record<string, string>) => unknown> = {
    // `unshift` returns the new length, which is never 0 here, so `&&` yields the id just given.
    // `lastId` runs on from test to test; only the first one can count on 401.
    simpleSend: fields => ({ sendId: orders.unshift({ ...fields, id: ++lastId, time: now() }) && lastId }),
    // Changes the row in place and keeps `sendId` out of it, so a correction shows up in the
    // test's own array.
    modifySend: ({ sendId, ...fields }) =>
      Object.assign(
        orders.find(({ id }) => id === Number(sendId))!,
        fields,
      ),
    querySendPageList({ searchName = '', pageIndex }) {
      const found = orders.filter(({ receivePhone = '' }) => receivePhone.includes(searchName));
      return { records: found.slice(10 * (Number(pageIndex) - 1), 10 * Number(pageIndex)) };
    },
  };
  const send = async (actionName: string, fields: never) => {
    const name = actionName.replace('appSend/', '');
    asked.push(name);
    // Reading the list never fails. A lost 'request' leaves the rows untouched, whereas a lost
    // 'reply' changes them first and throws afterwards.
    const loses = name === 'querySendPageList' ? undefined : lost;
    const reply = loses === 'request' ? undefined : answers[name]!(fields);
    if (loses) throw new Error('lost', { cause: 'no connection' });
    return reply;
  };
  let isLeft = false;
  const placing = new OrderPlacing(send as SendService, () => isLeft);
  return {
    asked,
    leave: () => (isLeft = true),
    press(changes: Partial<SendOrderForm> = {}, what?: typeof lost) {
      // Set anew by each press, so one without `what` goes through even after a loss.
      lost = what;
      return placing.place({ ...request, ...changes }).catch(() => 'failed');
    },
  };
}

test('an order that is older than the press is not the lost one, and a long day is not read through for it', async () => {
  // The newest row is three seconds older than the press, and all 400 match the phone, which makes
  // forty pages. The second press reads two of them before it sends the order.
  const orders = Array.from({ length: 400 }, (_, place) => ({ ...request, id: 400 - place, time: now() - 3 - place }));
  const { press, asked } = service(orders as SendOrderRow[]);
  expect([await press({}, 'request'), await press()]).toEqual(['failed', 401]);
  expect(asked).toEqual(['simpleSend', 'querySendPageList', 'querySendPageList', 'simpleSend']);
});

test.each([{ money: '25.00' }, { expressId: 2, weight: 3 }])(
  'an order whose correction to %j got no answer is corrected again',
  async changes => {
    const orders: SendOrderRow[] = [];
    const { press } = service(orders);
    for (const sent of [{}, changes]) expect(await press(sent, 'reply')).toBe('failed');
    expect(orders).toMatchObject([changes]);
    // By now both requests are unanswered and the one row holds the second. With the changed
    // courier and weight it is found only by the second parcel, then set back to the first
    // request.
    expect([await press(), orders]).toMatchObject([lastId, [request]]);
  },
);

test("a customer's own order of the same parcel is neither the lost one nor changed", async () => {
  const orders: SendOrderRow[] = [];
  const { press } = service(orders);
  await press({}, 'reply');
  orders.unshift({ ...request, id: 9, orderSource: 2, time: now() } as SendOrderRow);
  expect(await press({ money: '25.00' })).toBe(lastId);
  expect(orders).toMatchObject([{ money: '10.00' }, { money: '25.00' }]);
});

test('an order that waits while a lost one is looked for is not sent once its form was left', async () => {
  const orders: SendOrderRow[] = [];
  const { press, leave } = service(orders);
  await press({}, 'request');
  // Not awaited: `place` is still waiting for the list when `leave` runs. Sending would succeed
  // now, so the empty array proves that nothing was sent.
  const waiting = press();
  leave();
  expect([await waiting, orders]).toEqual([undefined, []]);
});
