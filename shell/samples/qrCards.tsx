/*
 * Shows the QR card on a page and inside a dialog, and the bare code with and without a logo.
 * Saving and sharing work on the mounted card view, which is reached through a ref at the moment
 * of the press. The card must therefore be on screen when either is asked for.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { saveCard, shareCard } from '@/business/components/qrCard/cardPicture';
import { QrCard } from '@/business/components/qrCard/QrCard';
import { getIconQrLogo } from '@/business/domain/editionPictures';
import { getMySendLink } from '@/business/domain/shareLinks';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { PictureShareSheet } from '@/common/components/dialogs/ShareModal';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { QrCode } from '@/common/components/media/QrCode';
import type { SampleGroup } from './sample';

function Card() {
  // Null until the card has mounted, so the handlers read `card.current` when pressed and not
  // during render.
  const card = useRef<View>(null);
  const [isSharing, setSharing] = useState(false);
  // Used both for the drawn code and for `shareCard`, so the picture and the shared link agree.
  const link = getMySendLink(1001);
  return (
    <View style={styles.sample}>
      <QrCard ref={card} value={link} caption="微信【扫一扫】" footer="联系电话:13857128642" />
      <ThemeButton titleStyle={styles.white} title="下载二维码" onPress={() => void saveCard(card.current)} />
      <ThemeButton titleStyle={styles.white} title="分享二维码" onPress={() => setSharing(true)} />
      <PictureShareSheet
        visible={isSharing}
        onClose={() => setSharing(false)}
        onChoose={target => void shareCard(card.current, link, target)}
      />
    </View>
  );
}

/**
 * The card is a child of the dialog, so its ref may be null whenever the dialog is closed.
 */
function CardInDialog() {
  const card = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  // The order matters: the view is read from the ref and handed to `saveCard` first, because
  // closing may unmount the card and empty the ref. The save is not awaited, so the dialog closes
  // without waiting for its result.
  const save = () => {
    void saveCard(card.current);
    setOpen(false);
  };
  return (
    <View style={styles.sample}>
      <ThemeButton titleStyle={styles.white} title="合作码" onPress={() => setOpen(true)} />
      <CommonDialog
        visible={isOpen}
        hiddenTitle
        onCancel={() => setOpen(false)}
        buttons={[{ text: '保存并关闭', onPress: save }]}
      >
        <QrCard ref={card} value={getMySendLink(1002)} footer="服务无忧" />
      </CommonDialog>
    </View>
  );
}

/**
 * The first code holds a short shelf code and the second a link with a logo at its centre or
 * wherever `QrCode` puts it.
 */
const Codes = () => (
  <View style={[styles.sample, styles.row]}>
    <QrCode value="A-3-2-0018" size={115} />
    <QrCode value={getMySendLink(1001)} size={130} logo={getIconQrLogo()} />
  </View>
);

export const qrCards: SampleGroup = {
  title: '二维码',
  samples: [
    { title: '保存与分享', View: Card },
    { title: '弹窗中的卡片', View: CardInDialog },
    { title: '不带和带标志', View: Codes },
  ],
};

const styles = StyleSheet.create({
  sample: { padding: 15, gap: 10, backgroundColor: 'white' },
  white: { color: 'white' },
  row: { flexDirection: 'row', justifyContent: 'space-around' },
});
