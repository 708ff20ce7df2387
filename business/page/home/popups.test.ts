/*
 * Runs the pop-up choice through several days in one go. The calls share one stored list for user
 * 7, which each call overwrites, so their order matters: a step's result depends on what the step
 * before it left behind.
 */
import { choosePopups } from './popups';

const day = (date: string) =>
  jest.useFakeTimers({ now: new Date(`${date}T09:00:00`), doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
afterAll(() => jest.useRealTimers());

test('a pop-up has its showing once or once a day, the recharge reminder too', async () => {
  const once = { id: 1, type: 2, isDisplay: 1 };
  const daily = { id: 2, type: 1, isDisplay: 2 };
  const shown = async (offered: object[] | undefined, userInfo: object = { rechargePop: '' }) =>
    (await choosePopups({ userId: 7, ...userInfo }, offered as never)).map(({ id }) => id);

  day('2026-12-26');
  expect(await shown([once, daily])).toEqual([1, 2]);
  expect(await shown([once, daily])).toEqual([]);
  day('2026-12-27');
  expect(await shown([once, daily])).toEqual([2]);
  expect(await shown([])).toEqual([]);
  expect(await shown([once])).toEqual([1]); // it had dropped out in between

  // Without rechargePop the balance decides: 301 is above the limit, '300' is read as a number and
  // reaches it, and 0 stays silent because the reminder had today's showing.
  expect(await shown(undefined, { consumeMoney: 301 })).toEqual([]);
  expect(await shown(undefined, { consumeMoney: '300' })).toEqual([7]);
  expect(await shown(undefined, { consumeMoney: 0 })).toEqual([]);
  day('2026-12-28');
  expect(await shown([], { rechargePop: 0, consumeMoney: 0 })).toEqual([]);
  expect(await shown([], { rechargePop: 1, consumeMoney: 900 })).toEqual([7]);
});
