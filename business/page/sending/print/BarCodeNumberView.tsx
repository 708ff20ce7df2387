/*
 * Draws a value as a black and white barcode with its characters spaced out underneath, stretching
 * the strip to fit the screen.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { getScreenWidth } from '@/common/base/screen';
import { encodeCode128 } from '@/native/code128';
import { look } from '../parts/look';

function draw(value: string) {
  let modules = 0;
  // Even places are bars and odd places gaps, and modules is the running right edge. Widths 2, 1,
  // 2 give bars at 0 and 3 and a total of 5.
  const bars = encodeCode128(value).map((width, place) => {
    modules += width;
    return place % 2 ? '' : `M${modules - width} 0h${width}v1h-${width}z`;
  });
  return { modules, path: bars.join('') };
}

export function BarCodeNumberView({ value }: { value: string }) {
  const { modules, path } = draw(value);
  return (
    <View style={[look.block, styles.middle]}>
      <Svg
        width={Math.min(2 * modules, getScreenWidth() - 40)}
        height={35}
        viewBox={`0 0 ${modules} 1`}
        preserveAspectRatio="none"
      >
        <Path d={path} fill="black" />
      </Svg>
      <Text style={look.strong}>{[...value].join(' ')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ middle: { alignItems: 'center' } });
