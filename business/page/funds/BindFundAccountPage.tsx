/*
 * Binds a payout account after checking the holder's details and a code sent to the user's
 * registered mobile. The account fields are local state, while captcha, text message code and
 * verification id live in useSmsVerification and are shown by CodeFields. Submit walks through the
 * fields from top to bottom, stops at the first problem with a toast, and sends everything in a
 * single request.
 */
import { useState } from 'react';
import { formatPhone } from '@/app/format/phones';
import { aliPayAccountCheckUtil, idCardNumCheckUtil } from '@/app/format/validators';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useAppSelector } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { FormPage } from '@/common/components/page/FormPage';
import { FieldNote } from '@/business/components/fields/FieldNote';
import { IconField } from '@/business/components/fields/IconField';
import { payoutLabel } from '@/business/components/payment/providers';
import { CodeFields } from '@/business/components/smsCode/CodeFields';
import { spendingCode } from '@/business/components/smsCode/spendingCode';
import { useSmsVerification } from '@/business/components/smsCode/useSmsVerification';
import { setBankCardInfoAction } from '@/business/domain/account/balanceApi';

/** Binds the one payout account ("0") or replaces it ("2"). */
export default function BindFundAccountPage({ isReplace }: { isReplace: '0' | '2' }) {
  // The code goes to this stored number, which is displayed at the bottom of the form but can't be
  // edited here.
  const { userId = '', userMobile = '' } = useAppSelector(({ user }) => user.userInfo);
  const [bankCard, setBankCard] = useState('');
  const [realName, setRealName] = useState('');
  const [idCard, setIdCard] = useState('');
  const check = useSmsVerification({
    mobile: userMobile,
    isExists: '0',
    onSent: () => Toast.showShortBottom('发送成功~'),
  });
  const ask = useAsk();
  const close = useClosePage();
  const label = payoutLabel();

  const submit = useSubmit(async () => {
    // Id and code are taken from the same verification state, since the server receives them as a
    // pair.
    const { verifyId, verifyCode } = check;
    if (!bankCard) return Toast.showShortBottom(`请输入${label}账号~`);
    // Checked after the empty test so that a blank field gets the request to fill it in, not a
    // complaint about its format.
    if (!aliPayAccountCheckUtil(bankCard)) return Toast.showShortBottom(`${label}格式不对~`);
    if (!realName) return Toast.showShortBottom('请输入账户真实姓名~');
    if (!idCardNumCheckUtil(idCard)) return Toast.showShortBottom('请输入正确的身份证号~');
    // The captcha text is only required to be present and isn't part of the request below; what is
    // sent is the id and the message code.
    if (!check.captchaText) return Toast.showShortBottom('请输入图形验证码~');
    if (!verifyCode) return Toast.showShortBottom('请输入收到的短信验证码~');
    // The request promise is handed to spendingCode, and the result is awaited: if it rejects, the
    // page stays open with the entries intact. isReplace is passed on unchanged from the page
    // parameter, and the user id travels as proxyId.
    await spendingCode(
      ask(setBankCardInfoAction, { realName, bankCard, idCard, isReplace, proxyId: userId, verifyId, verifyCode }),
    );
    close();
    return 'done';
  });

  return (
    <FormPage title="绑定提现账号" submitTitle="完成" onSubmit={submit}>
      <FieldNote>请输入完整的{label}账号，以免打款失败</FieldNote>
      <IconField
        label={label}
        placeholder={`请输入${label}账号`}
        autoCapitalize="none"
        value={bankCard}
        onChangeText={setBankCard}
      />
      <IconField label="账号姓名" placeholder="请输入账号姓名" value={realName} onChangeText={setRealName} />
      <IconField label="身份证号" placeholder="请输入身份证号" value={idCard} onChangeText={setIdCard} />
      <CodeFields
        check={check}
        captchaField={{
          label: '图形码',
          captcha: check.hasCaptcha ? check.captcha : undefined,
          // Focusing the field fetches a captcha only when there is none yet. Coming back to the
          // field keeps the current picture, so text already typed for it remains usable.
          onFocus: () => check.hasCaptcha || check.renewCaptcha(),
        }}
        codeField={{ label: '验证码', isOutlined: true }}
      />
      <FieldNote>验证码发送到手机: {formatPhone(userMobile)}</FieldNote>
    </FormPage>
  );
}
