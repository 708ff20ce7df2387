/*
 * Asks the user to confirm the sign-in of a scanned device and sends the confirmation. The device
 * number is cut from the scanned text while rendering and goes to the server with the station's id
 * and the app id once the button is pressed. Cancelling closes the page without a request.
 */
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { createApi } from '@/app/request/createApi';
import { scanAppId } from '@/app/request/hosts';
import { useStationId } from '@/app/store/hooks';
import { callWithLoading } from '@/app/store/loading';
import { Toast } from '@/common/base/toast';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Page } from '@/common/components/page/Page';
import { getGaoPaiLogo } from '@/business/domain/editionPictures';
import type { UserRequest } from '@/business/domain/types/ids';

/**
 * Built once when the module loads, so each render hands the same action to ask.
 */
const authorizeToDeviceAction = callWithLoading(
  createApi<UserRequest & { deviceNum: string; appId: string }>('qrLoginApi/authorizeToDevice.do'),
);

/** Signs in the document camera whose code was scanned. */
export default function AuthorizationLoginHigh({ code = '' }: { code?: string }) {
  const userId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  // Takes what follows the first = in the part after the first ?, so "x?n=A12" gives "A12". The
  // parameter's name is not looked at, which means the code must carry the number as its one
  // parameter. A text without ? or = gives '' instead of throwing.
  const deviceNum = code.split('?')[1]?.split('=')[1] ?? '';

  // The toast and the closing stand behind the await, so a rejected request reaches neither and
  // the page stays open for another try.
  const authorize = useSubmit(async () => {
    await ask(authorizeToDeviceAction, { userId, deviceNum, appId: scanAppId });
    Toast.showShortBottom('授权成功~');
    close();
    return 'done';
  });

  return (
    <Page title="" ground="white" hasBottomInset>
      <View style={styles.half}>
        <Image source={getGaoPaiLogo()} style={styles.camera} resizeMode="contain" />
        <Text style={styles.question}>你正在登录高拍仪，请确认</Text>
      </View>
      <View style={styles.half}>
        <ThemeButton title="授权登录" style={styles.button} titleStyle={styles.buttonTitle} onPress={authorize} />
        <TouchableOpacity onPress={close} accessibilityRole="button">
          <Text style={styles.cancel}>取消登录</Text>
        </TouchableOpacity>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  half: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 15 },
  camera: { width: 60, height: 71 },
  question: { fontSize: 18, lineHeight: 26, color: '#010101' },
  button: { width: 170, height: 40, borderWidth: 0, borderRadius: 20, backgroundColor: '#FF5E24' },
  buttonTitle: { color: 'white' },
  cancel: { padding: 12, fontSize: 14, lineHeight: 20, color: '#585858' },
});
