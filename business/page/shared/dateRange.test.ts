/*
 * Pins down the range rules with the clock fixed at 3 December 2026, so that "today" and "this
 * month" have known values. It covers opening with params, pressing days one after another, and
 * the checks made on confirming.
 */
import { firstChoice, isWithinMonth, lastDays, pressDay, rangeToReturn } from './dateRange';

// Months count from 0 in `Date`, so 11 is December. `void` keeps the hook from returning the jest
// object.
beforeAll(() => void jest.useFakeTimers({ now: new Date(2026, 11, 3, 9) }));
afterAll(() => void jest.useRealTimers());

const month = { startDate: '2026-12-01', endDate: '2026-12-03' };

// The first and third cases give the same dates but differ in 2 December: it is marked only when a
// start was passed in.
test.each([
  [
    'no dates: the current month, only its ends marked',
    {},
    { ...month, marks: { '2026-12-01': 'end', '2026-12-03': 'end' } },
  ],
  [
    'an empty end counts as none',
    { startDate: '20261115', endDate: '' },
    { ...month, marks: { '2026-12-01': 'end', '2026-12-03': 'end' } },
  ],
  [
    'only a start: to today',
    { startDate: '20261201' },
    { ...month, marks: { '2026-12-01': 'end', '2026-12-02': 'between', '2026-12-03': 'end' } },
  ],
  [
    'a start after its end stays',
    { startDate: '2026-12-09', endDate: '2026-12-02' },
    { startDate: '2026-12-09', endDate: '2026-12-02', marks: { '2026-12-09': 'end', '2026-12-02': 'end' } },
  ],
])('opened with %s', (_, params, choice) => expect(firstChoice(params)).toEqual(choice));

test('days are pressed in either order, the third press begins anew', () => {
  // `month` already has an end, so this press starts over. The next two presses both continue from
  // `first`: an earlier day swaps the ends, and the same day gives a range of one day.
  const first = pressDay(month, '2026-11-12');
  expect(first).toEqual({ startDate: '2026-11-12', endDate: '', marks: { '2026-11-12': 'end' } });
  expect(pressDay(first, '2026-11-10')).toMatchObject({
    startDate: '2026-11-10',
    endDate: '2026-11-12',
    marks: { '2026-11-11': 'between' },
  });
  expect(pressDay(first, '2026-11-12')).toMatchObject({
    startDate: '2026-11-12',
    endDate: '2026-11-12',
    marks: { '2026-11-12': 'end' },
  });
});

test('a range must lie in one month; a half one becomes the current month', () => {
  // 3 December less 7 days is 26 November, which crosses a month. Less 2 days is 1 December, which
  // doesn't.
  expect(lastDays(7)).toMatchObject({ startDate: '2026-11-26', endDate: '2026-12-03' });
  expect([lastDays(7), lastDays(2), { startDate: '2026-12-01', endDate: '' }].map(isWithinMonth)).toEqual([
    false,
    true,
    false,
  ]);
  expect(rangeToReturn({ startDate: '2026-11-12', endDate: '' })).toEqual(month);
});
