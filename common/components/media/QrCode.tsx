import { create } from 'qrcode/lib/core/qrcode';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';

interface Props {
  /** While it is empty only the ground shows. */
  value: string;
  size: number;
  /** Stands in the middle. */
  logo?: ImageSourcePropType;
}

const ground = '#f2f2f2';

function draw(value: string, hasLogo: boolean) {
  if (!value) return { width: 1, path: '' };
  // The highest correction level makes up for the squares that a logo hides.
  const { size, data } = create(value, { errorCorrectionLevel: hasLogo ? 'H' : 'M' }).modules;
  const squares = Array.from(data, (isDark, at) => (isDark ? `M${at % size} ${Math.floor(at / size)}h1v1h-1z` : ''));
  return { width: size, path: squares.join('') };
}

/** Needs a light margin around it to be read. */
export function QrCode({ value, size, logo }: Props) {
  const { width, path } = draw(value, Boolean(logo));
  return (
    <View style={styles.code} accessible accessibilityRole="image" accessibilityLabel="二维码">
      <Svg width={size} height={size} viewBox={`0 0 ${width} ${width}`}>
        <Rect width={width} height={width} fill={ground} />
        <Path d={path} fill="black" />
      </Svg>
      {!!value && logo && (
        <View style={styles.logo}>
          <Image style={styles.picture} source={logo} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  code: { alignSelf: 'center', alignItems: 'center', justifyContent: 'center' },
  logo: { position: 'absolute', padding: 4, backgroundColor: ground },
  picture: { width: 32, height: 32 },
});
