/*
 * Shows the number of records and a button that opens the filter panel. Choices are collected
 * locally while the panel is open and reach the page through onFilter only on confirm or cancel.
 * Closing the panel in another way keeps the choices but doesn't filter.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { FilterPanel } from '@/common/components/pickers/FilterPanel';
import { HorizontalLine } from '@/common/components/rows/lines';
import { getInterceptSortStatusList } from '@/business/components/parcel/listFilters';
import type { InterceptQuery } from '@/business/domain/types/intercept';

/**
 * Both fields may be undefined, which means no limit on that one.
 */
export type FilterParams = Pick<InterceptQuery, 'companyId' | 'interceptType'>;

interface InterceptFilterProps {
  totalCount: number;
  onOpen: () => void;
  onFilter: (params: FilterParams) => void;
}

/**
 * Used for the strip and again for the panel's offset, 44 + 40 = 84, so the panel starts right
 * under the strip.
 */
const height = 40;
/** Without the status bar, which the panel adds itself. */
const barHeight = 44;

/** The strip over the list, and the panel that opens under it. */
export function InterceptFilter({ totalCount, onOpen, onFilter }: InterceptFilterProps) {
  const brands = useAppSelector(({ express }) => express.selectCompanyList);
  const [isShowFilterView, setShown] = useState(false);
  // Maps a group's title to the chosen code, one per group. Tapping the chosen code again sets it
  // back to undefined.
  const [sortName, setSortName] = useState<Record<string, string | undefined>>({});
  const sortList = getInterceptSortStatusList({ companyList: brands });
  const open = () => {
    // Lets the page leave batch mode before the panel covers it.
    onOpen();
    setShown(true);
  };
  const close = () => setShown(false);
  const cancelOrConfirmPress = (choice: 'cancel' | 'confirm') => {
    // Cancel counts as a reset: it empties the choices and filters with both fields undefined, so
    // the full list returns. The value is kept in a constant because sortName itself changes only
    // with the next render.
    const chosen = choice === 'confirm' ? sortName : {};
    setSortName(chosen);
    close();
    // These keys must equal the group titles that getInterceptSortStatusList gives, or a choice
    // would be dropped silently.
    onFilter({ companyId: chosen['快递类型'], interceptType: chosen['拦截标签'] });
  };
  return (
    <View style={styles.strip}>
      <TouchableOpacity style={styles.filter} onPress={open} accessibilityRole="button">
        <Text style={styles.title}>筛选</Text>
        <Icon name="down" size={16} color={ThemeColors.contentColor} />
      </TouchableOpacity>
      <Text style={styles.count}>{`共${totalCount}条`}</Text>
      <HorizontalLine bottom={0} left={0} right={0} />
      <FilterPanel
        visible={isShowFilterView}
        buttons={sortList}
        selected={sortName}
        onTouchedItemIndex={(code, group) =>
          setSortName({ ...sortName, [group]: sortName[group] === code ? undefined : code })
        }
        cancelOrConfirmPress={cancelOrConfirmPress}
        hiddenPress={close}
        onCancel={close}
        modalStyles={{ height: barHeight + height }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { height, flexDirection: 'row', alignItems: 'center', backgroundColor: 'white' },
  filter: { height, flexDirection: 'row', alignItems: 'center', gap: 3, paddingLeft: 10, paddingRight: 30 },
  title: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  count: {
    flex: 1,
    marginRight: 10,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'right',
    color: ThemeColors.contentColor,
  },
});
