import type { ReactNode } from 'react';
import { Pressable, View, type ModalProps, type StyleProp, type ViewStyle } from 'react-native';
import { getScreenWidth } from '@/common/base/screen';
import { PlatformStyleSheet } from '@/common/base/theme';
import { KeyboardAwareScroll } from '../page/KeyboardAwareScroll';
import { ModalLayer } from './ModalLayer';

export const dimColor = 'rgba(0, 0, 0, 0.455)';

export interface ModalBaseViewProps {
  visible?: boolean;
  /** A tap on the dim area or the back key. Null leaves the dim area without a tap action. */
  onCancel?: (() => void) | null;
  animationType?: ModalProps['animationType'];
  /** Over the container that centres the content. */
  modalViewStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The dimmed layer that every dialog sits on. It never closes by itself: the page sets `visible`. */
export function ModalBaseView({
  visible = false,
  onCancel = () => {},
  animationType = 'slide',
  modalViewStyle,
  children,
}: ModalBaseViewProps) {
  return (
    <ModalLayer visible={visible} animationType={animationType} onBack={onCancel}>
      <Pressable testID="modal-dim" accessible={false} focusable={false} style={styles.dim} onPress={onCancel}>
        <KeyboardAwareScroll
          scrollEnabled={false}
          keyboardShouldPersistTaps="handled"
          bottomOffset={50}
          style={styles.scroll}
          contentContainerStyle={[styles.content, modalViewStyle]}
        >
          {children}
        </KeyboardAwareScroll>
      </Pressable>
    </ModalLayer>
  );
}

/** The white box in the middle. Taps on it, or beside it at its height, stay here. */
export function ModalMiddleView({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  return (
    <Pressable accessible={false} focusable={false} style={styles.holder} onPress={() => {}}>
      <View style={[styles.box, style]}>{children}</View>
    </Pressable>
  );
}

const styles = PlatformStyleSheet.create({
  dim: { flex: 1, backgroundColor: dimColor, cursor: 'auto', outlineStyle: 'solid', outlineWidth: 0 },
  scroll: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'center' },
  holder: { width: getScreenWidth(), alignItems: 'center', cursor: 'auto' },
  box: { width: 290, backgroundColor: 'white', borderRadius: 10, overflow: 'hidden' },
});
