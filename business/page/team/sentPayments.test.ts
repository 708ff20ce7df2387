/*
 * Checks that a payment is noticed when the page asking doesn't show it yet, and that other
 * outcomes aren't taken for one. The cases play the server through two values: the end that the
 * page shows and the end that is stored.
 */
import { hasPaidUnseen, rememberPayment } from './sentPayments';

/**
 * They lie 31 days apart, well beyond the one day by which `isExtended` needs an end to have
 * moved.
 */
const [before, after] = [1_800_000_000, 1_802_678_400]; // a month
/**
 * After such a failure the record has to stay, because the request may have been carried out all
 * the same.
 */
const lost = () => Promise.reject(new Error('网络连接异常', { cause: 'no reply' }));

test.each<[string, () => Promise<unknown>, number, number, boolean]>([
  ['whose reply came after its page was left', async () => {}, before, after, true],
  ['whose reply was lost', lost, before, after, true],
  ['that never reached the server', lost, before, before, false],
  ['that was refused', () => Promise.reject(new Error('支付密码错误')), before, before, false],
  ['that the page shows already', async () => {}, after, after, false],
])('a payment %s', async (_, pay, shown, stored, isPaid) => {
  // The case's name serves as id: the map of sent payments outlives a test, and a shared id would
  // let cases meet each other's records.
  const member = { userId: 1001, subUserId: _ };
  rememberPayment(member, before, pay());
  expect(await hasPaidUnseen(member, shown, async () => stored)).toBe(isPaid);
  // The same member under another user finds nothing, as the key joins both ids.
  expect(await hasPaidUnseen({ ...member, userId: 1002 }, shown, async () => stored)).toBe(false);
});

test('the next press waits for a payment that still runs', async () => {
  const member = { userId: 1001, subUserId: 'running' };
  let [expiry, arrive] = [before, () => {}];
  rememberPayment(
    member,
    before,
    new Promise<void>(resolve => {
      arrive = () => {
        expiry = after;
        resolve();
      };
    }),
  );
  // Asked before the payment has ended. Reading `expiry` right away would still give the old end
  // and answer false, so a true answer proves the wait.
  const answer = hasPaidUnseen(member, before, async () => expiry);
  await Promise.resolve();
  arrive();
  expect(await answer).toBe(true);
});
