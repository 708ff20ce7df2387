import type { ViewStyle } from 'react-native';

/** Keeps the page's layout, which a list needs to come back at its place; a browser draws nothing of it either. */
export const coveredPageStyle = { visibility: 'hidden' } as ViewStyle;
