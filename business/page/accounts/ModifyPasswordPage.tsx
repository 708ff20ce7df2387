import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { Toast } from '@/common/base/toast';
import { navigate } from '@/app/navigation/actions';
import { useNavigation } from '@/app/navigation/hooks';
import { getPwdMD5 } from '@/app/request/signature';
import { spendingCode } from '@/business/components/smsCode/spendingCode';
import { updatePassWordAction } from '@/business/domain/user/userApi';
import { NewPasswordForm, type ProvedMobile } from './NewPasswordForm';

/** The signed-in user's new password; after it the user signs in again. */
export default function ModifyPasswordPage({ userMobile, verifyId, verifyCode }: ProvedMobile) {
  const { resetTo } = useNavigation();
  const ask = useAsk();

  const submit = useSubmit(async (password: string, repeated: string) => {
    if (!password) return Toast.showShortCenter('密码不能为空');
    if (password !== repeated) return Toast.showShortCenter('两次密码不一致');
    await spendingCode(ask(updatePassWordAction, { verifyId, verifyCode, userMobile, userPwd: getPwdMD5(password) }));
    await resetTo({ index: 0, actions: [navigate({ page: 'LoginPage' })] });
    return 'done';
  });

  return <NewPasswordForm title="修改密码" fieldProps={{ icon: 'phone' }} onSubmit={submit} />;
}
