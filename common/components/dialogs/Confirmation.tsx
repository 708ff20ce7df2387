/*
 * Puts a question to the user through `AlertDialog` and keeps no state: the caller sets `visible`,
 * and both buttons call `onClose` so that the caller can clear it. With a `hint`, the text and the
 * hint go together into `contentEl`; with none, or an empty one, `contentEl` is false and the
 * question is passed as `content` alone.
 */
import { StyleSheet, Text } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { AlertDialog } from './CommonDialog';

interface ConfirmationProps {
  visible: boolean;
  text?: string;
  /** In small letters under the text. */
  hint?: string;
  confirmText?: string;
  /** Of the confirming button. */
  color?: string;
  /** Only its two buttons close it. */
  needsAnswer?: boolean;
  onClose: () => void;
  /** Called after `onClose`. */
  onConfirm?: () => void;
}

/** A question without a title. */
export function Confirmation({
  visible,
  text,
  hint,
  confirmText = '确定',
  color = ThemeColors.getThemeColor(),
  needsAnswer,
  onClose,
  onConfirm,
}: ConfirmationProps) {
  const confirm = () => {
    // Closing comes first, so state that `onConfirm` sets, for instance to open a next dialog, is
    // not overwritten by what `onClose` sets.
    onClose();
    onConfirm?.();
  };
  return (
    <AlertDialog
      visible={visible}
      hiddenTitle
      content={text}
      contentEl={
        !!hint && (
          <>
            <Text style={styles.text}>{text}</Text>
            <Text style={styles.hint}>{hint}</Text>
          </>
        )
      }
      onCancel={needsAnswer ? undefined : onClose}
      button={[
        { text: '取消', onPress: onClose },
        { text: confirmText, textStyle: { color }, onPress: confirm },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 16, lineHeight: 22, fontWeight: '700', textAlign: 'center', color: ThemeColors.titleColor },
  hint: { fontSize: 13, lineHeight: 18, textAlign: 'center', color: ThemeColors.contentColor },
});
