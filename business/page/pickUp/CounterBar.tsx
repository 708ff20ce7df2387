import { Text, TouchableOpacity, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Tick } from '@/business/components/parcel/ParcelListItem';
import { CounterTab, type CounterState, type PickupCounter } from './PickupCounter';
import { rowsOf } from './recipientGroups';

interface CounterBarProps {
  counter: PickupCounter;
  state: CounterState;
}

/** What can be done with the selected parcels. */
export function CounterBar({ counter, state }: CounterBarProps) {
  const { topMenuFilterIndex: tab, waitTakeList, waitTakeSelectedList } = state;
  if (tab === CounterTab.handedOut) return null;
  const isWaiting = tab === CounterTab.waiting;
  const total = waitTakeSelectedList?.length ?? 0;
  const selected = rowsOf(waitTakeList).filter(({ isSelected }) => isSelected).length;
  const isAll = total > 0 && selected === total;
  return (
    <View style={styles.bar}>
      <TouchableOpacity
        style={[styles.selection, isWaiting && styles.divided]}
        // With problem parcels the mark only clears.
        disabled={!isWaiting && !isAll}
        onPress={counter.pressAll}
        accessibilityRole="checkbox"
        aria-checked={isAll}
      >
        {(isWaiting || isAll) && <Tick isSelected={isAll} size={20} />}
        <Text style={styles.text}>{`${total > 0 && !isAll ? '已选' : '全选'}(${selected}/${total})`}</Text>
      </TouchableOpacity>
      {isWaiting && (
        <TouchableOpacity style={styles.plain} onPress={counter.openRemark} accessibilityRole="button">
          <Text style={styles.text}>备注</Text>
        </TouchableOpacity>
      )}
      <TouchableOpacity
        style={[styles.main, { backgroundColor: ThemeColors.getThemeColor() }]}
        activeOpacity={0.7}
        onPress={isWaiting ? () => void counter.handOut() : counter.openReturn}
        accessibilityRole="button"
      >
        <Text style={styles.mainText}>{isWaiting ? '确认出库' : '问题件退回'}</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = PlatformStyleSheet.create({
  bar: {
    height: 48 + iosBottom,
    flexDirection: 'row',
    paddingBottom: iosBottom,
    backgroundColor: 'white',
    borderTopWidth: PlatformStyleSheet.hairlineWidth,
    borderTopColor: ThemeColors.lineColor,
  },
  selection: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 7, paddingLeft: 15 },
  divided: { borderRightWidth: PlatformStyleSheet.hairlineWidth, borderRightColor: ThemeColors.lineColor },
  text: {
    fontSize: 15,
    lineHeight: 22,
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
    includeFontPadding: false,
  },
  plain: { width: 84, alignItems: 'center', justifyContent: 'center' },
  main: { width: 136, alignItems: 'center', justifyContent: 'center' },
  mainText: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: 'white', includeFontPadding: false },
});
