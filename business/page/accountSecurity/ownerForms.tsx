/*
 * Holds three forms that rest on one proof, a code sent to the number bound to the account.
 * useOwnerCheck supplies that number, the state of the check and the pair of id and code that the
 * requests take. The mobile and super password forms send the pair together with the change
 * itself, while the pay password form has it checked first and hands it to the next page. Each
 * form tests its fields in order, shows a toast for the first gap and sends nothing until its
 * tests pass.
 */
import { useState } from 'react';
import { formatPhone } from '@/app/format/phones';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { checkVerifyCodeAction } from '@/app/request/commonApi';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { AppAlert, Toast } from '@/common/base/toast';
import { FormPage } from '@/common/components/page/FormPage';
import { FieldNote } from '@/business/components/fields/FieldNote';
import { IconField } from '@/business/components/fields/IconField';
import { CodeFields } from '@/business/components/smsCode/CodeFields';
import { spendingCode } from '@/business/components/smsCode/spendingCode';
import { useAccountVerification } from '@/business/components/smsCode/useSmsVerification';
import { updateUserMobileAction } from '@/business/domain/user/userActions';
import { setSuperPasswordAction } from '@/business/domain/user/userApi';

interface Props {
  title: string;
}

/**
 * Shared by the two forms whose fields carry labels; the super password form passes its own texts.
 */
const labelledCode = { label: '验证码', placeholder: '请输入6位短信验证码' };

/** The proof that the user holds the bound number; its captcha is fetched on opening. */
export function useOwnerCheck() {
  // A user without a stored number gives '', so the check and the requests get a string in any
  // case.
  const mobile = useAppSelector(({ user }) => user.userInfo.userMobile) ?? '';
  const check = useAccountVerification(mobile);

  // The pair uses the key names of the requests, so it can be spread into them or passed on whole
  // as page params.
  return { mobile, check, proof: { verifyId: check.verifyId, verifyCode: check.verifyCode } };
}

/**
 * Works in two steps: confirm tests the fields and opens a dialog, and only its second button runs
 * change, which sends the request. The code proves the old number, shown in the note, while
 * newPhoneNum is the one the account moves to.
 */
export function MobileForm({ title }: Props) {
  const { mobile, check, proof } = useOwnerCheck();
  const [newPhoneNum, setNewPhoneNum] = useState('');
  const userId = useStationId();
  const ask = useAsk();
  const close = useClosePage();

  const change = useSubmit(async () => {
    // The request is already running when spendingCode receives its promise. The page closes only
    // if the awaited result does not reject.
    await spendingCode(ask(updateUserMobileAction, { userId, userMobile: newPhoneNum, ...proof }));
    close();
    return 'done';
  });
  // The id is tested first, so a user who has not yet had a code sent is told that before being
  // asked to fill in the fields.
  const confirm = () => {
    if (!proof.verifyId) return Toast.showShortBottom('请先发送验证码~');
    if (!check.captchaText) return Toast.showShortBottom('请输入图形码~');
    if (!proof.verifyCode) return Toast.showShortBottom('请输入短信验证码~');
    if (!newPhoneNum) return Toast.showShortBottom('请输入新的手机号~');
    AppAlert.alert('温馨提示', '手机号可作为登录账号，请谨慎修改', [
      { text: '取消' },
      { text: '修改', onPress: change },
    ]);
  };

  return (
    <FormPage title={title} submitTitle="确定" onSubmit={confirm}>
      <FieldNote>验证码将发送到：{mobile}</FieldNote>
      <CodeFields check={check} captchaField={{ label: '图形码' }} codeField={labelledCode} />
      <IconField
        label="手机号"
        placeholder="请输入新手机号"
        keyboardType="numeric"
        maxLength={11}
        value={newPhoneNum}
        onChangeText={setNewPhoneNum}
      />
    </FormPage>
  );
}

/** Every way to a new pay password begins here. */
export function PayPasswordCheck({ title }: Props) {
  const { mobile, check, proof } = useOwnerCheck();
  const { pushTo } = useNavigation();
  const ask = useAsk();

  const submit = useSubmit(async () => {
    if (!check.captchaText) return Toast.showShortBottom('请输入图形验证码~');
    if (!proof.verifyId) return Toast.showShortBottom('请先发送验证码~');
    // Only asks whether the pair holds; nothing about the password is sent from here. A rejection
    // stops before the next page opens.
    await ask(checkVerifyCodeAction, { mobile, ...proof });
    await pushTo({ page: 'ModifyPayPasswordPage', params: proof });
    // This form stays beneath the pushed page, so its fields are emptied for a user who comes
    // back, and submit then asks for the captcha again. The params already hold the old strings,
    // so the proof passed on is not affected.
    check.setVerifyCode('');
    check.setCaptchaText('');
  });

  return (
    <FormPage title={title} submitTitle="确定" onSubmit={submit}>
      <FieldNote>手机号：{formatPhone(mobile)}</FieldNote>
      <CodeFields
        check={check}
        captchaField={{ label: '图形码', onLeadPress: check.renewCaptcha }}
        codeField={labelledCode}
      />
    </FormPage>
  );
}

/**
 * Spread into both password fields to keep them alike. Without as const the keyboard and
 * autocomplete values would widen to string and no longer fit props that accept only certain
 * words.
 */
const masked = { icon: 'lock', secureTextEntry: true, keyboardType: 'number-pad', autoComplete: 'off' } as const;

/**
 * Sends the new password and the proof in a single request. The second entry is only compared on
 * this page and is not part of what is sent.
 */
export function SuperPasswordForm({ title }: Props) {
  const { mobile, check, proof } = useOwnerCheck();
  const [superPwd, setSuperPwd] = useState('');
  const [superPwdAgain, setSuperPwdAgain] = useState('');
  const ask = useAsk();
  const close = useClosePage();

  const submit = useSubmit(async () => {
    if (!proof.verifyCode) return Toast.showShortBottom('请输入短信验证码~');
    if (!superPwd) return Toast.showShortBottom('请输入超级密码~');
    // Two empty fields would count as equal here, so the test for an empty first entry has to come
    // before. A second field left empty fails this comparison and needs no test of its own.
    if (superPwd !== superPwdAgain) return Toast.showShortBottom('两次输入的密码不一致~');
    await spendingCode(ask(setSuperPasswordAction, { userMobile: mobile, superPassword: superPwd, ...proof }));
    Toast.showShortBottom('设置成功~');
    close();
    return 'done';
  });

  return (
    <FormPage title={title} submitTitle="确定" onSubmit={submit}>
      <IconField icon="phone" value={mobile} editable={false} />
      <CodeFields
        check={check}
        captchaField={{ onLeadPress: check.renewCaptcha }}
        codeField={{ placeholder: '输入验证码', countdownColor: '#898989' }}
      />
      <IconField {...masked} placeholder="请输入8位非重复数字超级密码" value={superPwd} onChangeText={setSuperPwd} />
      <IconField
        {...masked}
        placeholder="请再次输入8位非重复数字超级密码"
        value={superPwdAgain}
        onChangeText={setSuperPwdAgain}
      />
    </FormPage>
  );
}
