/*
 * Shows that the phone is listening, with a circle behind the microphone that follows
 * `volumeScale`. It keeps no state, so whoever opens it supplies visibility and volume.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { Icon } from '@/common/components/media/Icon';

interface VoiceDialogProps {
  visible: boolean;
  /** Of the circle around the microphone. */
  volumeScale: number;
  /**
   * Serves the button as well as the dialog's own cancelling.
   */
  onCancel: () => void;
}

export const VoiceDialog = ({ visible, volumeScale, onCancel }: VoiceDialogProps) => (
  <CommonDialog visible={visible} title="语音输入" onCancel={onCancel} buttons={[{ text: '取消', onPress: onCancel }]}>
    <View style={styles.content}>
      <Text style={styles.text}>正在仔细聆听, 请开始语音输入</Text>
      <View style={styles.area}>
        <View
          style={[styles.circle, { backgroundColor: ThemeColors.getThemeColor(), transform: [{ scale: volumeScale }] }]}
        />
        <Icon name="mic" size={40} color={ThemeColors.getThemeColor()} />
      </View>
    </View>
  </CommonDialog>
);

/**
 * The radius is half of the area's 120. A scale of 1.5 draws the circle 180 wide, yet the
 * microphone stays put because a transform leaves the layout alone.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', padding: 20 },
  text: { fontSize: 15, lineHeight: 22, color: ThemeColors.contentColor },
  area: { width: 120, height: 120, marginTop: 10, alignItems: 'center', justifyContent: 'center' },
  circle: { ...StyleSheet.absoluteFill, borderRadius: 60, opacity: 0.18 },
});
