/*
 * Tests the date texts and the picker wheels against a frozen clock. Expected values hang on that
 * moment, so moving it means working out most of them anew.
 */
import {
  checkIsSameMonth,
  dateFormatFunc,
  formatDateToDayAndTime,
  getDateSub,
  getRawValue,
  getYearMonths,
} from './dates';
import {
  dateTimes,
  getAllYearMonth,
  getAllYearMonthDay,
  getMinutes,
  getYearMonthDays,
  hoursMinDisplayCN,
  hoursTimes,
  mapingDates,
  mapingTimes,
} from './dateWheels';

// The 31st is chosen on purpose: a month back from it may not have that day, and tomorrow is in
// another month.
beforeEach(() => jest.useFakeTimers({ now: new Date(2027, 0, 31, 12) }));
afterEach(() => jest.useRealTimers());

// Each month is counted from today and not from the one before; November has no 31st, yet it still
// appears. A negative count works like a positive one.
test('months step back over the turn of the year and never skip a short month', () => {
  expect(getYearMonths({ month: -3, format: 'YYYY年MM月' })).toEqual([
    { key: '2027-01', year: '2027', month: '01', name: '2027年01月' },
    { key: '2026-12', year: '2026', month: '12', name: '2026年12月' },
    { key: '2026-11', year: '2026', month: '11', name: '2026年11月' },
  ]);
  expect(getYearMonths({ month: 0 })).toEqual([]);
  expect(getDateSub({ num: -1, type: 'month', format: 'YYYYMM' })).toBe('202612');
  expect(getDateSub({ num: 0 })).toBe('01月31日');
  expect([checkIsSameMonth('2027-01-01', '2027-01-31'), checkIsSameMonth('2027-01-31', '2026-01-31')]).toEqual([
    true,
    false,
  ]);
});

/**
 * Takes months from 1 and builds local time, so the rows hold in whatever time zone the tests run.
 */
const seconds = (...[year, month, ...rest]: [number, number, number, number]) =>
  new Date(year, month - 1, ...rest).getTime() / 1000;

test.each([
  [seconds(2027, 1, 31, 0), '2027-01-31 00:00:00', '今天 00:00'],
  [String(seconds(2027, 1, 30, 23)), '2027-01-30 23:00:00', '昨天 23:00'],
  [seconds(2027, 1, 29, 9), '2027-01-29 09:00:00', '01-29 09:00'],
  [seconds(2026, 12, 31, 9), '2026-12-31 09:00:00', '2026-12-31 09:00'],
  ['0', '', ''],
  [undefined, '', ''],
])('the server time %s reads %s or %s', (time, whole, near) => {
  // For "0" and undefined both the day and the time come out empty, and trimming removes the space
  // left between them.
  expect([dateFormatFunc(time), formatDateToDayAndTime(time)]).toEqual([whole, near]);
});

test('wheels offer every day and hour, and what is chosen reads as a date or a time', () => {
  expect(getYearMonthDays('2028-02').slice(27)).toEqual(['2028-02-28', '2028-02-29']);
  expect(getAllYearMonth(2027, 2028).map(year => Object.keys(year)[0])).toEqual(['2027年', '2028年']);
  // Index 1 is February, and the year defaults to the frozen 2027, which isn't a leap year: 28
  // days.
  expect(getAllYearMonthDay()[0]!['2027年']![1]!['2月']).toHaveLength(28);
  expect(dateTimes(2)[0]).toEqual(['01月31日', '02月01日']);
  const [hours, minutes] = hoursTimes();
  expect([hours?.[0], hours?.at(-1), minutes, getMinutes(30)]).toEqual([
    '0点',
    '23点',
    ['0分', '10分', '20分', '30分', '40分', '50分'],
    ['0分', '30分'],
  ]);

  expect(mapingDates(['2027年', '1月', '5日'])).toBe('2027-01-05');
  expect(mapingTimes(['8点', '0分'])).toBe('08:00');
  // The digits are picked out of the texts, so values with their units removed read the same as
  // those with them.
  expect(mapingTimes(getRawValue(['8点', '30分']))).toBe('08:30');
  expect(hoursMinDisplayCN('08:00')).toEqual(['8点', '0分']);
  expect(getRawValue(['08点', '30分', '浙江省'])).toEqual(['08', '30', '浙江省']);
});
