import { listenOn, type Handler } from '@/common/base/listenOn';
import { onBackKey } from '@/native/backKey';

const handlers: Handler[] = [];

/** Hears a swipe from the screen's edge, until the returned function is called. Unless the handler returns true, the page closes. */
const onBackSwipe = listenOn(handlers);

/** The same for every way back: the hardware key too. */
export function onBack(handler: Handler): () => void {
  const listeners = [onBackKey(handler), onBackSwipe(handler)];
  return () => listeners.forEach(stop => stop());
}

/** Whether the page in front keeps itself open, or closes in its own way. */
export const isSwipeTaken = () => handlers.at(-1)?.() ?? false;
