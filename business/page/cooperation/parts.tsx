import { ThemeColors } from '@/common/base/theme';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';

interface ConfirmationProps {
  visible: boolean;
  text: string;
  color?: string;
  onClose: () => void;
  /** Called when the dialog has been closed. */
  onConfirm: () => void;
}

export function Confirmation({
  visible,
  text,
  color = ThemeColors.getThemeColor(),
  onClose,
  onConfirm,
}: ConfirmationProps) {
  const confirm = () => {
    onClose();
    onConfirm();
  };
  return (
    <AlertDialog
      visible={visible}
      hiddenTitle
      content={text}
      onCancel={onClose}
      button={[{ text: '取消' }, { text: '确定', textStyle: { color }, onPress: confirm }]}
    />
  );
}

/** A row of a `SettingGroup` that only tells something. */
export const factRow = (title: string, value = '') => ({ title, value, right: null });
