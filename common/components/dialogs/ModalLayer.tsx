import { createContext, use, useLayoutEffect, useState, useSyncExternalStore, type ReactNode } from 'react';
import { Modal, StyleSheet, View, type ModalProps } from 'react-native';
import { PageContext } from '@/app/navigation/hooks';
import { taps } from '@/common/base/taps';
import { isIos } from '@/native/platform';
import { ToastView } from '../page/ToastView';
import { LayerTurn } from './LayerTurn';
import { TapShield } from './TapShield';
import { useModalBack } from './useModalBack';

interface ModalLayerProps extends Pick<ModalProps, 'animationType' | 'onShow'> {
  visible: boolean;
  onBack?: (() => void) | null;
  children?: ReactNode;
}

/**
 * A transparent layer over the whole window, with the back key and toasts of its own. One that belongs to a page shows
 * while that page is on top: what it asks would be taken for a question of the page that covers it.
 */
export function ModalLayer(props: ModalLayerProps) {
  const { isTop } = use(PageContext);
  const visible = props.visible && isTop;
  return isIos() ? <LayerInTurn {...props} visible={visible} /> : <Layer {...props} visible={visible} isUp={visible} />;
}

/** The layer, or the window, that holds a component. */
export const Below = createContext(new LayerTurn());

function LayerInTurn({ onShow, children, ...layer }: ModalLayerProps) {
  const { visible } = layer;
  const below = use(Below);
  const [turn] = useState(() => new LayerTurn(below));
  const isUp = useSyncExternalStore(turn.subscribe, turn.isUp);
  useLayoutEffect(() => turn.want(visible), [turn, visible]);
  useLayoutEffect(() => turn.unmounted, [turn]);
  const show: ModalProps['onShow'] = event => {
    turn.shown();
    onShow?.(event);
  };
  return (
    <Layer {...layer} isUp={isUp} onShow={show} onDismiss={turn.dismissed}>
      <Below value={turn}>{children}</Below>
    </Layer>
  );
}

interface LayerProps extends ModalLayerProps, Pick<ModalProps, 'onDismiss'> {
  isUp: boolean;
}

function Layer({ visible, isUp, onBack, children, ...modal }: LayerProps) {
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
      visible={isUp}
      onRequestClose={requestClose}
      {...modal}
    >
      {/* iOS goes on showing a dialog while it fades: the second tap of a double tap must not confirm again. */}
      <View style={[styles.layer, !(visible && isUp) && styles.closing]} {...taps.watchProps}>
        {children}
      </View>
      <TapShield />
      <ToastView isInDialog />
    </Modal>
  );
}

const styles = StyleSheet.create({ layer: { flex: 1 }, closing: { pointerEvents: 'none' } });
