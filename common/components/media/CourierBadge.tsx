/*
 * Draws a round mark for an express company: a white letter on the company's colour, or a parcel
 * icon on the theme colour when the code is missing or unknown. All measures follow from `size`,
 * so the mark scales as a whole.
 */
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Icon } from './Icon';

/** Short name and colour of each express company, by the company's code. */
const badges: Record<string, readonly [string, string]> = {
  zhongtong: ['中', '#1F5FBF'],
  yuantong: ['圆', '#6A3FA0'],
  yunda: ['韵', '#8A6400'],
  shentong: ['申', '#B5480B'],
  jt: ['极', '#C4161C'],
  youzheng: ['邮', '#0B7A43'],
  shunfeng: ['顺', '#2F2F33'],
  jd: ['京', '#A8124F'],
  baishi: ['百', '#0E7490'],
  debang: ['德', '#23408E'],
  ems: ['E', '#00695C'],
  danniao: ['丹', '#4B7A12'],
  tianttian: ['天', '#3A6EA5'],
  zhaijisong: ['宅', '#7A4B2A'],
  fengwang: ['丰', '#9C2A5B'],
  suning: ['苏', '#8C6A00'],
  anneng: ['安', '#3D5AA8'],
  menduimen: ['门', '#5B4B8A'],
  pinjun: ['品', '#8E3B8E'],
  wxwl: ['万', '#2E7D4F'],
  yousu: ['优', '#B0402A'],
  guotong: ['国', '#1B6E8C'],
  huitong: ['汇', '#6B6F1A'],
  kuaijie: ['捷', '#A34A12'],
  quanfeng: ['峰', '#54697A'],
  quanyi: ['全', '#4A5D23'],
  rufengda: ['如', '#7B2D3B'],
  saiao: ['赛', '#006D77'],
  shengbang: ['晟', '#6D4C41'],
  suer: ['速', '#3F51B5'],
  jianhua: ['建', '#5D6470'],
  lianbao: ['联', '#2C6E63'],
  tianmaochaoshi: ['猫', '#B3202C'],
  dangdang: ['当', '#9A5B00'],
  vip: ['V', '#B02A6B'],
  d2d: ['D', '#37474F'],
  zyo: ['Z', '#455A9A'],
};

/**
 * In the order of the rows above; a new row shows up here by itself.
 */
export const courierCodes = Object.keys(badges);

interface CourierBadgeProps {
  /** The company's code; without a known one the edition's own mark stands in. */
  company?: string | null;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

export function CourierBadge({ company, size = 27, style }: CourierBadgeProps) {
  // `Object.hasOwn` keeps a code such as "constructor" from finding something inherited. The code
  // must match a key exactly, capitals included. The null in the fallback is what selects the icon
  // below.
  const [letter, color] = (company && Object.hasOwn(badges, company) && badges[company]) || [
    null,
    ThemeColors.getThemeColor(),
  ];
  // For the default size of 27 the radius is 13.5, the letter's font size 14 (27 × 0.52 = 14.04,
  // rounded) and the fallback icon 16.74.
  const disc = { width: size, height: size, borderRadius: size / 2, backgroundColor: color };
  return (
    <View style={[styles.disc, disc, style]}>
      {letter ? (
        <Text allowFontScaling={false} style={[styles.letter, { fontSize: Math.round(size * 0.52), lineHeight: size }]}>
          {letter}
        </Text>
      ) : (
        <Icon name="tab-parcel" size={size * 0.62} />
      )}
    </View>
  );
}

const styles = PlatformStyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center' },
  letter: { color: 'white', fontWeight: '700', textAlign: 'center', includeFontPadding: false },
});
