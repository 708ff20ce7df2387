import { use, useEffect, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { RNExitAppUtils, UserInfoUtils } from '@/native/modules';
import { isAndroid } from '@/native/platform';
import { useTimeout } from '@/app/hooks/useTimeout';
import { PageContext, useNavigation } from '@/app/navigation/hooks';
import { appType, getTargetHostUrl } from '@/app/request/hosts';
import { deviceUser, getDeSerializer, setSerializer } from '@/app/storage/storage';
import { userAgreementPath } from '@/business/domain/webAddresses';

const consent = { userId: deviceUser, key: 'privaryModal' };
const pages = {
  privacy: `/index.php?m=Home&c=Static&a=privateProtocol&appType=${appType}`,
  agreement: userAgreementPath,
};

/** Asks once per device for consent, and again each time the page is shown until it is given. */
export function PrivacyDialog() {
  const [isOwed, setIsOwed] = useState(false);
  const [showPrivaryInfoModal, setShown] = useState(false);
  const { isTop } = use(PageContext);
  const { pushTo } = useNavigation();

  useEffect(() => {
    getDeSerializer(consent).then(
      given => setIsOwed(!given),
      () => setIsOwed(true),
    );
  }, []);

  useTimeout(() => setShown(true), 1200, isOwed && isTop);

  const accept = () => {
    setIsOwed(false);
    setShown(false);
    void setSerializer({ ...consent, value: 'close' });
    if (isAndroid()) UserInfoUtils.setPrivaryModal('true');
  };
  const read = (page: keyof typeof pages) => () => {
    setShown(false);
    void pushTo({ page: 'WebviewHelper', params: { uri: getTargetHostUrl('h5') + pages[page] } });
  };
  const link = [styles.link, { color: ThemeColors.getThemeColor() }];

  return (
    <CommonDialog visible={showPrivaryInfoModal} title="温馨提示" buttons={[]}>
      <View style={styles.content}>
        <Text style={styles.text}>
          亲爱的用户，感谢您一直以来的支持！为了更好的保障您的隐私权益同时遵守相关监管要求，我们依据相关法律制定了{' '}
          <Text style={link} onPress={read('privacy')}>
            《隐私政策》
          </Text>
          ，请您在点击
          <Text style={link} onPress={read('agreement')}>
            《用户协议》
          </Text>
          之前仔细阅读并充分理解相关条款，我们将严格按照隐私协议为您提供服务，保护好您的个人信息。
        </Text>
        <ThemeButton title="同意" style={styles.accept} titleStyle={styles.acceptTitle} onPress={accept} />
        <TouchableOpacity style={styles.refuse} onPress={() => RNExitAppUtils.exitApp()} accessibilityRole="button">
          <Text style={styles.refuseTitle}>不同意并退出APP</Text>
        </TouchableOpacity>
      </View>
    </CommonDialog>
  );
}

const styles = StyleSheet.create({
  content: { padding: 20, paddingBottom: 10 },
  text: { fontSize: 15, lineHeight: 24, color: ThemeColors.titleColor },
  link: { textDecorationLine: 'underline' },
  accept: { marginTop: 20 },
  acceptTitle: { color: 'white' },
  refuse: { height: 44, marginTop: 5, alignItems: 'center', justifyContent: 'center' },
  refuseTitle: { fontSize: 14, color: ThemeColors.fontGray },
});
