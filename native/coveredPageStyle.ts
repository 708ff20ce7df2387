import type { ViewStyle } from 'react-native';

/** A covered page stays mounted and costs nothing to draw. */
export const coveredPageStyle: ViewStyle = { display: 'none' };
