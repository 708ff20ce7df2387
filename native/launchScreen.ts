import { NativeModules } from 'react-native';

/** Covers the app until its first page renders. */
export const hideLaunchScreen = () => (NativeModules.SplashScreen as { hide(): void } | undefined)?.hide();
