/*
 * Reduces React Native's platform to two names, so exactly one of isIos and isAndroid holds.
 */
import { Platform } from 'react-native';

export type PlatformName = 'ios' | 'android';

/** The browser counts as Android. */
export const platformName = (): PlatformName => (Platform.OS === 'ios' ? 'ios' : 'android');

export const isIos = () => platformName() === 'ios';

export const isAndroid = () => platformName() === 'android';
