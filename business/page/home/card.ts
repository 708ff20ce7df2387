/*
 * The white, rounded box that the home tab's cards share.
 */
import type { ViewStyle } from 'react-native';

export const card: ViewStyle = { marginTop: 10, marginHorizontal: 15, borderRadius: 10, backgroundColor: 'white' };
