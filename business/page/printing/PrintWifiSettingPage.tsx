import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { IconButton } from '@/common/components/inputs/IconButton';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { Spacer } from '@/common/components/rows/lines';
import { Page } from '@/common/components/page/Page';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { sendPrintCustMsgAction } from '@/business/components/printing/printApi';
import type { CloudPrinter } from './usePrinterList';

const wifiSetting = { bizInfo1: 'wifisetting', status: 12 };
const longestText = 15;
const shortestPassword = 8;

/** Tells a cloud box, while it still hangs on the cable, which wireless network to join. */
export default function PrintWifiSettingPage({ printDetail }: { printDetail?: Partial<CloudPrinter> }) {
  const { name = '', udid } = printDetail ?? {};
  const ask = useAsk();
  const userId = useStationId();
  const [account, setAccount] = useState('');
  const [password, setPassword] = useState('');
  const [isPlain, setPlain] = useState(false);

  const connect = useSubmit(async () => {
    if (!account) return Toast.showLongCenter('无线网账号不能为空');
    if (password.length < shortestPassword) return Toast.showLongCenter('无线网密码位数不正确');
    await ask(sendPrintCustMsgAction, {
      data: { datas: JSON.stringify({ account, password }), ext5: '' },
      info: { deviceId: udid, userId, ...wifiSetting },
    });
    Toast.showShortCenter('命令已发送');
  });

  return (
    <Page title={`${name}设置wifi`} ground="white">
      <Spacer />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        <BaseTextInput
          style={styles.field}
          autoFocus
          autoCapitalize="none"
          autoCorrect={false}
          maxLength={longestText}
          placeholder="输入无线网名称（注意大小写）"
          defaultValue={account}
          onChangeText={setAccount}
        />
        <View>
          <BaseTextInput
            style={[styles.field, styles.password]}
            autoCapitalize="none"
            autoCorrect={false}
            secureTextEntry={!isPlain}
            maxLength={longestText}
            placeholder="输入无线密码（注意大小写）"
            defaultValue={password}
            onChangeText={setPassword}
          />
          <IconButton
            name={isPlain ? 'eye' : 'eye-off'}
            size={20}
            color={ThemeColors.contentColor}
            label="显示密码"
            style={styles.eye}
            onPress={() => setPlain(!isPlain)}
          />
        </View>
        <Text style={[styles.hint, { color: ThemeColors.getThemeColor() }]}>
          首先拿出产品里面的网线连接云盒到路由器，连接网络，然后点击开始连接，设置成功后，拔掉网线后重启即可使用无线连接网络
        </Text>
        <ThemeButton title="开始连接" style={styles.button} titleStyle={styles.buttonTitle} onPress={connect} />
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  form: { padding: 15, gap: 15, paddingBottom: 15 + iosBottom },
  field: {
    height: 49,
    paddingHorizontal: 15,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: ThemeColors.lineColor,
    fontSize: 16,
    color: ThemeColors.fontContentColor,
  },
  password: { paddingRight: 49 },
  eye: { position: 'absolute', right: 0, width: 49, height: 49 },
  hint: { fontSize: 16, lineHeight: 24, fontWeight: '700' },
  button: { borderRadius: 21 },
  buttonTitle: { color: 'white' },
});
