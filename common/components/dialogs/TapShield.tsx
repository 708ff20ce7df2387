import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { taps } from '@/common/base/taps';

/** How far the second tap may land from the first. */
const reach = 24;

/**
 * Takes the second tap of a double tap, which would save again, close the dialog that has just opened, or press what lay
 * under the one that has just closed. The root component mounts one, and each dialog another.
 */
export function TapShield() {
  const { shielded } = useSyncExternalStore(taps.subscribe, taps.getState);
  if (!shielded) return null;
  const { left, top } = shielded;
  return <View testID="tap-shield" collapsable={false} style={[styles.spot, { left, top }]} />;
}

const styles = StyleSheet.create({
  spot: { position: 'absolute', width: 2 * reach, height: 2 * reach, margin: -reach },
});
