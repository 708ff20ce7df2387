import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { Toast } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { passWordCheckUtil } from '@/app/format/validators';
import { useNavigation } from '@/app/navigation/hooks';
import { getPwdMD5 } from '@/app/request/signature';
import { spendingCode } from '@/business/components/smsCode/spendingCode';
import { clientProof } from '@/business/domain/account/login';
import { updatePassWordAction } from '@/business/domain/user/userApi';
import { NewPasswordForm, type ProvedMobile } from './NewPasswordForm';

/** The new password of somebody who had forgotten the old one. */
export default function PasswordPage({ userMobile, verifyId, verifyCode }: ProvedMobile) {
  const [isChanged, setIsChanged] = useState(false);
  const { popTo } = useNavigation();
  const ask = useAsk();

  const submit = useSubmit(async (password: string, repeated: string) => {
    if (!password) return Toast.showShortBottom('密码不能为空~');
    if (!passWordCheckUtil(password)) return Toast.showShortCenter('请输入6-12位字母+数字组合~');
    if (!repeated) return Toast.showShortBottom('密码不能为空~');
    if (password !== repeated) return Toast.showShortBottom('两次密码不一致~');
    const proof = { userMobile, verifyId, verifyCode, sign: clientProof() };
    await spendingCode(ask(updatePassWordAction, { ...proof, userPwd: getPwdMD5(password) }));
    setIsChanged(true);
  });

  const openLogin = () => {
    setIsChanged(false);
    void popTo({ page: 'LoginPage' });
  };

  return (
    <>
      <NewPasswordForm
        title="找回密码"
        fieldProps={{ icon: 'lock', maxLength: 20, clearButtonMode: 'while-editing' }}
        onSubmit={submit}
      />
      <AlertDialog
        visible={isChanged}
        title="完成修改"
        content="您的密码已经修改成功"
        onCancel={() => setIsChanged(false)}
        button={[
          {
            text: '点击前去登录',
            onPress: openLogin,
            buttonStyle: { backgroundColor: 'white' },
            buttonTextStyle: { color: '#FF4400' },
          },
        ]}
      />
    </>
  );
}
