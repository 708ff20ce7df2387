/*
 * Collects a mobile number and the code sent to it, has them checked, and hands number, id and
 * code to the page for the new password. The number is typed here, so a captcha may have to wait
 * for it: focusing the captcha field fetches the first one, and renewing without a number gives a
 * toast instead. The check hook is given the number from state at each render and returns the code
 * and the id that submit sends.
 */
import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { Toast } from '@/common/base/toast';
import { checkIsPhoneNum } from '@/app/format/phones';
import { useNavigation } from '@/app/navigation/hooks';
import { checkVerifyCodeAction } from '@/app/request/commonApi';
import { IconField } from '@/business/components/fields/IconField';
import { CodeFields } from '@/business/components/smsCode/CodeFields';
import { useSmsVerification } from '@/business/components/smsCode/useSmsVerification';
import { FormPage } from '@/common/components/page/FormPage';

/** Who has forgotten the password proves to hold the account's mobile number. */
export default function ForgetPasswordPage({ phoneNum = '' }: { phoneNum?: string }) {
  // phoneNum only seeds the state; a later change of the prop does not reach the field.
  const [mobile, setMobile] = useState(phoneNum);
  const check = useSmsVerification({ mobile, isExists: '0', onSent: () => Toast.showShortBottom('发送成功~') });
  const { verifyCode, verifyId } = check;
  const { pushTo } = useNavigation();
  const ask = useAsk();

  // Runs when the number field loses focus. A number that fails is wiped, so the functions below
  // only test for an empty string.
  function checkMobile() {
    if (checkIsPhoneNum(mobile)) return;
    Toast.showShortBottom('请输入合法的手机号~');
    setMobile('');
  }

  // Does nothing once a captcha is there, so going back into the field does not replace the
  // picture the user is reading.
  const askForFirstCaptcha = () => {
    if (!check.hasCaptcha && mobile) check.renewCaptcha();
  };
  const renewCaptcha = () => (mobile ? check.renewCaptcha() : Toast.showShortBottom('请输入手机号~'));

  const submit = useSubmit(async () => {
    if (!mobile) return Toast.showShortBottom('请输入手机号~');
    if (!verifyCode) return Toast.showShortBottom('请输入短信验证码~');
    // A code can be typed without one having been sent, so the id is tested on its own.
    if (!verifyId) return Toast.showShortBottom('请先发送验证码～');
    await ask(checkVerifyCodeAction, { mobile, verifyId, verifyCode });
    await pushTo({ page: 'PasswordPage', params: { userMobile: mobile, verifyId, verifyCode } });
  });

  return (
    <FormPage title="找回密码" submitTitle="下一步" onSubmit={submit}>
      <IconField
        icon="phone"
        placeholder="请输入手机号"
        keyboardType="numeric"
        maxLength={11}
        value={mobile}
        onChangeText={setMobile}
        onBlur={checkMobile}
      />
      <CodeFields check={check} captchaField={{ onRenew: renewCaptcha, onFocus: askForFirstCaptcha }} />
    </FormPage>
  );
}
