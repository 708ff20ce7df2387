import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';

/** The black bar under a camera or a photo. */
export const PhotoBar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

export const ShutterButton = ({ onPress }: { onPress: () => void }) => (
  <TouchableOpacity style={styles.shutter} onPress={onPress} accessibilityRole="button" accessibilityLabel="拍照">
    <Icon name="photograph" size={28} color={ThemeColors.titleColor} />
  </TouchableOpacity>
);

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
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    backgroundColor: 'white',
  },
});
