import dayjs, { type ConfigType } from 'dayjs';

/** What wheels offer for dates and times of day, and how their texts are read. A month is any date in it, or "2026-12". */
const texts = (unit: string, { length, from = 1, step = 1 }: { length: number; from?: number; step?: number }) =>
  Array.from({ length }, (_, index) => `${from + index * step}${unit}`);

export const getMonthDays = (month?: ConfigType) => dayjs(month).daysInMonth();

/** The days of a month as "2026-12-01" and on. */
export function getYearMonthDays(month?: ConfigType) {
  const first = dayjs(month).startOf('month');
  return Array.from({ length: getMonthDays(month) }, (_, index) => first.add(index, 'day').format('YYYY-MM-DD'));
}

export const getDays = (month?: ConfigType) => texts('日', { length: getMonthDays(month) });
export const getHours = () => texts('点', { length: 24, from: 0 });
export const getMinutes = (step = 10) => texts('分', { length: Math.ceil(60 / step), from: 0, step });

/** Wheels side by side for a time of day. */
export const hoursTimes = () => [getHours(), getMinutes()];

/** The same with the next days before them. */
export const dateTimes = (days = 7) => [
  Array.from({ length: days }, (_, index) => dayjs().add(index, 'day').format('MM月DD日')),
  ...hoursTimes(),
];

const thisYear = () => dayjs().year();
const months = texts('月', { length: 12 });

/** Linked wheels: the months of a year, each with its days. */
export const monthDayData = (year = thisYear()) =>
  months.map((name, month) => ({ [name]: getDays(new Date(year, month)) }));

const yearsWith = <Wheel>(wheelOf: (year: number) => Wheel, first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => ({ [`${first + index}年`]: wheelOf(first + index) }));

/** Linked wheels: years, each with its months, and with their days. */
export const getAllYearMonth = (first = thisYear(), last = thisYear()) => yearsWith(() => months, first, last);
export const getAllYearMonthDay = (first = thisYear(), last = thisYear()) => yearsWith(monthDayData, first, last);

const numbersIn = (chosen: readonly string[]) =>
  (chosen.join(' ').match(/\d+/g) ?? []).map(number => number.padStart(2, '0'));

/** ["2026年", "1月", "5日"] is "2026-01-05". */
export const mapingDates = (chosen: readonly string[]) => numbersIn(chosen).join('-');

/** ["8点", "0分"] is "08:00". */
export const mapingTimes = (chosen: readonly string[]) => numbersIn(chosen).join(':');

/** "08:00" is ["8点", "0分"]: where the wheels stand for a time. */
export function hoursMinDisplayCN(time: string) {
  const [hour, minute] = time.split(':').map(Number);
  return [`${hour || 0}点`, `${minute || 0}分`];
}
