import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { CommonDialog } from './CommonDialog';
import { Icon } from '../media/Icon';

interface VoiceDialogProps {
  visible: boolean;
  /** Of the circle around the microphone. */
  volumeScale: number;
  /** A second line: what to say. */
  hint?: string;
  onCancel: () => void;
  /** For the back key and a tap beside the dialog, where they differ from "取消". */
  onDismiss?: () => void;
  /** Adds the button "说完了" and takes the line under the title away. */
  onDone?: () => void;
}

export const VoiceDialog = ({
  visible,
  volumeScale,
  hint,
  onCancel,
  onDismiss = onCancel,
  onDone,
}: VoiceDialogProps) => (
  <CommonDialog
    visible={visible}
    title="语音输入"
    hiddenLine={!!onDone}
    onCancel={onDismiss}
    buttons={[
      { text: '取消', onPress: onCancel },
      ...(onDone ? [{ text: '说完了', onPress: onDone, textStyle: { color: ThemeColors.getThemeColor() } }] : []),
    ]}
  >
    <View style={styles.content}>
      <Text style={styles.text}>正在仔细聆听, 请开始语音输入</Text>
      {!!hint && <Text style={styles.hint}>{hint}</Text>}
      <View style={styles.area}>
        <View
          style={[styles.circle, { backgroundColor: ThemeColors.getThemeColor(), transform: [{ scale: volumeScale }] }]}
        />
        <Icon name="mic" size={40} color={ThemeColors.getThemeColor()} />
      </View>
    </View>
  </CommonDialog>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', padding: 20 },
  text: { fontSize: 15, lineHeight: 22, color: ThemeColors.contentColor },
  hint: { marginTop: 4, fontSize: 13, lineHeight: 19, textAlign: 'center', color: ThemeColors.contentColor },
  area: { width: 120, height: 120, marginTop: 10, alignItems: 'center', justifyContent: 'center' },
  circle: { ...StyleSheet.absoluteFill, borderRadius: 60, opacity: 0.18 },
});
