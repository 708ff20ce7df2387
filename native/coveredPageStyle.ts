import type { ViewStyle } from 'react-native';

/**
 * A covered page stays mounted and costs nothing to render. With `display: 'none'` iOS would destroy its native views: web
 * pages would load again, lists lose their place, and a dialog of the page couldn't open.
 */
export const coveredPageStyle: ViewStyle = { opacity: 0, pointerEvents: 'none' };
