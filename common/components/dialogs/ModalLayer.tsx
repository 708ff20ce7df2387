import type { ReactNode } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { ToastView } from '../page/ToastView';
import { useModalBack } from './useModalBack';

interface ModalLayerProps extends Pick<ModalProps, 'animationType' | 'onShow'> {
  visible: boolean;
  onBack?: (() => void) | null;
  children?: ReactNode;
}

/** A transparent layer over the whole window, with the back key and toasts of its own. */
export function ModalLayer({ visible, onBack, children, ...modal }: ModalLayerProps) {
  const requestClose = useModalBack(visible, onBack);
  return (
    <Modal
      testID="modal-layer"
      transparent
      statusBarTranslucent
      visible={visible}
      onRequestClose={requestClose}
      {...modal}
    >
      {children}
      <ToastView isInDialog />
    </Modal>
  );
}
