/*
 * Puts a single text field into a `CommonDialog` with a cancel and a confirm button. The text
 * lives with the caller: typing goes out through `onChange` and comes back as `comment`.
 */
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { BaseTextInput, type BaseTextInputProps } from '@/common/components/inputs/BaseTextInput';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';

interface RemarkDialogProps extends Pick<BaseTextInputProps, 'autoCapitalize'> {
  visible: boolean;
  title: string;
  placeholder: string;
  /**
   * A caller that does not store what `onChange` brings leaves the field unchanged.
   */
  comment: string;
  /** Opens the keyboard at once. */
  autoFocus?: boolean;
  confirmText?: string;
  onChange: (comment: string) => void;
  /**
   * Serves the cancel button and is also passed on to `CommonDialog` with the remaining props.
   */
  onCancel: () => void;
  /**
   * Gets no text, so the caller reads the remark from its own state.
   */
  onConfirm: () => void;
}

/** Asks whether parcels shall leave, and for a remark that goes with them. */
export const RemarkDialog = ({
  comment,
  placeholder,
  autoFocus,
  autoCapitalize,
  confirmText = '确定',
  onChange,
  onConfirm,
  ...dialog
}: RemarkDialogProps) => (
  <CommonDialog
    {...dialog}
    buttons={[
      { text: '取消', onPress: dialog.onCancel },
      { text: confirmText, onPress: onConfirm },
    ]}
  >
    <BaseTextInput
      style={styles.field}
      value={comment}
      autoFocus={autoFocus}
      autoCapitalize={autoCapitalize}
      placeholder={placeholder}
      onChangeText={onChange}
    />
  </CommonDialog>
);

const styles = PlatformStyleSheet.create({
  field: {
    height: 44,
    margin: 20,
    paddingHorizontal: 12,
    borderRadius: 4,
    fontSize: 15,
    backgroundColor: ThemeColors.inputBgColor,
  },
});
