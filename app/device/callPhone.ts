import { openDialer } from '@/native/dialer';

/** Opens the dialer with the number filled in; a device without one does nothing. */
export const callPhone = ({ num }: { num: string }) =>
  openDialer(num).then(
    () => undefined,
    () => undefined,
  );
