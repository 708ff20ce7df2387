import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { HorizontalLine } from '@/common/components/rows/lines';

interface BottomBarProps {
  /** The name of the parcel's state. */
  statusType: string;
  morePress: () => void;
  reprintPress: () => void;
  handOutPress: () => void;
  noticePress: () => void;
  returnPress: () => void;
  takeInAgainPress: () => void;
}

/** What can be done with the parcel in its state. */
export function BottomBar({ statusType, ...presses }: BottomBarProps) {
  return (
    <View style={styles.bar}>
      <HorizontalLine top={0} left={0} right={0} />
      {statusType === '待出库' && (
        <>
          <BarButton title="更多" onPress={presses.morePress} />
          <View style={styles.space} />
          <BarButton title="重打取件码" onPress={presses.reprintPress} />
          <BarButton title="出库" look="framed" onPress={presses.handOutPress} />
          <BarButton title="重发通知" look="filled" onPress={presses.noticePress} />
        </>
      )}
      {(statusType === '拒收件' || statusType === '异常件') && (
        <BarButton title="问题件退回" look="filled" onPress={presses.returnPress} />
      )}
      {statusType === '已出库' && <BarButton title="重新入库" look="framed" onPress={presses.takeInAgainPress} />}
    </View>
  );
}

function BarButton({
  title,
  look = 'text',
  onPress,
}: {
  title: string;
  look?: 'text' | 'framed' | 'filled';
  onPress: () => void;
}) {
  const themeColor = ThemeColors.getThemeColor();
  const looks = {
    text: { button: styles.plain, title: styles.plainTitle },
    framed: { button: [styles.framed, { borderColor: themeColor }], title: [styles.strong, { color: themeColor }] },
    filled: { button: [styles.filled, { backgroundColor: themeColor }], title: [styles.strong, styles.onTheme] },
  };
  return (
    <TouchableOpacity style={[styles.button, looks[look].button]} onPress={onPress} accessibilityRole="button">
      <Text style={looks[look].title}>{title}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 48 + iosBottom,
    paddingBottom: iosBottom,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    backgroundColor: 'white',
  },
  space: { flex: 1 },
  button: { height: 48, alignItems: 'center', justifyContent: 'center' },
  plain: { paddingHorizontal: 15 },
  plainTitle: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor, includeFontPadding: false },
  framed: { height: 36, minWidth: 76, marginRight: 15, paddingHorizontal: 15, borderWidth: 1, borderRadius: 4 },
  filled: { minWidth: 110, paddingHorizontal: 20 },
  strong: { fontSize: 16, lineHeight: 22, fontWeight: '700', includeFontPadding: false },
  onTheme: { color: 'white' },
});
