import type { ReactNode } from 'react';
import { Modal, StyleSheet, View, type ModalProps } from 'react-native';
import { ToastView } from '../page/ToastView';
import { TapShield, useClosingTap } from './TapShield';
import { useModalBack } from './useModalBack';

interface ModalLayerProps extends Pick<ModalProps, 'animationType' | 'onShow'> {
  visible: boolean;
  onBack?: (() => void) | null;
  children?: ReactNode;
}

/** A transparent layer over the whole window, with the back key and toasts of its own. */
export function ModalLayer({ visible, onBack, children, ...modal }: ModalLayerProps) {
  const requestClose = useModalBack(visible, onBack);
  const closingTap = useClosingTap(visible);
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
      <View style={[styles.layer, !visible && styles.closing]} {...closingTap}>
        {children}
      </View>
      <TapShield />
      <ToastView isInDialog />
    </Modal>
  );
}

const styles = StyleSheet.create({ layer: { flex: 1 }, closing: { pointerEvents: 'none' } });
