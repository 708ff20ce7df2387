import { emitDeviceEvent } from '@/native/events';
import { useTimeout } from '@/app/hooks/useTimeout';
import type { ParcelFilter } from './tabs';

const delay = 100;

/** Stands beside the parcel tab's content, so that it speaks only once that is loaded and listens. */
export function ParcelFilterSender({ request }: { request?: { filter: ParcelFilter } }) {
  useTimeout(() => request && emitDeviceEvent('hhh', request.filter), delay, request);
  return null;
}
