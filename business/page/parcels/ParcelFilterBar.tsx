import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { isFiltered, Tab, type ParcelTabState } from './ParcelTab';

interface FilterButtonProps {
  title: string;
  icon?: 'filter';
  /** Narrows the list now. */
  isOn?: boolean;
  /** Gives way when the line is tight. */
  isFlexible?: boolean;
  onPress: () => void;
}

function FilterButton({ title, icon, isOn = false, isFlexible = false, onPress }: FilterButtonProps) {
  return (
    <TouchableOpacity
      style={[styles.button, isFlexible && styles.flexible]}
      hitSlop={slop}
      onPress={onPress}
      accessibilityRole="button"
    >
      <Text numberOfLines={1} style={[styles.title, isOn && styles.on]}>
        {title}
      </Text>
      {icon === 'filter' ? (
        <Icon
          name="filter"
          size={18}
          color={isOn ? ThemeColors.getThemeColor() : ThemeColors.titleColor}
          style={styles.filter}
        />
      ) : (
        <Icon name="triangle-down" size={18} color={ThemeColors.titleColor} style={styles.triangle} />
      )}
    </TouchableOpacity>
  );
}

const shortDay = (day: string) => `${day.slice(4, 6)}/${day.slice(6)}`;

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
        <FilterButton title={`${shortDay(startDate_)}-${shortDay(endDate_)}`} onPress={openDates} />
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
  button: { height: 37, flexDirection: 'row', alignItems: 'center' },
  filter: { marginLeft: 4 },
  triangle: { marginLeft: -1, marginRight: -4 }, // the drawing has room around it
  flexible: { flexShrink: 1 },
  title: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor, fontVariant: ['tabular-nums'] },
  on: { fontWeight: '700' },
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
