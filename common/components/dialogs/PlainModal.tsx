import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { PlatformStyleSheet } from '@/common/base/theme';
import { ModalLayer } from './ModalLayer';

interface PlainModalProps {
  visible?: boolean;
  /** The overlay has appeared. */
  onShow?: () => void;
  /** The back key. */
  onBack?: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A bare overlay without dimming, for panels that a page renders itself. It comes and goes at once. */
export const PlainModal = ({ visible = false, onShow, onBack, style, children }: PlainModalProps) => (
  <ModalLayer visible={visible} animationType="none" onShow={onShow} onBack={onBack}>
    <View style={[styles.overlay, style]}>{children}</View>
  </ModalLayer>
);

const styles = PlatformStyleSheet.create({
  overlay: { flex: 1, margin: 0, justifyContent: 'center' },
});
