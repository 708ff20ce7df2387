import { use, useEffect, useEffectEvent } from 'react';
import type { EventName, EventPayloads } from '@/native/eventPayloads';
import { onDeviceEvent } from '@/native/events';
import { PageContext } from './hooks';

type Handler<Name extends EventName> = (payload: EventPayloads[Name]) => void;

function useEventWhile<Name extends EventName>(isListening: boolean, name: Name, handler: Handler<Name>) {
  const hear = useEffectEvent(handler);
  useEffect(() => (isListening ? onDeviceEvent(name, payload => hear(payload)) : undefined), [isListening, name]);
}

/** Hears an event while the page is the top of the stack, as scans are heard. */
export function usePageEvent<Name extends EventName>(name: Name, handler: Handler<Name>) {
  useEventWhile(use(PageContext).isTop, name, handler);
}

/** Hears an event as long as the page lives, also while it is covered: what a page above it tells. */
export function useDeviceEvent<Name extends EventName>(name: Name, handler: Handler<Name>) {
  useEventWhile(true, name, handler);
}
