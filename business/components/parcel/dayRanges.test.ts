/*
 * Checks the date ranges against a fixed clock, above all where months differ in length.
 */
import { monthWindow, sinceMonthStart } from './dayRanges';

// Months count from 0 here, so 2 is March: today is 31 March 2028, at noon.
beforeAll(() => jest.useFakeTimers({ now: new Date(2028, 2, 31, 12) }));

// The current month, a leap-year February and a month of 30 days.
test.each([
  ['2028', '03', '20280331'],
  ['2028', '02', '20280229'],
  ['2027', '11', '20271130'],
])('the window of %s-%s ends on %s', (selectYear, selectMonth, endDate) => {
  expect(monthWindow({ selectYear, selectMonth })).toEqual({ startDate: `${selectYear}${selectMonth}01`, endDate });
});

test('a longer month reaches back to the first of a shorter one, and the current month ends today', () => {
  expect(sinceMonthStart(1)).toEqual({ startDate: '20280201', endDate: '20280331' });
  // Early in March the window must stop at the 5th, not the 31st.
  jest.setSystemTime(new Date(2028, 2, 5));
  expect(monthWindow({ selectYear: '2028', selectMonth: '03' }).endDate).toBe('20280305');
});
