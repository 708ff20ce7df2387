/*
 * Shows one grid of days per month in a scrolling list that opens on the current month. All
 * heights are calculated from constants, so the offset of the current month is known without
 * measuring the months above it. `Month` arranges its days in weeks of seven, and each `Day` gets
 * its mark by looking up its date text. A press only reports that text; the marks change when the
 * owner passes new ones.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { chunk } from 'es-toolkit/array';
import { useRef, type ComponentRef } from 'react';
import { ScrollView, Text, TouchableOpacity, View } from 'react-native';
import { getYearMonthDays } from '@/app/format/dateWheels';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { HorizontalLine } from '../rows/lines';

/** An end of a range is a filled day; the days between the ends only change colour. */
export type DayMarks = Record<string, 'end' | 'between'>;

interface CalendarListViewProps {
  /** By day, "YYYY-MM-DD". */
  markedDates?: DayMarks;
  /** Months before and after the current one. */
  pastScrollRange?: number;
  futureScrollRange?: number;
  /**
   * Blank cells before the first and after the last day of a month don't call it.
   */
  onDayPress?: (day: { dateString: string }) => void;
}

/**
 * Indexed by dayjs's `month()`, which is 0 for January.
 */
export const monthNames = ['一月', '二月', '三月', '四月', '五月', '六月', '7月', '8月', '9月', '10月', '11月', '12月'];
/**
 * Must start with Sunday, because `day()` is 0 for Sunday and sets the column of a month's first
 * day.
 */
export const dayNames = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];

/**
 * This and `weekHeight` are used in the styles as well, so the calculated height of a month agrees
 * with the drawn one.
 */
const monthHeadHeight = 50;
const weekHeight = 50;
/**
 * Blank cells before the first day count too, so `month` must be the first of its month. With 31
 * days from a Saturday, (6 + 31) / 7 is rounded up to 6 weeks; with 28 days from a Sunday it is 4.
 */
const weeksOf = (month: Dayjs) => Math.ceil((month.day() + month.daysInMonth()) / 7);
const heightOf = (month: Dayjs) => monthHeadHeight + weeksOf(month) * weekHeight;

/** Months below each other, opened on the current one. */
export function CalendarListView({
  markedDates = {},
  pastScrollRange = 3,
  futureScrollRange = 0,
  onDayPress,
}: CalendarListViewProps) {
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const today = dayjs();
  // Goes to the first of the month before adding, which `weeksOf` and `Month` rely on. With the
  // default ranges the indexes 0 to 3 give offsets of -3 to 0, so the current month is last.
  const months = Array.from({ length: pastScrollRange + 1 + futureScrollRange }, (_, index) =>
    today.startOf('month').add(index - pastScrollRange, 'month'),
  );
  // Months of 5, 5 and 6 weeks add up to 300 + 300 + 350 = 950, the scroll offset of the month
  // after them.
  const heightAbove = months.slice(0, pastScrollRange).reduce((height, month) => height + heightOf(month), 0);

  // The jump waits for the layout of the scroll view and isn't animated, so the past months don't
  // run by. A later change of its size triggers it again.
  return (
    <View style={styles.calendar}>
      <View style={styles.week}>
        {dayNames.map(name => (
          <Text key={name} style={styles.dayName}>
            {name}
          </Text>
        ))}
        <HorizontalLine bottom={0} left={0} right={0} />
      </View>
      <ScrollView ref={list} onLayout={() => list.current?.scrollTo({ y: heightAbove, animated: false })}>
        {months.map(month => (
          <Month
            key={month.format('YYYY-MM')}
            month={month}
            today={today.format('YYYY-MM-DD')}
            marks={markedDates}
            onDayPress={onDayPress}
          />
        ))}
      </ScrollView>
    </View>
  );
}

function Month({
  month,
  today,
  marks,
  onDayPress,
}: { month: Dayjs; today: string; marks: DayMarks } & Pick<CalendarListViewProps, 'onDayPress'>) {
  // The first day is taken from index 0. In a month that starts on a Wednesday, place 3 reads
  // index 0 and places 0 to 2 read negative indexes, which are undefined and become blank cells,
  // as do places past the last day.
  const days = getYearMonthDays(month);
  // Row by row: seven sevenths of a phone's width may add up to more than all of it, and a wrapping row breaks after six.
  const weeks = chunk(
    Array.from({ length: weeksOf(month) * 7 }, (_, place) => days[place - month.day()]),
    7,
  );
  return (
    <View style={{ height: heightOf(month) }}>
      <Text style={styles.monthName}>{`${month.year()}年 ${monthNames[month.month()]}`}</Text>
      {weeks.map((week, row) => (
        <View key={row} style={styles.days}>
          {week.map((dateString, column) =>
            dateString ? (
              <Day
                key={column}
                dateString={dateString}
                mark={marks[dateString]}
                isToday={dateString === today}
                onPress={() => onDayPress?.({ dateString })}
              />
            ) : (
              <View key={column} style={styles.day} />
            ),
          )}
        </View>
      ))}
    </View>
  );
}

function Day({
  dateString,
  mark,
  isToday,
  onPress,
}: {
  /**
   * The last two characters give the number shown, and `Number` drops a leading zero: "2024-05-07"
   * shows 7.
   */
  dateString: string;
  mark?: 'end' | 'between';
  isToday: boolean;
  onPress: () => void;
}) {
  const theme = ThemeColors.getThemeColor();
  return (
    <TouchableOpacity
      testID={dateString}
      style={styles.day}
      onPress={onPress}
      accessibilityRole="button"
      aria-selected={mark !== undefined}
    >
      <View style={[styles.disc, mark === 'end' && { backgroundColor: theme }]}>
        <Text style={[styles.number, mark === 'between' && { color: theme }, mark === 'end' && styles.endNumber]}>
          {Number(dateString.slice(-2))}
        </Text>
      </View>
      {isToday && <Text style={[styles.today, { color: theme }]}>今天</Text>}
    </TouchableOpacity>
  );
}

/**
 * A day's disc of 34 and the 13 of the line under it come to 47, which fits in a week's height of
 * 50.
 */
const styles = PlatformStyleSheet.create({
  calendar: { flex: 1, backgroundColor: 'white' },
  week: { flexDirection: 'row', height: 34, alignItems: 'center' },
  dayName: { flex: 1, fontSize: 13, lineHeight: 18, textAlign: 'center', color: ThemeColors.contentColor },
  monthName: {
    height: monthHeadHeight,
    paddingHorizontal: 15,
    fontSize: 16,
    lineHeight: monthHeadHeight,
    fontWeight: '700',
    color: ThemeColors.titleColor,
  },
  days: { flexDirection: 'row' },
  day: { flex: 1, height: weekHeight, alignItems: 'center' },
  disc: { width: 34, height: 34, borderRadius: 17, alignItems: 'center', justifyContent: 'center' },
  number: {
    fontSize: 16,
    lineHeight: 22,
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
    includeFontPadding: false,
  },
  endNumber: { color: 'white', fontWeight: '700' },
  today: { fontSize: 10, lineHeight: 13, includeFontPadding: false },
});
