/*
 * Shows three round shortcuts into the station's daily work and hands the target of the pressed
 * one to the parent, which does the opening. The table holds label, drawing and target together,
 * so a further shortcut needs just a further entry. Only the one for sending carries a badge, with
 * the number of waiting orders.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import type { DrawingName } from '@/common/components/media/drawings';
import { Icon } from '@/common/components/media/Icon';
import type { FunctionPage } from '@/business/domain/inbound/openFunction';
import { card } from './card';
import { CountBadge } from '@/common/components/media/CountBadge';

/**
 * The labels serve as React keys too, so they must differ from each other.
 */
const shortcuts: { label: string; drawing: DrawingName; target: FunctionPage }[] = [
  { label: '入库', drawing: 'in', target: { page: 'BatchInputGoodsPage', params: { type: 'one' } } },
  { label: '出库', drawing: 'out', target: { page: 'HomePickupGoodsPage' } },
  { label: '寄件', drawing: 'send', target: { page: 'SendExpressOrderListPage' } },
];

interface ShortcutBarProps {
  press: (target: FunctionPage) => void;
  /** Send orders that wait for their waybill. */
  unPrintNum: string;
}

export function ShortcutBar({ press, unPrintNum }: ShortcutBarProps) {
  // '100' becomes '99+', while '99' stays. Empty text counts as 0 here and passes unchanged, as
  // does '0', and the test further down hides the badge for both.
  const waiting = Number(unPrintNum) > 99 ? '99+' : unPrintNum;
  return (
    <View style={[card, styles.bar]}>
      {shortcuts.map(({ label, drawing, target }) => (
        <TouchableOpacity
          key={label}
          style={styles.shortcut}
          activeOpacity={0.7}
          onPress={() => press(target)}
          accessibilityRole="button"
          accessibilityLabel={label}
        >
          <View style={[styles.disc, { backgroundColor: ThemeColors.getThemeColor() }]}>
            <Icon name={drawing} size={26} />
            {drawing === 'send' && waiting !== '' && waiting !== '0' && (
              <CountBadge text={waiting} hasRing style={styles.waiting} />
            )}
          </View>
          <Text style={styles.label}>{label}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

/**
 * The disc's radius is half its side, which makes it a circle. The badge starts 35 points into its
 * 50, so it sits at the upper right edge.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingVertical: 14 },
  shortcut: { flex: 1, alignItems: 'center' },
  disc: { width: 50, height: 50, borderRadius: 25, alignItems: 'center', justifyContent: 'center' },
  waiting: { top: -4, left: 35 },
  label: {
    marginTop: 5,
    fontSize: 15,
    lineHeight: 22,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    includeFontPadding: false,
  },
});
