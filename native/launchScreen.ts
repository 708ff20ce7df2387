import { NativeModules } from 'react-native';

/** Covers the app until its first page is drawn. */
export const hideLaunchScreen = () => (NativeModules.SplashScreen as { hide(): void } | undefined)?.hide();
