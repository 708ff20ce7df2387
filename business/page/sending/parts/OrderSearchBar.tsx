import dayjs from 'dayjs';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useScanText } from '@/app/device/useScanText';
import { getNowFormatDate } from '@/app/format/dates';
import { IconButton } from '@/common/components/inputs/IconButton';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { Icon } from '@/common/components/media/Icon';
import { useSelectDates, type DateRange } from '@/common/components/pickers/useDateRange';
import { numberSearchProps } from '@/common/components/inputs/numberInput';
import { look } from './look';

export interface OrderSearch extends DateRange {
  searchName: string;
  /** Otherwise each search goes up to its own day. */
  hasChosenDays?: boolean;
}

const lastWeek = (): DateRange => ({
  startDate: dayjs().subtract(7, 'day').format('YYYY-MM-DD'),
  endDate: getNowFormatDate(),
});

export const firstSearch = (): OrderSearch => ({ ...lastWeek(), searchName: '' });

export const currentDays = ({ hasChosenDays, startDate, endDate }: OrderSearch) =>
  hasChosenDays ? { startDate, endDate } : lastWeek();

interface Props {
  search: OrderSearch;
  onType: (searchName: string) => void;
  /** With what has changed, if anything. */
  onSearch: (changed: Partial<OrderSearch>) => void;
}

export function OrderSearchBar({ search: { startDate, endDate, searchName }, onType, onSearch }: Props) {
  const selectDates = useSelectDates({ acrossMonths: true });
  const scan = useScanText('SendExpressOrderListPage', scanned => onSearch({ searchName: scanned }));
  return (
    <View style={styles.bar}>
      <TouchableOpacity
        style={styles.days}
        onPress={() =>
          selectDates({ startDate, endDate }, chosen =>
            onSearch({ startDate: chosen.startDate, endDate: chosen.endDate, hasChosenDays: true }),
          )
        }
        accessibilityRole="button"
      >
        <View>
          <Text style={look.small}>起 {startDate.slice(5)}</Text>
          <Text style={look.small}>止 {endDate.slice(5)}</Text>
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
            onSubmitEditing: () => onSearch({}),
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
