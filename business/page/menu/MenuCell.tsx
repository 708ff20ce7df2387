/*
 * Draws one menu entry in two forms. Without a badge the whole cell is a button; with one, only
 * the button in the corner reacts to a tap, which leaves the rest of the cell free for the long
 * press of a drag.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { badgeColor, ThemeColors } from '@/common/base/theme';
import { IconButton } from '@/common/components/inputs/IconButton';
import { menuLabel } from '@/business/components/menu/menuEntry';
import { MenuPicture } from '@/business/components/menu/MenuPicture';
import { isFixed, type HomeMenuEntry } from './menuChoice';

/**
 * Also given to DragGrid as its row height; were the two to differ, dragged rows would overlap or
 * stand apart.
 */
export const cellHeight = 80;

interface Props {
  entry: HomeMenuEntry;
  /** What the badge does; without one the cell itself is pressed. */
  badge?: 'add' | 'reduce';
  /**
   * One callback for both forms: the caller has to give the action that suits the badge.
   */
  onPress: () => void;
}

/** One function: opened by a tap, or while the menu is edited taken or given up by its badge. */
export function MenuCell({ entry, badge, onPress }: Props) {
  const label = menuLabel(entry);
  const content = (
    <>
      <MenuPicture entry={entry} />
      <Text style={styles.label} numberOfLines={1}>
        {label}
      </Text>
    </>
  );
  if (!badge) {
    return (
      <TouchableOpacity style={styles.cell} onPress={onPress} accessibilityRole="button">
        {content}
      </TouchableOpacity>
    );
  }
  const isAdd = badge === 'add';
  // A fixed entry keeps its picture and label but gets no badge, so it can't be added or removed
  // here, though it can still be dragged inside the grid.
  return (
    <View style={styles.cell}>
      {content}
      {!isFixed(entry) && (
        <IconButton
          name={isAdd ? 'add' : 'remove'}
          size={20}
          color={isAdd ? ThemeColors.getThemeColor() : badgeColor}
          style={styles.badge}
          onPress={onPress}
          label={`${isAdd ? '添加' : '移除'}${label}`}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { height: cellHeight, alignItems: 'center', justifyContent: 'center', gap: 10 },
  label: { paddingHorizontal: 3, fontSize: 13, lineHeight: 18, color: ThemeColors.titleColor },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
  },
});
