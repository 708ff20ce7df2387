import { Dimensions, Platform, StatusBar } from 'react-native';
import { isAndroid, isIos } from '@/native/platform';
import { systemInsets } from '@/native/systemInsets';

export const getScreenWidth = () => Dimensions.get('window').width;
export const getScreenHeight = () => Dimensions.get('window').height;

const statusBarHeight = isAndroid() ? (StatusBar.currentHeight ?? 0) : 0;
export const getStatusBarHeightAndroid = () => statusBarHeight;

const notchedHeights = [812, 844, 780, 896, 926];

/** True for the phones with a notch, which keep a strip free above and below. */
export function isIphoneX() {
  const { isPad, isTV } = Platform as { isPad?: boolean; isTV?: boolean };
  return isIos() && !isPad && !isTV && notchedHeights.includes(getScreenHeight());
}

// Newer phones, Android's too, need more room than the listed ones.
export const iosTop = Math.max(isIphoneX() ? 50 : 20, systemInsets.top);
export const iosBottom = Math.max(isIphoneX() ? 34 : 0, systemInsets.bottom);

/** Height of a page's bar with the status bar above it. */
export function navBarStyle() {
  const top = isIos() ? iosTop : statusBarHeight;
  return { paddingTop: top, height: 44 + top };
}
