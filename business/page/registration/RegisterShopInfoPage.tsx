/*
 * Runs the server's registration pages in a web view and does for them what needs the device.
 * Control goes out through links: `mayLoadRegisterLink` catches the hook addresses and calls the
 * matching function here for a photo, a place, the checkout or the login. Results go back as
 * injected script calls, `uploadPicSuccess` for a photo and `locationCallBack` for a place. The
 * photo slot that was asked for is remembered in between, because the source is chosen in a
 * separate sheet.
 */
import { useRef } from 'react';
import { ensurePermissions } from '@/app/device/permissions';
import { useLoad } from '@/app/hooks/useLoad';
import { navigate } from '@/app/navigation/actions';
import { useNavigation } from '@/app/navigation/hooks';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { DelayedToast } from '@/common/base/toast';
import type { ActionSheetHandle } from '@/common/components/dialogs/ActionSheetView';
import { AppWebView } from '@/common/components/media/AppWebView';
import type { WebViewHandle } from '@/native/webViewTypes';
import { checkoutSource } from '@/business/components/payment/checkoutLinks';
import { PhotoSourceSheet } from '@/business/components/photos/PhotoSourceSheet';
import { usePhotoUpload, type PhotoSource } from '@/business/components/photos/usePhotoUpload';
import type { Id } from '@/business/domain/types/ids';
import { mayLoadRegisterLink, pageOfType, recordPage, registerAddress, scriptCall } from './registerLinks';

interface RegisterShopInfoParams {
  /** The step that is owed, as the login names it; "registerInfo" for a newcomer. */
  type?: string;
  userId?: Id;
  phone?: string;
}

/** The server's registration pages, with what they can't do themselves: photos, the map and the checkout. */
export default function RegisterShopInfoPage({ type, userId, phone = '' }: RegisterShopInfoParams) {
  const { pushTo, resetTo } = useNavigation();
  const { pickAndUpload } = usePhotoUpload({ asksBefore: ['choiceFromCamera'], toast: DelayedToast });
  const webView = useRef<WebViewHandle>(null);
  const sheet = useRef<ActionSheetHandle>(null);
  // A ref, because nothing on screen depends on it and `choosePhoto` must read the newest value
  // whichever render it comes from.
  const askedSlot = useRef('');

  const { data: uri } = useLoad(async () => {
    const page = pageOfType(type);
    recordPage(page);
    // "&phone=" is simply appended, so the address must already hold a query. For the type
    // "decorationInfo" the page is "fitment".
    return `${await registerAddress(page, userId)}&phone=${phone}`;
  });

  // Coordinates and address reach the web page as quoted texts; `scriptCall` does the escaping.
  useDeviceEvent('location', ({ lat, lng, detailAdress }) =>
    webView.current?.injectJavaScript(scriptCall('locationCallBack', lat, lng, detailAdress)),
  );

  async function choosePhoto(source: PhotoSource) {
    const index = askedSlot.current; // another slot may be asked for while this one uploads
    const path = await pickAndUpload(source);
    // An undefined path means that there is no photo to report, and the page's function isn't
    // called.
    if (path !== undefined) webView.current?.injectJavaScript(scriptCall('uploadPicSuccess', path, index));
  }

  const onShouldStartLoadWithRequest = ({ url }: { url: string }) =>
    mayLoadRegisterLink(url, {
      pay: checkout => pushTo({ page: 'PayResultPage', params: checkoutSource(checkout) }),
      takePhoto(index) {
        // Must be set before the sheet opens, since the choice made there reads it.
        askedSlot.current = index;
        sheet.current?.show();
      },
      async locate() {
        // Without the permission the map isn't opened and the web page gets no call.
        if (await ensurePermissions('Location', undefined, DelayedToast))
          await pushTo({ page: 'MapLocationPage', params: { isFromInfoPage: true } });
      },
      // Resets the stack to LoginPage alone, so that going back doesn't lead into the registration
      // again.
      login: () => resetTo({ index: 0, actions: [navigate({ page: 'LoginPage' })] }),
    });

  // The whitelist admits every origin, which leaves the decision about an address to
  // `mayLoadRegisterLink`.
  return (
    <>
      <AppWebView
        source={{ uri }}
        getRef={webView}
        webViewProps={{ originWhitelist: ['*'], onShouldStartLoadWithRequest }}
      />
      <PhotoSourceSheet ref={sheet} cameraText="拍照" albumText="从相册选择一张图片" onChoose={choosePhoto} />
    </>
  );
}
