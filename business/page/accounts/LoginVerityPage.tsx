/*
 * Has the user prove by SMS code that they hold the account's number, for either of two purposes.
 * With type "modifyPassword" the code is checked on its own and handed to the page for the new
 * password. With loginParams the waiting login goes out through useSignIn with the proof added.
 * The type wins if both are given; with neither, a press does no more than test the fields.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { Toast } from '@/common/base/toast';
import { useNavigation } from '@/app/navigation/hooks';
import { checkVerifyCodeAction } from '@/app/request/commonApi';
import { useAppSelector } from '@/app/store/hooks';
import { IconField } from '@/business/components/fields/IconField';
import { CodeFields } from '@/business/components/smsCode/CodeFields';
import { useAccountVerification } from '@/business/components/smsCode/useSmsVerification';
import type { LoginRequest } from '@/business/domain/account/login';
import { FormPage } from '@/common/components/page/FormPage';
import { useSignIn } from './useSignIn';

interface Props {
  /** The login that the server wants proved. */
  loginParams?: LoginRequest;
  /** "modifyPassword": the proof leads to a new password instead. */
  type?: string;
}

/** The user proves that the account's mobile number is theirs. */
export default function LoginVerityPage({ loginParams, type }: Props) {
  const ownMobile = useAppSelector(({ user }) => user.userInfo.userMobile);
  // The login's own number comes first, because the stored one may be missing or belong to another
  // account. || also passes over an empty string, which ?? would keep.
  const mobile = loginParams?.userMobile || ownMobile || '';
  const check = useAccountVerification(mobile);
  const { verifyCode, verifyId } = check;
  const { pushTo } = useNavigation();
  const ask = useAsk();
  const signIn = useSignIn();

  // The login branch makes no separate check: id and code travel with the login itself.
  const submit = useSubmit(async () => {
    if (!check.captchaText) return Toast.showShortBottom('请输入图形验证码~');
    if (!verifyCode) return Toast.showShortBottom('请输入短信验证码~');
    if (!verifyId) return Toast.showShortBottom('请先发送验证码~');
    if (type === 'modifyPassword') {
      await ask(checkVerifyCodeAction, { mobile, verifyCode, verifyId });
      await pushTo({ page: 'ModifyPasswordPage', params: { verifyId, verifyCode, userMobile: mobile } });
    } else if (loginParams) {
      // loginParams is spread first, so the fresh id and code replace any it already carries.
      await signIn({ ...loginParams, verifyId, verifyCode });
    }
  });

  // The number is shown but locked, since the proof has to be for this account's number.
  return (
    <FormPage title={type ? '修改密码' : '登录验证'} submitTitle="确定" onSubmit={submit}>
      <IconField icon="phone" placeholder="请输入手机号" value={mobile} editable={false} />
      <CodeFields check={check} codeField={{ countdownColor: '#898989' }} />
    </FormPage>
  );
}
