/*
 * Leads through setting or changing the pay password on one screen. The server first says whether
 * a password exists; if so, the current one has to be confirmed before the stages for the new one
 * appear. The digest of the confirmed password is kept in state and serves both as the sign that
 * this step is done and as the old password in the final request.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { getPwdMD5 } from '@/app/request/signature';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { ScrollPage } from '@/common/components/page/Page';
import { payPasswordLength, PayPasswordPad } from '@/business/components/payment/PayPasswordPad';
import {
  changePayPwdAction,
  checkPayPwdAction,
  isSetPayPwdAction,
  setPayPwdAction,
} from '@/business/domain/account/balanceApi';
import type { PhoneVerification } from '@/business/domain/types/funds';
import { NewPasswordStages, Stage } from './PasswordStages';
import { TextLink } from './TextLink';

/** Sets the first pay password, or changes it once the current one is confirmed. */
export default function ModifyPayPasswordPage({ verifyId, verifyCode }: PhoneVerification) {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  const ask = useAsk();
  const [text, setText] = useState('');
  // Holds the digest, never the typed text. While it is empty and a password exists, the
  // confirmation stage stays on screen.
  const [oldPayPwd, setOldPayPwd] = useState('');
  const { data } = useLoad(() => ask(isSetPayPwdAction, { userId }));
  const hasPassword = data?.isSetPayPwd === 1;

  const confirmCurrent = useSubmit(async () => {
    if (!text) return Toast.showShortBottom('密码不能为空~');
    // The pad reports completion through onDone, but an incomplete entry is still refused here
    // before it is hashed and sent.
    if (text.length < payPasswordLength) return Toast.showShortBottom('请输入完整的密码~');
    const payPwd = getPwdMD5(text);
    await ask(checkPayPwdAction, { userId, payPwd });
    // Set only after the server has accepted the digest. Moving this above the request would open
    // the next stage for an unconfirmed password.
    setOldPayPwd(payPwd);
  });
  // The value is sent as received, without hashing it here. A change needs the old digest next to
  // the new one; a first password has none and uses a different action and field name. Both carry
  // the phone verification.
  const save = (digest: string) =>
    hasPassword
      ? ask(changePayPwdAction, { userId, verifyId, verifyCode, newPayPwd: digest, oldPayPwd })
      : ask(setPayPwdAction, { userId, verifyId, verifyCode, payPwd: digest });

  // Where the flow ends depends on the case: a change finishes at the account manager, a first
  // password at the fund account. The forgotten link passes the same phone verification on.
  return (
    <ScrollPage title="修改支付密码" ground="white">
      {hasPassword && !oldPayPwd ? (
        <Stage prompt="请输入支付密码已验证身份">
          <PayPasswordPad isDigitsOnly={false} value={text} onChangeText={setText} onDone={confirmCurrent} />
          <View style={styles.forgotten}>
            <TextLink
              title="忘记密码？"
              onPress={() => pushTo({ page: 'ForgetPayPwdPage', params: { verifyId, verifyCode } })}
            />
          </View>
        </Stage>
      ) : (
        <NewPasswordStages save={save} endsAt={hasPassword ? 'AccountManagerPage' : 'FundAccountPage'} />
      )}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({ forgotten: { alignItems: 'flex-end' } });
