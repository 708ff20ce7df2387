import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import dayjs from 'dayjs';
import { isEqual } from 'es-toolkit/predicate';
import { useNavigation } from '@/app/navigation/hooks';
import { StateHolder } from '@/common/base/StateHolder';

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

/** Days that go with the calendar until somebody chooses others. They are told for the present day. */
export class Days extends StateHolder<{ range: DateRange; choices: number }> {
  constructor(private tell: () => DateRange) {
    super({ range: tell(), choices: 0 });
  }

  /** Fixed days, or others that go with the calendar. */
  choose = (days: DateRange | (() => DateRange)) => {
    this.tell = typeof days === 'function' ? days : () => days;
    this.set({ range: this.tell(), choices: this.state.choices + 1 });
  };

  /** For a request that begins now. A page left open overnight goes on with the new day. */
  current = () => {
    const range = this.tell();
    if (!isEqual(range, this.state.range)) this.set({ range });
    return range;
  };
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
