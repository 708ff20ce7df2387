/*
 * Shows a card with the logo, a label and a QR code, and a button that passes the card to
 * `saveCard`. The caller owns `visible` and supplies the address and the label, so one dialog
 * serves different apps. Pressing the download button doesn't call `onClose`, so the dialog stays
 * up until it is cancelled.
 */
import { useRef } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { saveCard } from '@/business/components/qrCard/cardPicture';
import { getIconQrLogo, getLogo } from '@/business/domain/editionPictures';
import { ThemeColors } from '@/common/base/theme';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { QrCode } from '@/common/components/media/QrCode';

interface Props {
  visible: boolean;
  /**
   * Becomes the content of the QR code and isn't shown as text.
   */
  address: string;
  label: string;
  onClose: () => void;
}

/** An app's download code on a card for the album. */
export function DownloadCardDialog({ visible, address, label, onClose }: Props) {
  // Points at the coloured card alone, so the button below it isn't part of what is handed over.
  // It is read at the press, because it is null until the card has mounted. `collapsable={false}`
  // keeps Android from flattening the view away.
  const card = useRef<View>(null);
  const themeColor = ThemeColors.getThemeColor();
  return (
    <CommonDialog visible={visible} hiddenTitle buttons={[]} onCancel={onClose} style={styles.dialog}>
      <View ref={card} collapsable={false} style={[styles.card, { backgroundColor: themeColor }]}>
        <View style={styles.band}>
          <Image style={styles.logo} source={getLogo()} resizeMode="contain" />
        </View>
        <View style={styles.tag}>
          <Text style={[styles.label, { color: themeColor }]}>{label}</Text>
        </View>
        <View style={styles.code}>
          <QrCode value={address} size={130} logo={getIconQrLogo()} />
        </View>
        <Text style={[styles.label, styles.white]}>扫描二维码下载APP</Text>
      </View>
      <ThemeButton
        title="下载二维码"
        style={styles.download}
        titleStyle={styles.white}
        onPress={() => void saveCard(card.current)}
      />
    </CommonDialog>
  );
}

/**
 * The code sits on white because scanners need a light margin around it, and the card itself has
 * the theme colour. A code of 130 with 15 of padding on each side makes a panel of 160, as wide as
 * the logo.
 */
const styles = StyleSheet.create({
  dialog: { width: 320 },
  card: { alignItems: 'center', gap: 20, paddingBottom: 20 },
  band: { alignSelf: 'stretch', alignItems: 'center', paddingVertical: 15, backgroundColor: 'white' },
  logo: { width: 160, height: 40 },
  tag: { paddingHorizontal: 15, paddingVertical: 5, borderRadius: 16, backgroundColor: 'white' },
  label: { fontSize: 16, lineHeight: 22, fontWeight: '700' },
  code: { padding: 15, borderRadius: 10, backgroundColor: 'white' },
  white: { color: 'white' },
  download: { margin: 20 },
});
