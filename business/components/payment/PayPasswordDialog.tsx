import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Target } from '@/app/navigation/targets';
import { getPwdMD5 } from '@/app/request/signature';
import { ThemeColors } from '@/common/base/theme';
import { AppAlert } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { payPasswordLength, PayPasswordPad } from './PayPasswordPad';

export const offerToSetPayPassword = (open: (target: Target) => unknown) =>
  AppAlert.alert('', '您还未设置支付密码，请先设置支付密码', [
    { text: '取消' },
    { text: '确定', onPress: () => open({ page: 'ModifyInfoPage', params: { title: '设置支付密码' } }) },
  ]);

interface Props {
  visible: boolean;
  title: string;
  above?: ReactNode;
  below?: ReactNode;
  /** What was typed outlasts a tap outside and the back key. */
  keepsDigits?: boolean;
  onClose: () => void;
  /** Gets the digest, as soon as the last digit is typed. */
  onComplete: (payPwd: string) => void;
}

export function PayPasswordDialog({ visible, title, above, below, keepsDigits, onClose, onComplete }: Props) {
  const [digits, setDigits] = useState('');
  const clearAndClose = () => {
    setDigits('');
    onClose();
  };
  const type = (text: string) => {
    if (!visible) return; // the dialog is fading out
    if (text.length < payPasswordLength) return setDigits(text);
    clearAndClose();
    onComplete(getPwdMD5(text));
  };
  return (
    <AlertDialog
      visible={visible}
      hiddenTitle
      button={[]}
      onCancel={keepsDigits ? onClose : clearAndClose}
      contentEl={
        <View style={styles.content}>
          <Text style={styles.title}>{title}</Text>
          {above}
          <PayPasswordPad value={digits} onChangeText={type} onDone={clearAndClose} />
          {below}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  content: { alignSelf: 'stretch', alignItems: 'center', gap: 15 },
  title: { fontSize: 19, lineHeight: 26, fontWeight: '700', color: ThemeColors.titleColor },
});
