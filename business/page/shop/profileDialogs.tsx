/*
 * Holds the dialogs for viewing and changing the shop's photo, phone number and name, and the
 * notice that a review was submitted. None of them keeps state of its own: the caller passes in
 * the visibility or the typed text and learns of the outcome through callbacks. The two text
 * dialogs fold both into one value, where undefined means closed. Saving is left to the caller as
 * well.
 */
import { Image, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { callPhone } from '@/app/device/callPhone';
import { getScreenHeight, getScreenWidth } from '@/common/base/screen';
import { appNameTitle, ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { DialogField } from '@/common/components/dialogs/DialogField';
import { ModalBaseView } from '@/common/components/dialogs/ModalBaseView';
import { Icon } from '@/common/components/media/Icon';
import { settings } from '@/settings';

interface Shown {
  visible: boolean;
  onClose: () => void;
}

export function PhotoViewer({ uri, visible, onClose, onChange }: Shown & { uri?: string; onChange: () => void }) {
  // Closes the viewer before starting the change, so that whatever onChange opens doesn't have to
  // share the screen with this modal.
  const change = () => {
    onClose();
    onChange();
  };
  return (
    <ModalBaseView visible={visible} animationType="fade" onCancel={onClose}>
      <Image style={styles.photo} source={{ uri }} resizeMode="contain" />
      <TouchableOpacity style={styles.change} onPress={change} accessibilityRole="button">
        <Icon name="photograph" size={24} color={ThemeColors.titleColor} />
        <Text style={styles.changeText}>修改</Text>
      </TouchableOpacity>
    </ModalBaseView>
  );
}

interface TextDialogProps {
  /** Undefined while the dialog is closed. */
  typed?: string;
  /**
   * Called with text on each edit, and with undefined to close the dialog.
   */
  setTyped: (typed?: string) => void;
  onSave: (text: string) => void;
}

/**
 * An empty string still counts as open, so the operator can clear the field and go on typing.
 */
export function PhoneDialog({ typed, setTyped, onSave }: TextDialogProps) {
  // Only undefined is held back; a cleared field is passed to onSave as an empty string. The text
  // is handed over before the state is reset.
  const save = () => {
    if (typed !== undefined) onSave(typed);
    setTyped(undefined);
  };
  return (
    <AlertDialog
      visible={typed !== undefined}
      title="修改联系电话"
      onCancel={() => setTyped(undefined)}
      button={[{ text: '取消' }, { text: '确定', onPress: save }]}
      contentEl={
        <DialogField placeholder="手机号/固号" keyboardType="numeric" value={typed ?? ''} onChangeText={setTyped} />
      }
    />
  );
}

/**
 * The brand and the closing 店 are drawn around the field as fixed text, so typed and the saved
 * value hold only the part between them. For the whole name the caller has to add both again.
 */
export function NameDialog({ typed, setTyped, onSave }: TextDialogProps) {
  const save = () => {
    // Returning here leaves typed as it is, so the dialog stays visible and the name can be
    // corrected.
    if (typed === '') return Toast.showShortBottom('店铺名称不能为空~');
    if (typed) onSave(typed);
    setTyped(undefined);
  };
  return (
    <AlertDialog
      visible={typed !== undefined}
      title="店铺名称"
      onCancel={() => setTyped(undefined)}
      button={[{ text: '确定', onPress: save }]}
      contentEl={
        <DialogField
          before={appNameTitle()}
          after="店"
          accessibilityLabel="店铺名称"
          maxLength={18}
          value={typed ?? ''}
          onChangeText={setTyped}
        />
      }
    />
  );
}

export function SubmittedDialog({ visible, onClose, onDone }: Shown & { onDone: () => void }) {
  // Builds a press handler that closes the notice and then carries on. Dismissing the dialog
  // without a button calls onClose alone, so onDone doesn't run then.
  const closeAnd = (next: () => unknown) => () => {
    onClose();
    next();
  };
  return (
    <AlertDialog
      visible={visible}
      hiddenTitle
      onCancel={onClose}
      button={[
        { text: '呼叫', onPress: closeAnd(() => callPhone({ num: settings.customerServicePhone })) },
        { text: '确定', onPress: closeAnd(onDone) },
      ]}
      contentEl={
        <>
          <Icon name="ok" size={60} color="#44B549" />
          <Text style={styles.submitted}>审核已提交</Text>
          <Text style={styles.text}>
            {`客服审核时间为早8:00-晚8:00,如急需使用请拨打电话:${settings.customerServicePhoneText},联系客服进行审核。`}
          </Text>
        </>
      }
    />
  );
}

/**
 * The photo leaves 100 of the screen's height free, which makes room for the change button of 64
 * below it. A radius of 32, half that size, makes the button round.
 */
const styles = StyleSheet.create({
  photo: { width: getScreenWidth(), height: getScreenHeight() - 100 },
  change: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: 64,
    height: 64,
    borderRadius: 32,
    backgroundColor: 'white',
  },
  changeText: { fontSize: 12, lineHeight: 16, color: ThemeColors.titleColor },
  submitted: { marginVertical: 10, fontSize: 19, lineHeight: 26, fontWeight: '700', color: ThemeColors.titleColor },
  text: { fontSize: 14, lineHeight: 22, color: ThemeColors.contentColor },
});
