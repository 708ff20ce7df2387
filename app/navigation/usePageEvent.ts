import { use, useEffect, useEffectEvent } from 'react';
import { onDeviceEvent } from '@/native/events';
import { PageContext } from './hooks';

/** Hears a device event while the page is the top of the stack. */
export function usePageEvent<Payload = string>(name: string, handler: (payload: Payload) => void) {
  const { isTop } = use(PageContext);
  const hear = useEffectEvent(handler);
  useEffect(() => (isTop ? onDeviceEvent<Payload>(name, payload => hear(payload)) : undefined), [isTop, name]);
}
