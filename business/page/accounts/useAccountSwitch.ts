import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { AppAlert, Toast } from '@/common/base/toast';
import { getPwdMD5 } from '@/app/request/signature';
import { useAppSelector } from '@/app/store/hooks';
import { clientProof } from '@/business/domain/account/login';
import { forgetAccount, readAccounts, type LoginHistoryEntry } from './rememberedAccounts';
import { useSignIn } from './useSignIn';

export function useAccountSwitch() {
  const { data: accounts, setData: setAccounts } = useLoad(() => readAccounts().catch(() => []));
  const currentName = useAppSelector(({ user }) => user.userInfo.userName);
  const signIn = useSignIn();

  const change = useSubmit(async ({ userName, password }: LoginHistoryEntry) => {
    if (userName === currentName) return;
    const fields = { userName, password, userPwd: getPwdMD5(password), sign: clientProof(), type: 'account' } as const;
    await signIn({ ...fields, tag: '', userMobile: '', verifyCode: '', verifyId: '' });
  });

  function forget({ userName }: LoginHistoryEntry) {
    if (userName === currentName) return Toast.showShortCenter('无法删除登录的用户');
    const remove = () => {
      setAccounts((shown = []) => shown.filter(account => account.userName !== userName));
      forgetAccount(userName).catch(() => {}); // it's asked for again at the next visit
    };
    AppAlert.alert('', '确定删除该用户吗?', [{ text: '确定', onPress: remove }, { text: '取消' }]);
  }

  return { accounts, currentName, change, forget };
}
