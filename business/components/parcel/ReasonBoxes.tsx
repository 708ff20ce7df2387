/*
 * Lays out short texts as boxes that work like radio buttons; the parent holds the choice and
 * learns the tapped place through `onChoose`.
 */
import { Text, TouchableOpacity, View } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';

interface ReasonBoxesProps {
  /**
   * The texts serve as React keys too, so one list must not hold the same text twice.
   */
  reasons: readonly string[];
  /** Place of the chosen one; none is marked without it. */
  chosen?: number;
  onChoose: (place: number) => void;
}

/** Ready-made reasons or remarks in a dialog, two a row. */
export function ReasonBoxes({ reasons, chosen, onChoose }: ReasonBoxesProps) {
  const themeColor = ThemeColors.getThemeColor();
  return (
    <View style={styles.boxes}>
      {reasons.map((reason, place) => {
        // An undefined `chosen` equals no place, so no box is marked.
        const isChosen = place === chosen;
        return (
          <TouchableOpacity
            key={reason}
            style={[styles.box, isChosen && { borderColor: themeColor }]}
            onPress={() => onChoose(place)}
            accessibilityRole="radio"
            aria-checked={isChosen}
          >
            <Text style={[styles.text, isChosen && { color: themeColor }]}>{reason}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/**
 * Two boxes and their gap take 120 + 10 + 120 = 250 points and three would take 380, so a parent
 * between these widths gives two a row.
 */
const styles = PlatformStyleSheet.create({
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  box: {
    width: 120,
    height: 44,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: ThemeColors.lineColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor, includeFontPadding: false },
});
