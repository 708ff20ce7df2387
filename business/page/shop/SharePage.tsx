/*
 * Presents one of several apps for sharing: its description, a QR code for downloading it, a card
 * to save, and a sheet for sending a link. The selected tab is the single source, and `sharedApp`
 * turns it into the texts and addresses used below. The QR code and the card hold
 * `downloadAddress`, while the sheet sends the link fetched by `getShareLink`.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { handToWeChat } from '@/app/device/weChat';
import { getIconQrLogo, shareImage } from '@/business/domain/editionPictures';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { ShareModal, type ShareTarget } from '@/common/components/dialogs/ShareModal';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Icon } from '@/common/components/media/Icon';
import { QrCode } from '@/common/components/media/QrCode';
import { IconButton } from '@/common/components/inputs/IconButton';
import { Page } from '@/common/components/page/Page';
import { WhiteTabs } from '@/common/components/page/WhiteTabs';
import { Spacer } from '@/common/components/rows/lines';
import { copyText } from '@/native/clipboard';
import { DownloadCardDialog } from './DownloadCardDialog';
import { sharedApp, sharedAppTitles } from './sharedApps';

/** Spreads the station's app and the couriers'. */
export default function SharePage() {
  // An index that must mean the same app in `sharedAppTitles` and in `sharedApp`. Tab 0 also
  // decides the picture: it shows `shareImage`, and the others show a truck icon.
  const [tab, setTab] = useState(0);
  // One state for both dialogs, so the card and the sheet can't be open together. Undefined means
  // that neither is.
  const [dialog, setDialog] = useState<'card' | 'sheet'>();
  // Looked up again on each render, so a change of tab replaces the texts, the code and the card's
  // label at once.
  const { description, downloadAddress, cardLabel, shareTitle, getShareLink } = sharedApp(tab);
  const closeDialog = () => setDialog(undefined);

  // Keeps the values of the render in which the target was pressed. Changing tabs while the link
  // is on its way therefore can't mix one app's link with another's title.
  const share = async (platformType: ShareTarget) => {
    // Closes the sheet before waiting for the link, so a slow reply doesn't leave it open for a
    // second press.
    closeDialog();
    const webpageUrl = await getShareLink();
    // -1 is the target for copying the link, which ends here with a toast. Other targets go on to
    // WeChat with their number as `platformType`.
    if (platformType === -1) {
      copyText(webpageUrl);
      return Toast.showShortBottom('链接复制成功~');
    }
    await handToWeChat({ platform: '', webpageUrl, title: shareTitle, desc: description, platformType });
  };

  // Only opens the sheet. The link isn't requested until a target is chosen.
  const shareButton = <IconButton name="share" label="分享" onPress={() => setDialog('sheet')} />;
  // Both dialogs stay mounted and follow `dialog`, and cancelling either one clears the same
  // state. Saving the code from the page opens the card first, and the card has its own download
  // button.
  return (
    <Page title="分享" right={shareButton} ground="white" hasBottomInset>
      <WhiteTabs titles={sharedAppTitles} selected={tab} onSelect={setTab} />
      <Spacer />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.about}>
          {tab === 0 ? (
            <Image style={styles.picture} source={shareImage()} />
          ) : (
            <View style={[styles.picture, styles.courier]}>
              <Icon name="truck" size={40} />
            </View>
          )}
          <Text style={styles.description}>{description}</Text>
        </View>
        <Text style={styles.name}>{shareTitle}</Text>
        <Text style={styles.hint}>扫描二维码下载</Text>
        <QrCode value={downloadAddress} size={200} logo={getIconQrLogo()} />
        <ThemeButton
          title="保存二维码"
          style={styles.save}
          titleStyle={styles.white}
          onPress={() => setDialog('card')}
        />
      </ScrollView>
      <DownloadCardDialog
        visible={dialog === 'card'}
        address={downloadAddress}
        label={cardLabel}
        onClose={closeDialog}
      />
      <ShareModal showShareModal={dialog === 'sheet'} onCancel={closeDialog} onPress={target => void share(target)} />
    </Page>
  );
}

/**
 * `courier` is laid over `picture`, so the icon's tile keeps the 64 by 64 size and the rounding of
 * the image. `flex: 1` on the description gives it the width left beside the picture, where long
 * text wraps.
 */
const styles = StyleSheet.create({
  content: { padding: 15 },
  about: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 15,
    padding: 15,
    borderRadius: 10,
    backgroundColor: ThemeColors.defaultBackgroundColor,
  },
  picture: { width: 64, height: 64, borderRadius: 14 },
  courier: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#1F5FBF' },
  description: { flex: 1, fontSize: 13, lineHeight: 20, color: ThemeColors.contentColor },
  name: {
    marginTop: 30,
    fontSize: 18,
    lineHeight: 26,
    fontWeight: '700',
    textAlign: 'center',
    color: ThemeColors.titleColor,
  },
  hint: {
    marginTop: 3,
    marginBottom: 20,
    fontSize: 13,
    lineHeight: 18,
    textAlign: 'center',
    color: ThemeColors.fontGray,
  },
  save: { marginTop: 30 },
  white: { color: 'white' },
});
