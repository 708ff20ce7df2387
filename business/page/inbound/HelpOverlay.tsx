/*
 * Lays two illustrated hints and a confirm button over a darkened page. It holds no state: the
 * button and the layer's `onBack` run the same `onConfirm`, and the overlay stays until the owner
 * answers that call by turning `visible` off. Whatever has to be remembered about the hints having
 * been seen is therefore the owner's work.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon, type IconProps } from '@/common/components/media/Icon';
import { ModalLayer } from '@/common/components/dialogs/ModalLayer';

interface HintProps {
  /**
   * Typed from the icon component itself, so a name that it doesn't know fails at compile time.
   */
  icon: IconProps['name'];
  title: string;
  text: string;
}

/**
 * One card: picture, title, explanation. The theme colour is asked for at each render, whereas the
 * colours in the style sheet below are fixed when the module loads, so a colour that can change
 * belongs here and not there.
 */
const Hint = ({ icon, title, text }: HintProps) => (
  <View style={styles.hint}>
    <View style={styles.picture}>
      <Icon name={icon} size={54} color={ThemeColors.titleColor} accentColor={ThemeColors.getThemeColor()} />
    </View>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.text}>{text}</Text>
  </View>
);

/** Shown once, on the first batch: how to scan, and where labels are printed. */
export const HelpOverlay = ({ visible, onConfirm }: { visible: boolean; onConfirm: () => void }) => (
  <ModalLayer visible={visible} animationType="fade" onBack={onConfirm}>
    <View style={styles.page}>
      <Hint icon="batchInput" title="一件接一件扫描" text="扫下一件时，上一件自动加入列表" />
      <Hint icon="printLabel" title="提前打印取件码" text="点编号右侧的打印机，先打好标签再贴" />
      <TouchableOpacity
        style={[styles.confirm, { backgroundColor: ThemeColors.getThemeColor() }]}
        onPress={onConfirm}
        accessibilityRole="button"
      >
        <Text style={styles.confirmText}>我知道了</Text>
      </TouchableOpacity>
    </View>
  </ModalLayer>
);

/**
 * The picture is a circle because its radius, 48, is half of its side, 96; change them together.
 * The hints and the button share the width 290, which keeps their edges in line.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  hint: { width: 290, padding: 20, borderRadius: 10, alignItems: 'center', backgroundColor: 'white' },
  picture: {
    width: 96,
    height: 96,
    borderRadius: 48,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ThemeColors.defaultBackgroundColor,
  },
  title: { marginTop: 12, fontSize: 18, lineHeight: 25, fontWeight: '700', color: ThemeColors.titleColor },
  text: { marginTop: 3, fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor, textAlign: 'center' },
  confirm: { width: 290, height: 42, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  confirmText: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: 'white' },
});
