/*
 * Shows the station's link as a QR card in a dialog and saves the card as a picture. The dialog
 * closes by itself once the picture is saved; if saving fails it stays open, so the button can be
 * pressed again.
 */
import { useRef } from 'react';
import { StyleSheet, type View } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { saveCard } from '@/business/components/qrCard/cardPicture';
import { QrCard } from '@/business/components/qrCard/QrCard';
import { getMySendLink } from '@/business/domain/shareLinks';
import { appNameTitle } from '@/common/base/theme';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';

/** The code by which couriers ask to work with the station. */
export function CodeCardDialog({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  // The link is made from the station's id, so it follows the signed-in station.
  const link = getMySendLink(useStationId());
  // Points at the card alone, which keeps the download button below it out of the picture.
  const card = useRef<View>(null);
  // A card that has left the screen can't be captured any more.
  const download = useSubmit(() => saveCard(card.current).then(onClose));
  return (
    <CommonDialog
      visible={visible}
      onCancel={onClose}
      hiddenTitle
      buttons={[]}
      needAnimation={false}
      style={styles.box}
    >
      <QrCard ref={card} value={link} footer={`${appNameTitle()} 服务无忧`} />
      <ThemeButton title="下载二维码" style={styles.download} onPress={download} />
    </CommonDialog>
  );
}

const styles = StyleSheet.create({
  box: { width: 300 },
  download: { height: 50, borderWidth: 0, backgroundColor: 'white' },
});
