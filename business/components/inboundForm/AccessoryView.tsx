/*
 * Lays out one or two icon buttons in a row and passes their presses on to the owner. It keeps no
 * state, so whatever a press starts is up to the callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { IconButton } from '@/common/components/inputs/IconButton';

interface AccessoryViewProps {
  /** Without it there is no scan button. */
  onScanPress?: () => void;
  /**
   * Required, unlike the scan: the microphone is shown in either case.
   */
  onVolPress: () => void;
  /**
   * Replaces the label of the microphone button; that of the scan button is fixed.
   */
  voiceLabel?: string;
}

/** Scan and microphone at the end of a field. */
export function AccessoryView({ onScanPress, onVolPress, voiceLabel = '语音输入' }: AccessoryViewProps) {
  return (
    <View style={styles.buttons}>
      {onScanPress && (
        <IconButton
          name="scan"
          color={ThemeColors.contentColor}
          accentColor={ThemeColors.getThemeColor()}
          onPress={onScanPress}
          label="扫描"
        />
      )}
      <IconButton name="mic" size={22} color={ThemeColors.contentColor} onPress={onVolPress} label={voiceLabel} />
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', marginRight: 4 },
});
