import { StyleSheet, Text } from 'react-native';
import { ThemeColors } from '@/common/base/theme';

/** The ring around "红" beside the name of a recipient on the red list. It stays warm in the blue edition. */
export const RedListMark = ({ size }: { size?: number }) => <RingMark word="红" color="#FF5E24" size={size} />;

export const BlackListMark = () => <RingMark word="黑" color={ThemeColors.titleColor} />;

function RingMark({ word, color, size = 18 }: { word: string; color: string; size?: number }) {
  const ring = {
    width: size,
    height: size,
    borderRadius: size / 2,
    borderColor: color,
    color,
    fontSize: size * 0.62,
    lineHeight: size - 2,
  };
  return (
    <Text allowFontScaling={false} style={[styles.mark, ring]}>
      {word}
    </Text>
  );
}

const styles = StyleSheet.create({
  mark: { flexShrink: 0, borderWidth: 1, textAlign: 'center', fontWeight: '700', includeFontPadding: false },
});
