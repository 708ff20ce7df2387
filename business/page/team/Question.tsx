/*
 * Asks a question in an alert with a cancel and a confirm button.
 */
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';

interface Props {
  visible: boolean;
  text?: string;
  confirmText?: string;
  onClose: () => void;
  onConfirm?: () => void;
}

/** Only its two buttons close it. */
export function Question({ visible, text, confirmText = '确定', onClose, onConfirm }: Props) {
  // Closes first, so that whatever `onConfirm` sets or opens comes after the close and isn't
  // undone by it.
  const confirm = () => {
    onClose();
    onConfirm?.();
  };
  return (
    <AlertDialog
      visible={visible}
      hiddenTitle
      content={text}
      button={[
        { text: '取消', onPress: onClose },
        { text: confirmText, onPress: confirm },
      ]}
    />
  );
}
