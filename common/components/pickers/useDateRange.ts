import { useEffect, useRef, useState } from 'react';
import dayjs from 'dayjs';
import { useNavigation } from '@/app/navigation/hooks';

/** Days, as "YYYY-MM-DD" unless their holder says otherwise; empty while not chosen. */
export interface DateRange {
  startDate: string;
  endDate: string;
}

interface CalendarOptions {
  /** Otherwise the calendar refuses a range that leaves its month. */
  acrossMonths?: boolean;
  /** Months that the calendar offers before and after the current one. */
  pastScrollRange?: number;
  futureScrollRange?: number;
}

interface DateRangeOptions extends CalendarOptions {
  /** How the page holds its days. */
  format?: 'YYYY-MM-DD' | 'YYYYMMDD';
  /** Returning false keeps the old range; it tells the user why. */
  accept?: (range: DateRange) => boolean;
  onChange?: (range: DateRange) => void;
}

/** Opens the calendar on a range that somebody else holds. */
export function useSelectDates({ acrossMonths, ...months }: CalendarOptions = {}) {
  const { pushTo } = useNavigation();
  return (range: DateRange, callbackSelectPress: (range: DateRange) => void) =>
    void pushTo({
      page: 'SelectDatePage',
      params: { ...range, ...months, ...(acrossMonths && { originPage: 'ParcelView' }), callbackSelectPress },
    });
}

/** The range of days by which a page filters, and the way to the calendar. */
export function useDateRange(
  initial: DateRange | (() => DateRange),
  { format = 'YYYY-MM-DD', accept, onChange, ...calendar }: DateRangeOptions = {},
) {
  const [range, setRange] = useState(initial);
  const selectDates = useSelectDates(calendar);

  const take = ({ startDate, endDate }: DateRange) => {
    const chosen = { startDate: dayjs(startDate).format(format), endDate: dayjs(endDate).format(format) };
    if (accept?.(chosen) === false) return;
    setRange(chosen);
    onChange?.(chosen);
  };
  // The calendar keeps the callback that it was opened with, while the page goes on rendering.
  const latestTake = useRef(take);
  useEffect(() => {
    latestTake.current = take;
  });

  return { range, setRange, openCalendar: () => selectDates(range, chosen => latestTake.current(chosen)) };
}
