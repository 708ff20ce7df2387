/*
 * Shows a floating card of contacts to choose from and reports the pressed one through `onPress`.
 * The owner decides when it is visible and where it stands; nothing is remembered here. The card
 * grows with the number of contacts up to a limit, and beyond that the list inside it scrolls.
 */
import { StyleSheet, Text, TouchableOpacity, View, type StyleProp, type ViewStyle } from 'react-native';
import { getScreenWidth } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { keepsFocus } from '@/common/components/inputs/fieldText';
import { HorizontalLine } from '@/common/components/rows/lines';
import { PagedFlatList } from '@/common/components/lists/PagedFlatList';
import type { Contact } from '@/business/domain/contactBook/contactBook';

interface ContactMatchListProps {
  visible?: boolean;
  /**
   * Left out, it counts as an empty list, and a visible card then has height 0.
   */
  listData?: Contact[];
  onPress: (contact: Contact) => void;
  /** For the owner, whose phone field closes the list when it loses the focus. */
  onCancel?: () => void;
  /** Places the list. */
  style?: StyleProp<ViewStyle>;
}

/**
 * Used both for the row style and for the height of the card. If the two differed, the card would
 * cut a row or leave a gap under the last one.
 */
const rowHeight = 45;
const rowsInSight = 5;

/** Contacts whose numbers fit what was typed or read from a label, floating over the form. */
export function ContactMatchList({ visible = false, listData = [], onPress, style }: ContactMatchListProps) {
  if (!visible) return null;
  // Three contacts give 3 * 45 = 135, eight give 5 * 45 = 225 and the other three are reached by
  // scrolling. The owner's `style` comes last on the card, so a height given there wins over this
  // one.
  const height = Math.min(listData.length, rowsInSight) * rowHeight;
  return (
    <View {...keepsFocus} style={[styles.card, { height }, style]}>
      <PagedFlatList
        dataSource={listData}
        page="1"
        resolve
        disablePullToRefresh
        ListFooterComponent={null} // or a single contact could be dragged out of sight
        keyboardShouldPersistTaps="always"
        nestedScrollEnabled // or on Android a form that scrolls takes the drag
        style={styles.list}
        renderRow={({ item }) => <ContactRow contact={item} onPress={() => onPress(item)} />}
      />
    </View>
  );
}

/**
 * Splits the number at fixed places: 12345678901 becomes 123, 4567 and 8901, the middle in the
 * theme colour and both later parts bold. A shorter number just leaves the later parts empty,
 * since `slice` doesn't fail past the end. The name shrinks to one line, so the number keeps its
 * room.
 */
function ContactRow({
  contact: { recipientMobile, recipientName },
  onPress,
}: {
  contact: Contact;
  onPress: () => void;
}) {
  return (
    <TouchableOpacity style={styles.row} onPress={onPress} accessibilityRole="button">
      <Text style={styles.mobile}>
        {recipientMobile.slice(0, 3)}
        <Text style={[styles.bold, { color: ThemeColors.getThemeColor() }]}>{recipientMobile.slice(3, 7)}</Text>
        <Text style={styles.bold}>{recipientMobile.slice(7)}</Text>
      </Text>
      <Text numberOfLines={1} style={styles.name}>
        {recipientName}
      </Text>
      <HorizontalLine bottom={0} left={10} right={10} />
    </TouchableOpacity>
  );
}

/**
 * Built once when the module loads, so the width is that of the screen at that moment: 390 gives a
 * card of 260.
 */
const styles = StyleSheet.create({
  card: {
    width: getScreenWidth() - 130,
    overflow: 'hidden',
    borderRadius: 10,
    backgroundColor: 'white',
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.2)',
  },
  list: { backgroundColor: 'white' },
  row: {
    height: rowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    paddingHorizontal: 10,
  },
  mobile: { fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor, fontVariant: ['tabular-nums'] },
  bold: { fontWeight: '700' },
  name: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
});
