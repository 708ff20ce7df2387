import { Linking } from 'react-native';

/** Opens the dialer with the number filled in; a device without one does nothing. */
export const callPhone = ({ num }: { num: string }) =>
  Linking.openURL(`tel:${num}`).then(() => undefined, () => undefined);
