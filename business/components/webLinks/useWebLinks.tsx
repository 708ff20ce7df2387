import { useState } from 'react';
import { handToWeChat } from '@/app/device/weChat';
import { PageContext, useNavigation, usePageActions } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { openResolvedPage } from '@/business/domain/inbound/openFunction';
import { appNameTitle } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { ShareModal, type ShareTarget } from '@/common/components/dialogs/ShareModal';
import { copyText } from '@/native/clipboard';
import { getH5Url } from '@/business/domain/webAddresses';
import { mayLoad, readSharedPage } from './webLinks';

/** What a tab hands to the web pages that it opens, so that they can call the app; and the panel on which they share. */
export function useWebLinks() {
  const userId = useStationId();
  const { popTo } = useNavigation();
  const { openTo } = usePageActions({ openTo: openResolvedPage });
  const [sharedText, setSharedText] = useState('');
  const [isChoosing, setIsChoosing] = useState(false);

  const onShouldStartLoadWithRequest = ({ url = '' }: { url?: string }) =>
    mayLoad(url, {
      open: page => void openTo(page),
      close: () => void popTo(),
      share(text) {
        setSharedText(text);
        setIsChoosing(true);
      },
    });

  const sharePress = async (target: ShareTarget) => {
    setIsChoosing(false);
    const { address, title, desc = '' } = readSharedPage(sharedText);
    const webpageUrl = await getH5Url({ url: address, userId, type: 'shareCopy' });
    if (target === -1) {
      copyText(webpageUrl);
      Toast.showShortBottom('复制成功,快去分享吧~');
      return;
    }
    const card = {
      platform: '',
      webpageUrl,
      title: title || `${appNameTitle()}APP`,
      desc,
      path: '',
      platformType: target,
    } as const;
    await handToWeChat(card);
  };

  // It belongs to the web page, which covers this one.
  const shareModal = (
    <PageContext value={{ isTop: true }}>
      <ShareModal
        showShareModal={isChoosing}
        onCancel={() => setIsChoosing(false)}
        onPress={target => void sharePress(target)}
      />
    </PageContext>
  );
  // Phones ask about an address only when its kind is on this list.
  const webViewProps = { originWhitelist: ['*'], onShouldStartLoadWithRequest };
  return { webViewProps, shareModal };
}
