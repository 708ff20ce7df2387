/*
 * Holds the pure rules for choosing a range of days, with days kept as YYYY-MM-DD text. In that
 * form plain string comparison follows date order, which `pressDay` and `isWithinMonth` rely on.
 * An `endDate` of '' means that only the first day has been pressed. Marks are rebuilt from the
 * range on each change, so the two can't drift apart.
 */
import dayjs from 'dayjs';
import { getNowFormatDate } from '@/app/format/dates';
import type { DayMarks } from '@/common/components/pickers/CalendarListView';
import type { DateRange } from '@/common/components/pickers/Days';

export interface DateChoice extends DateRange {
  marks: DayMarks;
}

const formatDay = (date: string | undefined) => (date ? dayjs(date).format('YYYY-MM-DD') : '');
const thisMonth = (): DateRange => ({
  startDate: dayjs().startOf('month').format('YYYY-MM-DD'),
  endDate: getNowFormatDate(),
});

/**
 * Spreading an empty `endDate` adds nothing, so a half range gets one mark. Equal ends share one
 * key.
 */
const markEnds = ({ startDate, endDate }: DateRange): DayMarks => ({
  [startDate]: 'end',
  ...(endDate && { [endDate]: 'end' }),
});

function markAll(range: DateRange): DateChoice {
  const marks: DayMarks = {};
  // Starts after the first day and stops before the last: 10 to 12 November marks only the 11th.
  // With the start on or after the end, the loop never runs.
  for (let day = dayjs(range.startDate).add(1, 'day'); day.isBefore(range.endDate); day = day.add(1, 'day'))
    marks[day.format('YYYY-MM-DD')] = 'between';
  return { ...range, marks: { ...marks, ...markEnds(range) } };
}

/** An absent end means today. Without both ends it is the current month, with only its ends marked. */
export function firstChoice({ startDate, endDate = getNowFormatDate() }: Partial<DateRange>): DateChoice {
  const range = { startDate: formatDay(startDate), endDate: formatDay(endDate) };
  // A default covers only undefined, so an `endDate` of '' arrives here empty and leads to the
  // current month.
  if (range.startDate && range.endDate) return markAll(range);
  return { ...thisMonth(), marks: markEnds(thisMonth()) };
}

/** The first day pressed begins a new range, the second ends it, in either order. */
export function pressDay({ startDate, endDate }: DateRange, day: string): DateChoice {
  if (endDate) return { startDate: day, endDate: '', marks: markEnds({ startDate: day, endDate: '' }) };
  return markAll(startDate < day ? { startDate, endDate: day } : { startDate: day, endDate: startDate });
}

/**
 * Both ends count: 7 on 3 December runs from 26 November to 3 December.
 */
export const lastDays = (days: number) =>
  markAll({ startDate: dayjs().subtract(days, 'day').format('YYYY-MM-DD'), endDate: getNowFormatDate() });

/**
 * The first seven characters are year and month, so December 2025 and December 2026 differ.
 */
export const isWithinMonth = ({ startDate, endDate }: DateRange) =>
  Boolean(startDate && endDate) && startDate.slice(0, 7) === endDate.slice(0, 7);

/** What the opener gets. */
export const rangeToReturn = ({ startDate, endDate }: DateRange): DateRange =>
  startDate && endDate ? { startDate, endDate } : thisMonth();
