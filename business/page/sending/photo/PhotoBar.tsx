/*
 * The bar and round shutter shared by the camera page and the preview; what a press does is left
 * to the page.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { IconButton } from '@/common/components/inputs/IconButton';

/** The black bar under a camera or a photo. */
export const PhotoBar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

export const ShutterButton = ({ onPress }: { onPress: () => void }) => (
  <IconButton name="photograph" size={28} style={styles.shutter} onPress={onPress} label="拍照" />
);

/**
 * `iosBottom` is added to the height and padded off again, which leaves 80 for the buttons. The
 * shutter's radius is half its side of 60, making it a circle.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 15,
    height: 80 + iosBottom,
    paddingHorizontal: 15,
    paddingBottom: iosBottom,
    backgroundColor: 'black',
  },
  shutter: {
    width: 60,
    height: 60,
    borderRadius: 30,
    backgroundColor: 'white',
  },
});
