import dayjs, { type Dayjs } from 'dayjs';
import type { DateRange } from '@/common/components/pickers/Days';

// The ranges that parcel lists begin with, as requests send them.

export const asSent = { format: 'YYYYMMDD' } as const;

const between = (first: Dayjs, last = dayjs()) => ({
  startDate: first.format(asSent.format),
  endDate: last.format(asSent.format),
});

/** Today included. */
export const recentDays = (count: number) => between(dayjs().subtract(count - 1, 'day'));

/** The days of the page before, as "YYYYMMDD"; `dayCount` tells that they go back so far from today. */
export interface GivenDays extends Partial<DateRange> {
  dayCount?: number;
}

export function givenDays({ startDate, endDate, dayCount }: GivenDays) {
  if (dayCount) return recentDays(dayCount);
  return startDate && endDate ? { startDate, endDate } : undefined;
}

/** From the first of this month, or of one before it, until today. */
export const sinceMonthStart = (monthsAgo = 0) => between(dayjs().startOf('month').subtract(monthsAgo, 'month'));

/** "2026" and "03". */
export interface ChosenMonth {
  selectYear: string;
  selectMonth: string;
}

/** The current month ends today. */
export function monthWindow({ selectYear, selectMonth }: ChosenMonth) {
  const first = dayjs(`${selectYear}-${selectMonth}-01`);
  return first.isSame(dayjs(), 'month') ? between(first) : between(first, first.endOf('month'));
}

/** The days of a list that shows one month. */
export const daysOf = (month: ChosenMonth) => ({ current: () => monthWindow(month) });
