// Fixed pictures of what the printer will print.
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { QrCode } from '@/common/components/media/QrCode';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { getLogoGray } from '@/business/domain/editionPictures';
import { getFormatSelectPickerTitle } from '@/business/domain/pickupCode/numbering';

/**
 * Puts whatever sample it is given under the preview heading, centred on a white ground.
 */
export const PreviewSection = ({ children }: { children: ReactNode }) => (
  <>
    <SettingGroup rows={[{ title: '打印预览', right: null }]} />
    <View style={styles.section}>{children}</View>
  </>
);

/**
 * The prefix comes from the label settings in the store, so the sample redraws when a setting
 * changes. The picker value A, 1, 1, the date and the number 60032 are fixed. An empty title also
 * drops the dash, which leaves 60032 alone.
 */
export function PickupSample() {
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const title = getFormatSelectPickerTitle({ selectPickerValue: ['A', '1', '1'], rkSettingData });
  // With '1' the prefix shrinks to 18 and the tail grows to 50. With another value or none, both
  // inherit 34 from the surrounding text.
  const hasLargeTail = rkSettingData.tailNeedLarge === '1';
  return (
    <View style={[styles.paper, styles.pickup]}>
      <View style={styles.head}>
        <Image source={getLogoGray()} style={styles.logo} resizeMode="contain" />
        <Text style={styles.small}>03/12</Text>
      </View>
      <Text numberOfLines={1} style={styles.code}>
        <Text style={hasLargeTail && styles.prefix}>{title && `${title}-`}</Text>
        <Text style={hasLargeTail && styles.tail}>60032</Text>
      </Text>
      <View style={styles.foot}>
        <QrCode value="60032" size={44} />
        <Text style={styles.small}>{'微信扫一扫，寄件、\n取件、查件更方便'}</Text>
      </View>
    </View>
  );
}

/** Widths of bars and of the gaps between them, in turn. */
const stripes = [...'2112142132122122132112321232212331112'].map(Number);
/**
 * The sum of bars and gaps is the width of the drawing in its own units. It has to come from the
 * same list as the path, or the code would be cut off or leave a blank edge.
 */
const barcodeWidth = stripes.reduce((sum, width) => sum + width);
/**
 * Even places are bars and odd places are gaps. The widths 2, 1, 1 give v1h2V0, m1 0, v1h1V0: a
 * bar from 0 to 2, a gap to 3 and a bar to 4. Each bar ends at the top again, so the next relative
 * move starts from there.
 */
const bars = `M0 0${stripes.map((width, index) => (index % 2 ? `m${width} 0` : `v1h${width}V0`)).join('')}`;

/**
 * The dash is given a blank caption, so that it has as many lines as the numbers beside it and
 * stands level with them.
 */
const Part = ({ value, caption }: { value: string; caption: string }) => (
  <View style={styles.part}>
    <Text style={styles.large}>{value}</Text>
    <Text style={styles.small}>{caption}</Text>
  </View>
);

/**
 * The bars are drawn one unit high and stretched to the paper, which works because the aspect
 * ratio isn't kept. The small paper takes 160 by 50, the other 300 by 80, and the row below
 * narrows from 200 to 120.
 */
export function ShelfSample({ isSmall }: { isSmall: boolean }) {
  return (
    <View style={[styles.paper, styles.shelf]}>
      <Svg
        width={isSmall ? 160 : 300}
        height={isSmall ? 50 : 80}
        viewBox={`0 0 ${barcodeWidth} 1`}
        preserveAspectRatio="none"
      >
        <Path d={bars} fill="black" />
      </Svg>
      <View style={[styles.head, { width: isSmall ? 120 : 200 }]}>
        <Part value="5" caption="货架号" />
        <Part value="-" caption=" " />
        <Part value="1" caption="货架层" />
        <Icon name="up" size={24} color="black" />
      </View>
    </View>
  );
}

/**
 * The parts of the code inherit its line height of 64, so the row stays as high when the tail
 * grows to 50.
 */
const styles = StyleSheet.create({
  section: { alignItems: 'center', paddingBottom: 20, backgroundColor: 'white' },
  paper: { padding: 10, borderWidth: 1, borderRadius: 10, borderColor: ThemeColors.lightAssistColor },
  pickup: { width: 250 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  logo: { width: 80, height: 22 },
  small: { fontSize: 12, lineHeight: 17, color: 'black' },
  code: { fontSize: 34, lineHeight: 64, fontWeight: '700', textAlign: 'center', color: 'black' },
  prefix: { fontSize: 18 },
  tail: { fontSize: 50 },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingTop: 8,
    borderTopWidth: 1,
    borderTopColor: 'black',
  },
  shelf: { alignItems: 'center', gap: 5, paddingTop: 15 },
  part: { alignItems: 'center' },
  large: { fontSize: 34, lineHeight: 44, fontWeight: '700', color: 'black' },
});
