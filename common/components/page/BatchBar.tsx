import type { ReactNode } from 'react';
import { Text, TouchableOpacity, View, type StyleProp, type TextStyle } from 'react-native';
import { getScreenWidth, iosBottom } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Icon } from '../media/Icon';
import { HorizontalLine } from '../rows/lines';
import { TextButton } from '../inputs/ThemeButton';

export interface BatchBarProps {
  /** The bar shows only in batch mode. */
  isBatch?: boolean;
  /** The owner's judgement that every row is selected. */
  allSelected?: boolean;
  selectedList?: readonly unknown[];
  /** Called with true when any row is selected: the owner then clears the selection, else it selects every row. */
  allSelectedOnPress?: (isAnySelected: boolean) => void;
  onPrintPress?: () => void;
  title?: string;
  /** In place of the action button. */
  buttonEl?: ReactNode;
}

interface Look {
  labelStyle: StyleProp<TextStyle>;
  /** In place of "全选", and of the mark before it. */
  label?: string;
  mark?: ReactNode;
  /** After the label. */
  countText?: string;
}

/** The bar at the foot of a list in batch mode. */
export function BatchBar({
  isBatch,
  allSelected,
  selectedList = [],
  allSelectedOnPress,
  onPrintPress,
  title = '',
  buttonEl,
  labelStyle,
  label = '全选',
  mark,
  countText,
}: BatchBarProps & Look) {
  if (!isBatch) return null;
  const selected = selectedList.length;
  return (
    <View style={styles.bar}>
      <HorizontalLine top={0} left={0} right={0} />
      <TouchableOpacity
        style={styles.all}
        onPress={() => allSelectedOnPress?.(selected > 0)}
        role="checkbox"
        aria-checked={allSelected}
      >
        {mark ??
          (allSelected ? (
            <Icon suite="Ionicons" name="ios-checkmark-circle-outline" size={20} color="red" />
          ) : (
            <Icon suite="Ionicons" name="ios-radio-button-off" size={20} color={ThemeColors.lightAssistColor} />
          ))}
        <Text style={[styles.label, labelStyle]}>{label}</Text>
        {countText ? <Text style={styles.count}>{countText}</Text> : null}
      </TouchableOpacity>
      {buttonEl ?? (
        <TextButton
          title={title && `${title}(${selected})`}
          enabled={selected > 0}
          style={[styles.action, { backgroundColor: ThemeColors.getThemeColor() }]}
          titleStyle={styles.actionTitle}
          onPress={onPrintPress}
        />
      )}
    </View>
  );
}

const styles = PlatformStyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    width: getScreenWidth(),
    height: 48 + iosBottom,
    paddingBottom: iosBottom,
    paddingLeft: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: 'rgb(253,253,253)',
  },
  all: { flexDirection: 'row', alignItems: 'center', height: 48 },
  label: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor, includeFontPadding: false },
  count: { fontSize: 13, lineHeight: 18, color: '#858585', fontVariant: ['tabular-nums'] },
  action: { minWidth: 136, height: 48, paddingHorizontal: 6, borderWidth: 0, borderRadius: 0 },
  actionTitle: { fontSize: 14, fontWeight: '700' },
});
