/*
 * Lets the user pick a start and an end day on a calendar, or one of three quick ranges, and
 * passes the result to `callbackSelectPress`. The date rules live in `dateRange`: each press or
 * quick button produces a complete new `DateChoice`, and this page only stores it and draws its
 * marks. Confirming checks the month rule, calls back and then closes the page. Until then the
 * opener hears nothing of the choice.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { CalendarListView } from '@/common/components/pickers/CalendarListView';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { firstChoice, isWithinMonth, lastDays, pressDay, rangeToReturn, type DateChoice } from './dateRange';
import type { DateRange } from '@/common/components/pickers/Days';

interface SelectDateParams extends Partial<DateRange> {
  /** Months that the calendar offers before and after the current one. */
  pastScrollRange?: number;
  futureScrollRange?: number;
  /** "ParcelView" may choose a range across months. */
  originPage?: string;
  callbackSelectPress?: (range: DateRange) => void;
}

const quickRanges = [
  { title: '近三天', days: 3 },
  { title: '近七天', days: 7 },
  { title: '近一个月', days: 30 },
];

/** Chooses a range of days and hands it back to the page that opened it. */
export default function SelectDatePage({ navParams }: { navParams: SelectDateParams }) {
  const { pastScrollRange, futureScrollRange, originPage, callbackSelectPress } = navParams;
  const closePage = useClosePage();
  // The params seed the choice on the first render only, so later changes to them don't overwrite
  // what the user has pressed.
  const [choice, setChoice] = useState(() => firstChoice(navParams));
  // An index into `quickRanges`, with -1 for none highlighted.
  const [quickRange, setQuickRange] = useState(-1);
  // Both values change together. A pressed day leaves out the second argument, so the highlight
  // falls back to -1 and no button claims a range it didn't make.
  const choose = (next: DateChoice, chosenQuickRange = -1) => {
    setChoice(next);
    setQuickRange(chosenQuickRange);
  };
  const confirm = useSubmit(() => {
    // A half-made range fails this check too, so other openers get the toast until a second day is
    // pressed. "ParcelView" skips the check, and `rangeToReturn` then turns a half range into the
    // current month.
    if (originPage !== 'ParcelView' && !isWithinMonth(choice)) {
      Toast.showShortBottom('抱歉，当前不支持跨月查询~');
      return;
    }
    callbackSelectPress?.(rangeToReturn(choice));
    closePage();
    return 'done';
  });
  return (
    <Page title="选择时间" right={<NavRightButton title="确定" onPress={confirm} />} ground="white" hasBottomInset>
      <View style={styles.quick}>
        {quickRanges.map(({ title, days }, index) => {
          const color = index === quickRange ? ThemeColors.getThemeColor() : 'black';
          return (
            <TouchableOpacity
              key={title}
              style={[styles.button, { borderColor: color }]}
              onPress={() => choose(lastDays(days), index)}
              accessibilityRole="button"
            >
              <Text style={[styles.title, { color }]}>{title}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
      <CalendarListView
        markedDates={choice.marks}
        pastScrollRange={pastScrollRange}
        futureScrollRange={futureScrollRange}
        onDayPress={({ dateString }) => choose(pressDay(choice, dateString))}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  quick: { flexDirection: 'row', gap: 10, paddingHorizontal: 15, paddingVertical: 10 },
  button: { flex: 1, height: 36, borderWidth: 1, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 14, lineHeight: 20 },
});
