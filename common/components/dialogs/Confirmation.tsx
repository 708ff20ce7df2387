import { ThemeColors } from '@/common/base/theme';
import { AlertDialog } from './CommonDialog';

interface ConfirmationProps {
  visible: boolean;
  text?: string;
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
  confirmText = '确定',
  color = ThemeColors.getThemeColor(),
  needsAnswer,
  onClose,
  onConfirm,
}: ConfirmationProps) {
  const confirm = () => {
    onClose();
    onConfirm?.();
  };
  return (
    <AlertDialog
      visible={visible}
      hiddenTitle
      content={text}
      onCancel={needsAnswer ? undefined : onClose}
      button={[
        { text: '取消', onPress: onClose },
        { text: confirmText, textStyle: { color }, onPress: confirm },
      ]}
    />
  );
}
