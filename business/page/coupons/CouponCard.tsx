/*
 * Draws one coupon activity as a card: its worth and terms, a share button for one way of getting
 * it, and three counts. The caller decides whether the activity has lapsed, and that one flag
 * fades the content, switches off both presses and adds the stamp. The card keeps no state;
 * opening and sharing are left to the callbacks.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CouponActivity } from '@/business/domain/types/coupon';
import { disabledColor, ThemeColors } from '@/common/base/theme';
import { TouchRow } from '@/common/components/rows/TouchRow';
import { offerText, typeLabel, validityText } from './couponTexts';

interface Props {
  /**
   * The texts for type, offer and validity are worked out from this by the helpers of
   * `couponTexts`; the worth and the counts are shown as they come.
   */
  activity: CouponActivity;
  /** Greyed and stamped; nothing on it reacts. */
  isLapsed: boolean;
  /**
   * Not called for a lapsed activity, as the row then gets no handler.
   */
  onPress: () => void;
  /**
   * Reached only when `getWay` is 1 and the activity hasn't lapsed.
   */
  onShare: () => void;
}

export function CouponCard({ activity, isLapsed, onPress, onShare }: Props) {
  const themeColor = ThemeColors.getThemeColor();
  // Either the style or `false`, which React Native skips in a style array.
  const faded = isLapsed && styles.faded;
  // The fading is set on the single parts and not on the card, because opacity on a parent would
  // also dim the stamp. The share button isn't faded either; it turns to the disabled colour
  // instead.
  return (
    <TouchRow style={styles.card} activeOpacity={0.7} onPress={isLapsed ? undefined : onPress}>
      <View style={styles.main} testID="coupon">
        <View style={[styles.worth, faded]}>
          <Text style={[styles.yen, { color: themeColor }]}>
            ¥<Text style={styles.amount}>{activity.conponMoney}</Text>
          </Text>
          <Text style={styles.small}>{typeLabel(activity)}</Text>
        </View>
        <View style={[styles.terms, faded]}>
          <Text style={styles.offer}>{offerText(activity)}</Text>
          <Text style={styles.small}>{validityText(activity)}</Text>
        </View>
        {activity.getWay === 1 && (
          <TouchableOpacity
            style={[styles.share, { backgroundColor: isLapsed ? disabledColor : themeColor }]}
            hitSlop={8}
            disabled={isLapsed}
            onPress={onShare}
            accessibilityRole="button"
          >
            <Text style={styles.shareText}>分享</Text>
          </TouchableOpacity>
        )}
      </View>
      <View style={[styles.counts, faded]}>
        <Text style={styles.small}>发放数量: {activity.totalCount}</Text>
        <Text style={styles.small}>已领取数量: {activity.getCount}</Text>
        <Text style={styles.small}>已使用数量: {activity.useCount}</Text>
      </View>
      {isLapsed && (
        <View style={styles.stamp}>
          <Text style={styles.stampText}>已失效</Text>
        </View>
      )}
    </TouchRow>
  );
}

/**
 * The stamp is positioned absolutely, so it lies over the card's corner without moving the rows.
 * The amount is nested in the yen text, whose line height of 36 leaves room for its font size of
 * 28.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 10, marginTop: 10, borderRadius: 10, overflow: 'hidden', backgroundColor: 'white' },
  main: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 15, paddingHorizontal: 10 },
  faded: { opacity: 0.4 },
  worth: { minWidth: 70, alignItems: 'center' },
  yen: { fontSize: 16, lineHeight: 36, fontWeight: '700' },
  amount: { fontSize: 28 },
  terms: { flex: 1, gap: 5 },
  offer: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  small: { fontSize: 12, lineHeight: 18, color: ThemeColors.contentColor },
  share: { height: 32, paddingHorizontal: 15, borderRadius: 16, justifyContent: 'center' },
  shareText: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: 'white' },
  counts: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 15,
    paddingVertical: 8,
    borderTopWidth: 0.6,
    borderTopColor: ThemeColors.lineColor,
  },
  stamp: {
    position: 'absolute',
    top: 6,
    right: 4,
    paddingHorizontal: 5,
    borderWidth: 1.5,
    borderRadius: 4,
    borderColor: ThemeColors.fontGray,
    transform: [{ rotate: '12deg' }],
  },
  stampText: { fontSize: 11, lineHeight: 16, fontWeight: '700', color: ThemeColors.fontGray },
});
