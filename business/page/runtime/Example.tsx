/*
 * Shows a strip of camera picture across the screen and tells each code that it reads in a toast.
 * Tapping "Switch Camera" swaps the back camera for the front one and back again.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getScreenWidth } from '@/common/base/screen';
import { Toast } from '@/common/base/toast';
import { CameraView } from '@/native/CameraView';

/** For trying the camera of a device. */
export default function Example() {
  const [facing, setFacing] = useState<'back' | 'front'>('back');
  return (
    <View style={styles.page}>
      <CameraView
        style={[styles.camera, { width: getScreenWidth() }]}
        facing={facing}
        onRead={code => Toast.showShortCenter(code)}
      >
        <Text style={styles.command} onPress={() => setFacing(facing === 'back' ? 'front' : 'back')}>
          Switch Camera
        </Text>
        <Text style={styles.command}>Take Picture</Text>
      </CameraView>
    </View>
  );
}

/**
 * Each command takes 30 of margin and 30 of line height, so the two together fill the camera's
 * height of 120.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  camera: { height: 120 },
  command: { marginTop: 30, fontSize: 30, lineHeight: 30, color: 'red' },
});
