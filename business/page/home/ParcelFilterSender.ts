import { useEffect } from 'react';
import { emitDeviceEvent } from '@/native/events';
import type { ParcelFilter } from './tabs';

const delay = 100;

/** Stands beside the parcel tab's content, so that it speaks only once that is loaded and listens. */
export function ParcelFilterSender({ request }: { request?: { filter: ParcelFilter } }) {
  useEffect(() => {
    if (!request) return;
    const timer = setTimeout(() => emitDeviceEvent('hhh', request.filter), delay);
    return () => clearTimeout(timer);
  }, [request]);
  return null;
}
