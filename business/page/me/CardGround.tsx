import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';

const top = navBarStyle().paddingTop;

/** Behind the station's card: a shop on the theme colour, which fades into the page. */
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
      <Icon name="shop" size={96} color={theme} strokeWidth={0.5} style={styles.shop} />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', top: 0, left: 0, right: 0, height: 260 + top },
  shop: { position: 'absolute', top: top + 44, right: 15, opacity: 0.2 },
});
