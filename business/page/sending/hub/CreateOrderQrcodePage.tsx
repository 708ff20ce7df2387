/*
 * Shows a QR card made from the user's own order link, and lets it be shared or saved as a picture
 * through the menu in the title bar. A single state value names the open overlay, so the menu and
 * the share sheet can't show together. Sharing and saving both work on the card's ref, so the card
 * has to stay mounted.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, type View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { IconButton } from '@/common/components/inputs/IconButton';
import { saveCard, shareCard } from '@/business/components/qrCard/cardPicture';
import { QrCard } from '@/business/components/qrCard/QrCard';
import { getMySendLink } from '@/business/domain/shareLinks';
import { PictureShareSheet } from '@/common/components/dialogs/ShareModal';
import { ScrollPage } from '@/common/components/page/Page';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';
import { look } from '../parts/look';

/** The code with which customers place their orders at this station. */
export default function CreateOrderQrcodePage() {
  // Missing fields become empty text, so the footer doesn't print "undefined".
  const { userId = '', userPhone = '' } = useAppSelector(state => state.user.userInfo);
  const [open, setOpen] = useState<'menu' | 'share'>();
  const card = useRef<View>(null);
  const link = getMySendLink(userId);
  const close = () => setOpen(undefined);
  // The place is the index in the menu's titles: 0 swaps the menu for the share sheet, 1 closes it
  // and saves the card. Reordering the titles means changing these numbers too.
  const choose = (place: number) => {
    setOpen(place === 0 ? 'share' : undefined);
    if (place === 1) void saveCard(card.current);
  };
  return (
    <ScrollPage
      title="扫码寄件"
      ground="white"
      right={<IconButton name="dots" label="更多" style={styles.more} onPress={() => setOpen('menu')} />}
    >
      <Text style={[look.label, look.centred, styles.hint]}>客户微信扫码即可下单到您的门店</Text>
      <QrCard ref={card} value={link} footer={`联系电话:${userPhone}`} />
      <DropDownMenu
        visible={open === 'menu'}
        position="right"
        titles={['分享二维码', '下载二维码']}
        onTouchedItemIndex={choose}
        onCancel={close}
      />
      <PictureShareSheet
        visible={open === 'share'}
        onClose={close}
        onChoose={platformType => void shareCard(card.current, link, platformType)}
      />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  more: { marginRight: 6 },
  hint: { marginTop: 30, marginBottom: 10 },
});
