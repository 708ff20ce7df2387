import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { getScreenHeight, iosBottom } from '@/common/base/screen';
import { PlatformStyleSheet } from '@/common/base/theme';
import { hasNativeDriver } from '@/native/nativeDriver';
import { dimColor } from './ModalBaseView';
import { ModalLayer } from './ModalLayer';

interface BottomSheetProps {
  visible: boolean;
  /** A tap above the sheet or the back key. */
  onCancel: () => void;
  /** Colour of the page above the sheet. */
  dim?: string;
  style?: StyleProp<ViewStyle>;
  /** The sheet slides in when it has content. */
  children?: ReactNode;
}

/** A white panel that rises from the bottom of the screen. */
export function BottomSheet({ visible, onCancel, dim = dimColor, style, children }: BottomSheetProps) {
  const hasContent = children != null && children !== false;
  return (
    <ModalLayer visible={visible} animationType="fade" onBack={onCancel}>
      <Pressable
        testID="sheet-dim"
        accessible={false}
        focusable={false}
        style={[styles.page, { backgroundColor: dim }]}
        onPress={hasContent ? onCancel : undefined} // the second tap of a double tap mustn't close what the first is opening
      >
        {hasContent && <Rising style={style}>{children}</Rising>}
      </Pressable>
    </ModalLayer>
  );
}

/** The panel alone, for a page that stays in use beside it. */
export function Rising({ style, children }: Pick<BottomSheetProps, 'style' | 'children'>) {
  const [hidden] = useState(() => new Animated.Value(1));
  useEffect(() => {
    Animated.timing(hidden, {
      toValue: 0,
      duration: 200,
      easing: Easing.out(Easing.ease),
      useNativeDriver: hasNativeDriver,
    }).start();
  }, [hidden]);
  const translateY = hidden.interpolate({ inputRange: [0, 1], outputRange: [0, getScreenHeight() / 2] });
  return (
    <Animated.View style={{ transform: [{ translateY }] }}>
      <Pressable accessible={false} focusable={false} style={[styles.sheet, style]} onPress={() => {}}>
        {children}
      </Pressable>
    </Animated.View>
  );
}

const styles = PlatformStyleSheet.create({
  page: { flex: 1, justifyContent: 'flex-end', cursor: 'auto' },
  sheet: {
    paddingBottom: iosBottom,
    backgroundColor: 'white',
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    boxShadow: '0 1px 6px rgba(0,0,0,0.2)',
    overflow: 'hidden',
    cursor: 'auto',
  },
});
