/*
 * The filter bar over an order list: a date range, a text field and a scan button. The range lives
 * in the `days` store, to which the bar subscribes, while the search text belongs to the parent
 * and comes back through `onType`. A new range or a scanned code is handed over first and followed
 * at once by `onSearch`; typing alone searches nothing until the keyboard's submit key.
 */
import { useSyncExternalStore } from 'react';
import dayjs from 'dayjs';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useScanText } from '@/app/device/useScanText';
import { getNowFormatDate } from '@/app/format/dates';
import { IconButton } from '@/common/components/inputs/IconButton';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { Icon } from '@/common/components/media/Icon';
import type { DateRange, Days } from '@/common/components/pickers/Days';
import { useSelectDates } from '@/common/components/pickers/useDateRange';
import { numberSearchProps } from '@/common/components/inputs/numberInput';
import { look } from './look';

/**
 * Counts back seven days from today, so on the 10th the range starts on the 3rd.
 */
export const lastWeek = (): DateRange => ({
  startDate: dayjs().subtract(7, 'day').format('YYYY-MM-DD'),
  endDate: getNowFormatDate(),
});

interface Props {
  days: Days;
  searchName: string;
  onType: (searchName: string) => void;
  onSearch: () => void;
}

/**
 * The dates are cut with `slice(5)` to fit the bar, which relies on a four-digit year in front:
 * 'YYYY-03-09' shows as '03-09'. `onChangeText` and `onSubmitEditing` stand after the spread of
 * `numberSearchProps()`, so that the spread can't replace them.
 */
export function OrderSearchBar({ days, searchName, onType, onSearch }: Props) {
  const { range } = useSyncExternalStore(days.subscribe, days.getState);
  const selectDates = useSelectDates({ acrossMonths: true });
  const scan = useScanText('SendExpressOrderListPage', scanned => {
    onType(scanned);
    onSearch();
  });
  return (
    <View style={styles.bar}>
      <TouchableOpacity
        style={styles.days}
        onPress={() =>
          selectDates(range, chosen => {
            // The store must hold the new range before `onSearch` runs, or a search reading the
            // store would use the old days.
            days.choose(chosen);
            onSearch();
          })
        }
        accessibilityRole="button"
      >
        <View>
          <Text style={look.small}>起 {range.startDate.slice(5)}</Text>
          <Text style={look.small}>止 {range.endDate.slice(5)}</Text>
        </View>
        <Icon name="triangle-down" size={18} color={ThemeColors.contentColor} />
      </TouchableOpacity>
      <View style={styles.field}>
        <Icon name="search" size={18} color={ThemeColors.fontGray} />
        <ClearableInput
          style={styles.input}
          inputProps={{
            value: searchName,
            placeholder: '运单号、姓名、手机号',
            ...numberSearchProps(),
            onChangeText: onType,
            onSubmitEditing: onSearch,
          }}
        />
      </View>
      <IconButton name="scan" label="扫码" onPress={scan} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    height: 52,
    paddingLeft: 10,
    paddingRight: 5,
    backgroundColor: 'white',
  },
  days: { flexDirection: 'row', alignItems: 'center', height: 44 },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingLeft: 10,
    borderRadius: 18,
    backgroundColor: ThemeColors.inputBgColor,
  },
  input: { flex: 1, height: 36 },
});
