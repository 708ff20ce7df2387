/*
 * Shows messages in a window of fixed height and turns to the next one at each interval by
 * scrolling a column that holds them all. The current position lives in a ref, so a step moves the
 * column without a render. Scrolling by hand is off, which keeps the ref and the column in step. A
 * tapped row hands its tip to the parent.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import {
  ScrollView,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { withWhenRender } from '@/common/components/page/withWhenRender';
import { isAndroid } from '@/native/platform';

export interface Tip {
  title: string;
  /** What a tap opens. */
  url?: string;
}

interface TipsScrollerProps {
  tipsData: Tip[];
  /** How long each tip shows. */
  intervalTime?: number;
  /**
   * Height of a row and also the length of a step; if the two differed, the column would stop
   * between rows.
   */
  wheelHeight?: number;
  /**
   * How many rows the bar has room for. Each text is still cut to one line.
   */
  numberOfLines?: number;
  /** Each row ends with a link. */
  isShowRight?: boolean;
  hiddenIcon?: boolean;
  /** Nobody sees the bar: it stands still. */
  isPaused?: boolean;
  contentTextStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  onTipPress: (tip: Tip) => void;
}

function Tips({
  tipsData,
  intervalTime = 3000,
  wheelHeight = 33,
  numberOfLines = 1,
  isShowRight = false,
  hiddenIcon = false,
  isPaused = false,
  contentTextStyle,
  style,
  onTipPress,
}: TipsScrollerProps) {
  const column = useRef<ScrollView>(null);
  // Index of the topmost visible tip.
  const shown = useRef(0);

  // An effect event sees the props of the latest render, so tips that arrive later are counted
  // without restarting the timer.
  const showNext = useEffectEvent(() => {
    if (tipsData.length < 2) return;
    // `>=` also catches a list that got shorter: at index 4 with two tips left, the next step goes
    // to 0.
    const isLast = shown.current >= tipsData.length - 1;
    shown.current = isLast ? 0 : shown.current + 1;
    // Three tips at height 33 stop at 0, 33, 66 and then 0 again. The way back to the top is a
    // jump, except on Android, where it is animated too.
    column.current?.scrollTo({ y: shown.current * wheelHeight, animated: !isLast || isAndroid() });
  });
  useEffect(() => {
    // No timer runs during a pause, but the position stays in the ref, so afterwards the same tip
    // shows for a full interval first.
    if (isPaused) return;
    const timer = setInterval(() => showNext(), intervalTime);
    return () => clearInterval(timer);
  }, [isPaused, intervalTime]);

  return (
    <View style={[styles.bar, { height: wheelHeight * numberOfLines }, style]}>
      {!hiddenIcon && (
        <Icon
          name="speaker"
          size={18}
          color={ThemeColors.contentColor}
          accentColor={ThemeColors.getThemeColor()}
          style={styles.icon}
        />
      )}
      <ScrollView ref={column} scrollEnabled={false} showsVerticalScrollIndicator={false} style={styles.column}>
        {tipsData.map((tip, index) => (
          <TouchableOpacity key={index} style={[styles.row, { height: wheelHeight }]} onPress={() => onTipPress(tip)}>
            <Text numberOfLines={1} style={[styles.text, contentTextStyle]}>
              {tip.title}
            </Text>
            {isShowRight && <Text style={styles.more}>查看详情</Text>}
          </TouchableOpacity>
        ))}
      </ScrollView>
    </View>
  );
}

/** Short messages that take turns in one line. */
export const TipsScroller = withWhenRender(Tips);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 15 },
  icon: { marginRight: 6 },
  column: { flex: 1, height: '100%' },
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor, includeFontPadding: false },
  more: { marginLeft: 10, fontSize: 13, lineHeight: 18, color: '#C81E1E', textDecorationLine: 'underline' },
});
