import { useLayoutEffect, type ReactNode } from 'react';
import { Modal, StyleSheet, View, type ModalProps } from 'react-native';
import { taps } from '@/common/base/taps';
import { ToastView } from '../page/ToastView';
import { TapShield } from './TapShield';
import { useModalBack } from './useModalBack';

interface ModalLayerProps extends Pick<ModalProps, 'animationType' | 'onShow'> {
  visible: boolean;
  onBack?: (() => void) | null;
  children?: ReactNode;
}

/** A transparent layer over the whole window, with the back key and toasts of its own. */
export function ModalLayer({ visible, onBack, children, ...modal }: ModalLayerProps) {
  const requestClose = useModalBack(visible, onBack);
  // For the tap that opens it, and the one that closes it.
  useLayoutEffect(() => {
    if (!visible) return;
    taps.shieldLast();
    return taps.shieldLast;
  }, [visible]);
  return (
    <Modal
      testID="modal-layer"
      transparent
      statusBarTranslucent
      visible={visible}
      onRequestClose={requestClose}
      {...modal}
    >
      {/* iOS goes on showing a dialog while it fades: the second tap of a double tap must not confirm again. */}
      <View style={[styles.layer, !visible && styles.closing]} {...taps.watchProps}>
        {children}
      </View>
      <TapShield />
      <ToastView isInDialog />
    </Modal>
  );
}

const styles = StyleSheet.create({ layer: { flex: 1 }, closing: { pointerEvents: 'none' } });
