import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useAfterMount } from '@/app/hooks/useTimeout';
import { iosBottom } from '@/common/base/screen';
import { ModalLayer } from '@/common/components/dialogs/ModalLayer';
import { KeyboardAwareScroll } from '@/common/components/page/KeyboardAwareScroll';
import { look, sheetDim } from './look';

interface Props {
  title: string;
  /** At the two ends of the title's row. */
  left?: ReactNode;
  right?: ReactNode;
  /** A tap above the sheet or the back key. */
  onCancel: () => void;
  children?: ReactNode;
}

/** The sheet's buttons come up under the finger: the second tap of a double tap must not press one. */
function DoubleTapCover() {
  const [isFresh, setFresh] = useState(true);
  useAfterMount(() => setFresh(false), 400);
  return isFresh && <View style={StyleSheet.absoluteFill} collapsable={false} />;
}

/** A panel at the bottom that rises above the keyboard. */
export const SheetWithFields = ({ title, left, right, onCancel, children }: Props) => (
  <ModalLayer visible animationType="fade" onBack={onCancel}>
    <KeyboardAwareScroll
      style={styles.dim}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      bottomOffset={60}
    >
      <Pressable testID="sheet-dim" accessible={false} focusable={false} style={look.fill} onPress={onCancel} />
      <View style={styles.panel}>
        <View style={styles.head}>
          <View style={styles.end}>{left}</View>
          <Text style={[look.strong, look.centred, look.fill]}>{title}</Text>
          <View style={styles.end}>{right}</View>
        </View>
        {children}
      </View>
    </KeyboardAwareScroll>
    <DoubleTapCover />
  </ModalLayer>
);

const styles = StyleSheet.create({
  dim: { flex: 1, backgroundColor: sheetDim },
  content: { flexGrow: 1 },
  panel: { paddingBottom: 15 + iosBottom, borderTopLeftRadius: 10, borderTopRightRadius: 10, backgroundColor: 'white' },
  head: { flexDirection: 'row', alignItems: 'center', height: 50 },
  end: { width: 50, alignItems: 'center' },
});
