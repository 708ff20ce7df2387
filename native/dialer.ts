/*
 * Hands a number to the system's dialer as a tel: link.
 */
import { Linking } from 'react-native';

export const openDialer = (number: string): Promise<unknown> => Linking.openURL(`tel:${number}`);
