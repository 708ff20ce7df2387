/*
 * Draws the shelf table: a row of headings and, for each shelf, a row of text inputs. Both are
 * built from `columns`, so a column added there appears in the heading and in the rows. A row
 * keeps no state: it shows the shelf it is given and reports edits and long presses to its parent.
 */
import { StyleSheet, Text, View } from 'react-native';
import { GestureDetector, useLongPressGesture } from 'react-native-gesture-handler';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import type { ShelfInfo } from '@/business/domain/types/shelf';

/**
 * `as const` keeps the field names as literal types, which lets `shelf[field]` be checked against
 * `ShelfInfo`.
 */
const columns = [
  { field: 'shelfCode', title: '货架编号' },
  { field: 'layersNum', title: '层数' },
  { field: 'expressCompany', title: '快递公司' },
] as const;

export const ShelfHead = () => (
  <View style={styles.row}>
    {columns.map(({ title }) => (
      <Text key={title} style={styles.title}>
        {title}
      </Text>
    ))}
  </View>
);

interface ShelfRowProps {
  shelf: ShelfInfo;
  /**
   * Receives only the edited field, so the parent has to merge it into the shelf.
   */
  onChange: (change: Partial<ShelfInfo>) => void;
  onLongPress: () => void;
}

export function ShelfRow({ shelf, onChange, onLongPress }: ShelfRowProps) {
  // The fields fill the row and keep their touches from a touchable around them; a gesture hears them all the same.
  const longPress = useLongPressGesture({ runOnJS: true, onActivate: onLongPress });
  // `collapsable={false}` keeps a native view for the gesture to attach to, which Android might
  // otherwise flatten away. On the web, `pan-y` leaves vertical scrolling to the browser. Hiding
  // the context menu keeps the edit menu from answering the same long press.
  return (
    <GestureDetector gesture={longPress} touchAction="pan-y" userSelect="auto">
      <View style={styles.row} collapsable={false}>
        {columns.map(({ field, title }) => (
          <ClearableInput
            key={field}
            style={styles.cell}
            inputStyle={styles.text}
            inputProps={{
              value: String(shelf[field] ?? ''),
              accessibilityLabel: title,
              clearButtonMode: 'while-editing',
              contextMenuHidden: true,
              // The value is reported as text in all three columns, so a `layersNum` of 0 becomes
              // a string once edited. `String` above displays either kind.
              onChangeText: text => onChange({ [field]: text }),
            }}
          />
        ))}
      </View>
    </GestureDetector>
  );
}

/**
 * The input is 40 high because the cell's 42 includes a border of 1 above and below.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 10,
    paddingVertical: 6,
    backgroundColor: 'white',
  },
  title: { flex: 1, fontSize: 14, lineHeight: 20, textAlign: 'center', color: ThemeColors.contentColor },
  cell: { flex: 1, height: 42, borderWidth: 1, borderRadius: 4, borderColor: ThemeColors.lineColor },
  text: {
    height: 40,
    minWidth: 0,
    paddingLeft: 5,
    paddingRight: 5,
    fontSize: 16,
    textAlign: 'center',
    color: ThemeColors.titleColor,
  },
});
