/*
 * Draws the filters above the parcel list, which differ by tab. The waiting tab has shelf, company
 * and further filters and a second line; the problem tab has just the further filters beside the
 * days; other tabs show only days and total. The bar changes nothing itself: it reads the tab
 * state and calls the caller's functions to open the dialogs.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { FilterButton } from '@/common/components/pickers/FilterButton';
import type { DateRange } from '@/common/components/pickers/Days';
import { FilterLine, RangeButton, Total } from '@/business/components/parcel/FilterLine';
import { isFiltered, Tab, type ParcelTabState } from './ParcelTab';

interface ParcelFilterBarProps {
  state: ParcelTabState;
  range: DateRange;
  /**
   * Shown as the total on every tab, and taken as given.
   */
  count: number;
  openDates: () => void;
  openShelves: () => void;
  openCompanies: () => void;
  openFilter: () => void;
  openSeveral: () => void;
}

/**
 * The waiting tab needs 34 more, the height of `secondLine`: 37 + 34 = 71. Nothing measures the
 * bar here, so these numbers have to change together with the styles.
 */
export const filterBarHeight = (tab: number) => (tab === Tab.waiting ? 71 : 37);

/** What narrows the list, and how many parcels that leaves. */
export function ParcelFilterBar({
  state,
  range,
  count,
  openDates,
  openShelves,
  openCompanies,
  openFilter,
  openSeveral,
}: ParcelFilterBarProps) {
  const { topMenuFilterIndex: tab, frameCode, selectCompany } = state;
  // Made once and placed in one of two spots: at the end of the first line, or in the second line
  // on the waiting tab, where the first is taken up by filters.
  const total = <Total count={count} />;
  // The shelf and company buttons show the chosen name in place of their general title. The
  // further filters light up by `isFiltered`, which looks at the whole tab state.
  return (
    <View style={styles.bar}>
      <FilterLine>
        <RangeButton range={range} openCalendar={openDates} />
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
      </FilterLine>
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

/**
 * Extends the touch area beyond the button: 26 high with 4 above and 4 below makes 34, as much as
 * the second line.
 */
const slop = { top: 4, bottom: 4, left: 8, right: 8 };

const styles = StyleSheet.create({
  bar: {
    backgroundColor: 'white',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '#d9d9d9',
  },
  secondLine: {
    height: 34,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  several: {
    height: 26,
    paddingHorizontal: 15,
    borderRadius: 13,
    justifyContent: 'center',
    backgroundColor: ThemeColors.inputBgColor,
  },
  severalTitle: { fontSize: 13, lineHeight: 18, color: ThemeColors.titleColor },
});
