import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { FilterButton, shortRange } from '@/common/components/pickers/FilterButton';
import { isFiltered, Tab, type ParcelTabState } from './ParcelTab';

interface ParcelFilterBarProps {
  state: ParcelTabState;
  count: number;
  openDates: () => void;
  openShelves: () => void;
  openCompanies: () => void;
  openFilter: () => void;
  openSeveral: () => void;
}

export const filterBarHeight = (tab: number) => (tab === Tab.waiting ? 71 : 37);

/** What narrows the list, and how many parcels that leaves. */
export function ParcelFilterBar({
  state,
  count,
  openDates,
  openShelves,
  openCompanies,
  openFilter,
  openSeveral,
}: ParcelFilterBarProps) {
  const { topMenuFilterIndex: tab, startDate_, endDate_, frameCode, selectCompany } = state;
  const total = (
    <Text style={styles.total}>
      共<Text style={styles.count}>{count}</Text>件
    </Text>
  );
  return (
    <View style={styles.bar}>
      <View style={styles.line}>
        <FilterButton title={shortRange({ startDate: startDate_, endDate: endDate_ })} onPress={openDates} />
        {tab === Tab.waiting && (
          <>
            <FilterButton title={frameCode || '货架'} isOn={frameCode !== ''} onPress={openShelves} />
            <FilterButton
              title={selectCompany?.companyName ?? '快递公司'}
              isOn={selectCompany !== undefined}
              isFlexible
              onPress={openCompanies}
            />
          </>
        )}
        {(tab === Tab.waiting || tab === Tab.problem) && (
          <FilterButton title="筛选" icon="filter" isOn={isFiltered(state)} onPress={openFilter} />
        )}
        {tab !== Tab.waiting && total}
      </View>
      {tab === Tab.waiting && (
        <View style={styles.secondLine}>
          <TouchableOpacity style={styles.several} hitSlop={slop} onPress={openSeveral} accessibilityRole="button">
            <Text style={styles.severalTitle}>多包裹用户</Text>
          </TouchableOpacity>
          {total}
        </View>
      )}
    </View>
  );
}

const slop = { top: 4, bottom: 4, left: 8, right: 8 };

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: 10,
    backgroundColor: 'white',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '#d9d9d9',
  },
  line: { height: 37, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  secondLine: { height: 34, flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
  several: {
    height: 26,
    paddingHorizontal: 15,
    borderRadius: 13,
    justifyContent: 'center',
    backgroundColor: ThemeColors.inputBgColor,
  },
  severalTitle: { fontSize: 13, lineHeight: 18, color: ThemeColors.titleColor },
  total: { fontSize: 13, lineHeight: 26, color: ThemeColors.contentColor },
  count: { fontWeight: '700', color: ThemeColors.titleColor, fontVariant: ['tabular-nums'] },
});
