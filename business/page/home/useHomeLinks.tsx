/*
 * Decides where a press in the home tab leads. Menu entries go to a web page or to an app
 * function, which may first need the camera permission; adverts and pop-up links go to a linked
 * app page or a web view; tips fall back to the notice list. Web addresses mostly pass through a
 * helper that is given the user's id before they are opened.
 */
import { ensurePermissions } from '@/app/device/permissions';
import { useNavigation } from '@/app/navigation/hooks';
import { getInitials } from '@/app/format/initials';
import type { HomeMenuEntry } from '@/app/store/menuEntries';
import { useActions } from '@/app/store/hooks';
import { callableNotLoading } from '@/app/store/middleware';
import type { RootState } from '@/app/store/slices';
import { clickRecord } from '@/app/voice/clickRecord';
import { isPageLink, readPageLink } from '@/business/components/webLinks/webLinks';
import { useWebLinks } from '@/business/components/webLinks/useWebLinks';
import type { AdRecord } from '@/business/domain/adList';
import { settingRkType } from '@/business/domain/codes';
import { openResolvedPage, openFunction, type FunctionPage } from '@/business/domain/inbound/openFunction';
import type { Id } from '@/business/domain/types/ids';
import { getH5Url, getOwnH5Url } from '@/business/domain/webAddresses';
import { rechargeButton } from './popups';
import type { Tip } from './TipsScroller';

const isWebAddress = (link = '') => /^https?:/.test(link);

/** Inbound by camera also stores photos, so that the menu asks for both at once. */
const openMenuPage = (entry: FunctionPage) =>
  callableNotLoading(async ({ setting }: RootState) => {
    // Common inbound for a single parcel ('one') works without the camera, so BatchInputGoodsPage
    // skips the permission then. BatchInputGoodsHHPage asks in either case.
    const usesScanner = setting.rkSettingData.inputParcelWay === settingRkType.common && entry.params?.type === 'one';
    const usesCamera = entry.page === 'BatchInputGoodsHHPage' || (entry.page === 'BatchInputGoodsPage' && !usesScanner);
    // A refused permission yields an empty list, so nothing is opened.
    return !usesCamera || (await ensurePermissions('Camera', '-开启相机/存储权限')) ? openFunction(entry) : [];
  });

/** What the entries, adverts, tips and pop-ups of the home tab open. */
export function useHomeLinks(userId: Id) {
  const { pushTo } = useNavigation();
  const { openMenuPageTo, openLinkedTo } = useActions({ openMenuPageTo: openMenuPage, openLinkedTo: openResolvedPage });
  const { webViewProps, shareModal } = useWebLinks();

  const openWebPage = (uri: string) => void pushTo({ page: 'WebviewHelper', params: { uri, webViewProps } });
  const openLink = async (link: string) => {
    // Page links are tested first; of the rest, WeChat business links must stay unchanged, so they
    // alone skip the address helper.
    if (isPageLink(link)) void openLinkedTo(readPageLink(link));
    else openWebPage(link.includes('weixin://dl/business/') ? link : await getOwnH5Url({ url: link, userId }));
  };

  return {
    shareModal,

    async menuPress({ page = '', params = {}, functionUrl = '' }: HomeMenuEntry) {
      // An entry with a web address ignores its page and params.
      if (isWebAddress(functionUrl)) {
        const uri = await getH5Url({ url: functionUrl, userId });
        return void pushTo({
          page: uri.includes('a=dataUpload_h5') ? 'SignForUploadPage' : 'H5WebviewPage',
          params: { uri },
        });
      }
      void openMenuPageTo({ page, params });
    },

    adPress({ title, url }: AdRecord) {
      if (title) void clickRecord({ eventKey: getInitials(title), eventName: title });
      if (url) void openLink(url);
    },

    async goWebView(link: string, buttonText: string) {
      // The button's text is what tells a recharge from other links, so it must stay the same
      // constant that the reminder uses.
      if (buttonText !== rechargeButton) return openLink(link);
      void pushTo({ page: 'SmsRechargePage', params: { uri: await getOwnH5Url({ url: link, userId }) } });
    },

    tipPress({ url = '' }: Tip) {
      // For user 7, an address that has a '?' gets '&userId=7' added, and one without gets
      // '?userId=7'.
      if (isWebAddress(url))
        void pushTo({
          page: 'WebviewHelper',
          params: { uri: `${url}${url.includes('?') ? '&' : '?'}userId=${userId}` },
        });
      else void pushTo({ page: 'NoticeListPage' });
    },
  };
}
