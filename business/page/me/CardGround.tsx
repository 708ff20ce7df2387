import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';

/** The theme colour, which fades into the page. The clock lies on it also when the station's card has scrolled away. */
export function CardGround() {
  const theme = ThemeColors.getThemeColor();
  return (
    <View style={styles.ground} pointerEvents="none">
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id="cardGround" x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={theme} stopOpacity={0.24} />
            <Stop offset="1" stopColor={theme} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill="url(#cardGround)" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', top: 0, left: 0, right: 0, height: 260 + navBarStyle().paddingTop },
});
