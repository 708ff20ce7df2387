import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';

interface AccessoryViewProps {
  /** Without it there is no scan button. */
  onScanPress?: () => void;
  onVolPress: () => void;
  voiceLabel?: string;
}

/** Scan and microphone at the end of a field. */
export function AccessoryView({ onScanPress, onVolPress, voiceLabel = '语音输入' }: AccessoryViewProps) {
  return (
    <View style={styles.buttons}>
      {onScanPress && (
        <TouchableOpacity
          style={styles.button}
          onPress={onScanPress}
          accessibilityRole="button"
          accessibilityLabel="扫描"
        >
          <Icon name="scan" size={24} color={ThemeColors.contentColor} accentColor={ThemeColors.getThemeColor()} />
        </TouchableOpacity>
      )}
      <TouchableOpacity
        style={styles.button}
        onPress={onVolPress}
        accessibilityRole="button"
        accessibilityLabel={voiceLabel}
      >
        <Icon name="mic" size={22} color={ThemeColors.contentColor} />
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', marginRight: 4 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
