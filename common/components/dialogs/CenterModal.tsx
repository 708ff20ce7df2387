import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { PlatformStyleSheet } from '@/common/base/theme';
import { ModalBaseView } from './ModalBaseView';

interface CenterModalProps {
  visible?: boolean;
  onCancel?: () => void;
  /** Over the white box. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A plain white box in the middle. A tap on it beside its controls cancels, like one on the dim area. */
export function CenterModal({ visible = false, onCancel, style, children }: CenterModalProps) {
  return (
    <ModalBaseView visible={visible} animationType="fade" onCancel={onCancel} modalViewStyle={styles.middle}>
      <View style={[styles.box, style]}>{children}</View>
    </ModalBaseView>
  );
}

const styles = PlatformStyleSheet.create({
  middle: { alignItems: 'center' },
  box: { backgroundColor: 'white' },
});
