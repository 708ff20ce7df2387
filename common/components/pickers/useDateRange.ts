import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import dayjs from 'dayjs';
import { useNavigation } from '@/app/navigation/hooks';
import { Days, type DateRange } from './Days';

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
  usual: () => DateRange,
  { format = 'YYYY-MM-DD', accept, onChange, ...calendar }: DateRangeOptions = {},
) {
  const [days] = useState(() => new Days(usual));
  const { range, choices } = useSyncExternalStore(days.subscribe, days.getState);
  const selectDates = useSelectDates(calendar);

  const take = ({ startDate, endDate }: DateRange) => {
    const chosen = { startDate: dayjs(startDate).format(format), endDate: dayjs(endDate).format(format) };
    if (accept?.(chosen) === false) return;
    days.choose(chosen);
    onChange?.(chosen);
  };
  // The calendar keeps the callback that it was opened with, while the page goes on rendering.
  const latestTake = useRef(take);
  useEffect(() => {
    latestTake.current = take;
  });

  return {
    range,
    /** Counts the choices. The same days may be chosen again, as after a failure. */
    choices,
    current: days.current,
    openCalendar: () => selectDates(range, chosen => latestTake.current(chosen)),
  };
}
