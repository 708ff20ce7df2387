import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { IconField } from '@/business/components/fields/IconField';
import { clientProof } from '@/business/domain/account/login';
import { FormPage } from '@/common/components/page/FormPage';
import { useSignIn } from './useSignIn';

/** A member of a station's team signs in under the owner's number and two digits of their own. */
export default function TeamLoginPage() {
  const [mobile, setMobile] = useState('');
  const [subName, setSubName] = useState('');
  const [password, setPassword] = useState('');
  const signIn = useSignIn();

  const submit = useSubmit(async () => {
    if (!mobile) return Toast.showShortBottom('请填写主账号手机号~');
    if (!subName) return Toast.showShortBottom('请填写子账号~');
    if (!password) return Toast.showShortBottom('请填写密码~');
    const userName = `${mobile}-${subName}`;
    // The server expects a member's password as typed.
    await signIn({ userName, userPwd: password, subUser: '1', subName, sign: clientProof() });
  });

  return (
    <FormPage title="团队成员登录" submitTitle="确定" onSubmit={submit}>
      <View style={styles.account}>
        <IconField
          icon="phone"
          placeholder="主账号手机号"
          keyboardType="number-pad"
          maxLength={11}
          fieldStyle={styles.mobile}
          value={mobile}
          onChangeText={setMobile}
        />
        <Text style={styles.dash}>-</Text>
        <IconField
          placeholder="两位数字"
          keyboardType="number-pad"
          maxLength={2}
          fieldStyle={styles.subName}
          value={subName}
          onChangeText={setSubName}
        />
      </View>
      <IconField
        icon="lock"
        placeholder="请输入登录密码"
        autoCapitalize="none"
        secureTextEntry
        maxLength={12}
        value={password}
        onChangeText={setPassword}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  account: { flexDirection: 'row' },
  mobile: { flex: 1 },
  dash: { width: 30, marginTop: 10, fontSize: 16, lineHeight: 49, textAlign: 'center', color: ThemeColors.titleColor },
  subName: { width: 110 },
});
