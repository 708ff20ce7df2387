/*
 * Draws the payment code with the wallet's name and the amount, centred on a dimmed page. It holds
 * no state and is visible as long as it is mounted, so the parent takes it away when the payment
 * arrives or the operator closes it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/common/components/inputs/IconButton';
import { ModalLayer } from '@/common/components/dialogs/ModalLayer';
import { QrCode } from '@/common/components/media/QrCode';
import { look, sheetDim } from '../parts/look';

interface Props {
  codeUrl: string;
  /** The wallet's name. */
  title: string;
  /**
   * Written as it comes, behind the currency sign; no rounding or formatting happens here.
   */
  payMoney: string;
  /**
   * Has to unmount the modal, which cannot hide itself.
   */
  onCancel: () => void;
}

/** Only its icon closes it. As a modal it lies above the overlay that each check of the payment raises. */
export const QrPaymentModal = ({ codeUrl, title, payMoney, onCancel }: Props) => (
  <ModalLayer visible animationType="fade">
    <View style={styles.dim}>
      <View style={styles.card}>
        <Text style={look.strong}>{title}二维码收款</Text>
        <QrCode value={codeUrl} size={181} />
        <Text style={[styles.amount, look.themed]}>¥{payMoney}</Text>
        <Text style={look.small}>使用{title}扫二维码向我们付款</Text>
        <IconButton name="close" label="关闭" style={styles.close} onPress={onCancel} />
      </View>
    </View>
  </ModalLayer>
);

const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: sheetDim },
  card: { width: 290, alignItems: 'center', gap: 15, paddingVertical: 30, borderRadius: 10, backgroundColor: 'white' },
  amount: { fontSize: 26, lineHeight: 36, fontWeight: '700' },
  close: { position: 'absolute', top: 0, right: 3 },
});
