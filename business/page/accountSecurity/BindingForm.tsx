/*
 * Binds the station to an account at a second service, or removes that binding. Binding takes two
 * requests: the typed login is verified first, and the id that comes back, not the typed name, is
 * then saved for the station along with its position. The verified name is also kept in storage
 * under the station's id until unbinding empties it. Whether the unbind button appears depends on
 * the binding that is loaded for the form.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { setSerializer } from '@/app/storage/storage';
import { useAppSelector } from '@/app/store/hooks';
import { appNameAlias } from '@/common/base/edition';
import { AppAlert, Toast } from '@/common/base/toast';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { FormPage } from '@/common/components/page/FormPage';
import { IconField } from '@/business/components/fields/IconField';
import {
  cancelAccountBindingAction,
  getAccountBindingAction,
  saveOrUpdateAccountBindingAction,
  userAction,
} from './gpApi';

/**
 * Serves as the field's placeholder and, with ~ added, as the toast when the field is empty.
 */
const accountPrompt = `请输入${appNameAlias}共配账号`;
const passwordPrompt = `请输入${appNameAlias}共配登录密码`;

/** Binds the station's account at the co-distribution service, which its own login proves. */
export function BindingForm({ title }: { title: string }) {
  const { userId = '', lat, lng } = useAppSelector(({ user }) => user.userInfo);
  const [gpAccount, setGpAccount] = useState('');
  const [gpPassword, setGpPassword] = useState('');
  const ask = useAsk();
  const close = useClosePage();
  // Boolean() around the id below keeps a bare 0 or '' out of the tree, where React Native accepts
  // text only inside Text.
  const { data: bindingInfo } = useLoad(() => ask(getAccountBindingAction, { userId }));
  // Without a name it stores '', which is how unbind clears the entry; a verified login that
  // brings no name does the same.
  const keepName = (value = '') => setSerializer({ userId, key: 'gpName', value });

  const bind = useSubmit(async () => {
    if (!gpAccount) return Toast.showShortBottom(`${accountPrompt}~`);
    if (!gpPassword) return Toast.showShortBottom(`${passwordPrompt}~`);
    // The action yields the whole envelope, so name and id are read from under data. Without an
    // envelope the form stays open, and nothing is stored or saved.
    const verified = await ask(userAction, { userName: gpAccount, password: gpPassword });
    if (!verified) return;
    await keepName(verified.data?.name);
    await ask(saveOrUpdateAccountBindingAction, { userId, bindingAccount: verified.data?.bindId, lat, lot: lng });
    Toast.showShortBottom('绑定成功~');
    close();
    return 'done';
  });

  const unbind = useSubmit(async () => {
    // The stored name is emptied only after this await, so a rejected cancellation leaves it in
    // place.
    await ask(cancelAccountBindingAction, { userId });
    await keepName();
    Toast.showShortCenter('解绑成功~');
    close();
    return 'done';
  });
  // Only the second button carries a handler, so 取消 sends nothing.
  const askToUnbind = () =>
    AppAlert.alert('', '确定要解绑供配账号？', [{ text: '取消' }, { text: '确定', onPress: unbind }]);

  return (
    <FormPage
      title={title}
      submitTitle="绑定"
      onSubmit={bind}
      underSubmit={
        Boolean(bindingInfo?.bindingId) && <ThemeButton title="解绑" style={styles.unbind} onPress={askToUnbind} />
      }
    >
      <IconField
        icon="truck"
        placeholder={accountPrompt}
        autoCapitalize="none"
        value={gpAccount}
        onChangeText={setGpAccount}
      />
      <IconField
        icon="lock"
        placeholder={passwordPrompt}
        autoCapitalize="none"
        secureTextEntry
        value={gpPassword}
        onChangeText={setGpPassword}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({ unbind: { marginTop: 35, borderWidth: 1, backgroundColor: 'white' } });
