import dayjs, { type Dayjs } from 'dayjs';

// The ranges that parcel lists begin with, as requests send them.

export const asSent = { format: 'YYYYMMDD' } as const;

const between = (first: Dayjs, last = dayjs()) => ({
  startDate: first.format(asSent.format),
  endDate: last.format(asSent.format),
});

/** Today included. */
export const recentDays = (count: number) => between(dayjs().subtract(count - 1, 'day'));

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
