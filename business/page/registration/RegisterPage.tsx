/*
 * Collects a phone number, an SMS code and a password typed twice, registers the account and moves
 * on to RegisterShopInfoPage. The phone number is shared with the SMS verification, which supplies
 * the `verifyId` and `verifyCode` that the registration sends. Everything is checked on submitting
 * and not while typing, and the first unmet condition is told in a toast.
 */
import { useState } from 'react';
import { passWordCheckUtil } from '@/app/format/validators';
import { tellingIfLost } from '@/app/hooks/tellingIfLost';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { hostURL } from '@/app/request/hosts';
import { getPwdMD5 } from '@/app/request/signature';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { FormPage } from '@/common/components/page/FormPage';
import { AgreementLine, AgreementLink } from '@/business/components/fields/AgreementLine';
import { IconField } from '@/business/components/fields/IconField';
import { CodeFields } from '@/business/components/smsCode/CodeFields';
import { useSmsVerification } from '@/business/components/smsCode/useSmsVerification';
import { registerAction } from '@/business/domain/account/accountApi';
import { clientProof } from '@/business/domain/account/login';
import { staticPage, userAgreementPath } from '@/business/domain/webAddresses';

/** Focusing the field fetches a captcha only once in a run of the app. */
let needsFirstCaptcha = true;
/**
 * Passed as `onCaptcha`, so the flag falls when the verification reports a captcha, not when the
 * field gets the focus. Being module state, it stays down when the page is closed and opened
 * again.
 */
const noteCaptcha = () => void (needsFirstCaptcha = false);

/**
 * Serves as the placeholder and, with a "~" added, as the toast for an empty or unfit password.
 */
const passwordRule = '密码为6-12位的字母加数字';
/**
 * Shared by both password fields, so that they behave alike. `as const` keeps the literal types
 * that the field's props ask for.
 */
const masked = { icon: 'lock', secureTextEntry: true, autoCapitalize: 'none', autoComplete: 'new-password' } as const;

/** Makes a station's account, then hands its owner to the web pages that take the fee. */
export default function RegisterPage() {
  const [userName, setUserName] = useState('');
  const [password, setPassword] = useState('');
  const [confirmPassword, setConfirmPassword] = useState('');
  const [isChoice, setIsChoice] = useState(false);
  const check = useSmsVerification({
    mobile: userName,
    isExists: '0',
    onCaptcha: noteCaptcha,
    noCaptchaText: '图形验证码错误~',
  });
  const { pushTo } = useNavigation();
  const ask = useAsk();

  // Does nothing while the phone number is empty, since the captcha is fetched for that number.
  const renewCaptcha = () => userName && check.renewCaptcha();
  const read = (uri: string) => void pushTo({ page: 'WebviewHelper', params: { uri } });

  const submit = useSubmit(async () => {
    const { verifyId, verifyCode } = check;
    // The order decides which message is seen. With "abc123" and "abc12" typed, the mismatch is
    // told; the password rule is tested only after both entries agree, and the phone number, the
    // agreement and the code follow.
    if (!password) return Toast.showShortBottom(`${passwordRule}~`);
    if (password !== confirmPassword) return Toast.showShortBottom('两次密码不一致~');
    if (!passWordCheckUtil(password)) return Toast.showShortBottom(`${passwordRule}~`);
    if (!userName) return Toast.showShortBottom('手机号有误~');
    if (!isChoice) return Toast.showShortBottom('请阅读并勾选协议~');
    if (!verifyCode) return Toast.showShortBottom('手机验证码有误~');
    // The password leaves the page only in the form that `getPwdMD5` gives it. `clientProof` is
    // made anew for each submission.
    const account = { userMobile: userName, userPwd: getPwdMD5(password), verifyId, verifyCode, sign: clientProof() };
    // If the answer gets lost, the account may exist all the same. The text therefore advises
    // logging in, as registering a second time could be refused.
    await tellingIfLost(ask(registerAction, account), '注册可能已成功，请尝试登录');
    // Reached only after the registration went through. No `type` is passed, so `pageOfType` picks
    // "pay" and the next page opens at the fee.
    await pushTo({ page: 'RegisterShopInfoPage', params: { userId: '', phone: '' } });
  });

  return (
    <FormPage title="注册" submitTitle="确定注册" onSubmit={submit}>
      <IconField
        icon="phone"
        placeholder="请输入手机号"
        keyboardType="numeric"
        maxLength={11}
        value={userName}
        onChangeText={setUserName}
      />
      <CodeFields
        check={check}
        captchaField={{ onRenew: renewCaptcha, onFocus: () => needsFirstCaptcha && renewCaptcha() }}
        codeField={{ sendTitle: '获取验证码', isOutlined: true }}
      />
      <IconField {...masked} placeholder={passwordRule} value={password} onChangeText={setPassword} />
      <IconField {...masked} placeholder="确认密码" value={confirmPassword} onChangeText={setConfirmPassword} />
      <AgreementLine
        isTicked={isChoice}
        color={isChoice ? '#FF4400' : ThemeColors.lightAssistColor}
        onToggle={() => setIsChoice(!isChoice)}
      >
        我已阅读并接受
        <AgreementLink title="《用户协议》" onPress={() => read(hostURL('h5', userAgreementPath))} />和
        <AgreementLink title="《隐私政策》" onPress={() => read(staticPage('privateProtocol'))} />
      </AgreementLine>
    </FormPage>
  );
}
