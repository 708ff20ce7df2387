/*
 * Asks for a courier's phone number and hands it to `onAccount` once it passes the check. A number
 * that fails shows a toast and leaves the dialog open with its text.
 */
import { useState } from 'react';
import { checkIsPhoneNum } from '@/app/format/phones';
import { Toast } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { DialogField } from '@/common/components/dialogs/DialogField';

interface Props {
  visible: boolean;
  onClose: () => void;
  onAccount: (mobile: string) => void;
}

export function CourierAccountDialog({ visible, onClose, onAccount }: Props) {
  const [account, setAccount] = useState('');
  const leave = () => {
    setAccount('');
    onClose();
  };
  const confirm = () => {
    if (!checkIsPhoneNum(account)) return Toast.showShortBottom('请输入正确的手机号～');
    // `leave` resets the state, but `account` in this closure still holds the typed number for the
    // next line.
    leave();
    onAccount(account);
  };
  return (
    <AlertDialog
      visible={visible}
      title="请输入众邮快递员的账号"
      onCancel={onClose}
      contentEl={
        <DialogField placeholder="请输入账号" keyboardType="number-pad" value={account} onChangeText={setAccount} />
      }
      button={[
        { text: '取消', onPress: leave },
        { text: '确定', onPress: confirm },
      ]}
    />
  );
}
