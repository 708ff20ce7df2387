import { onBackKey } from '@/native/backKey';

type Handler = () => boolean;

const handlers: Handler[] = [];

/** Hears a swipe from the screen's edge, until the returned function is called. Unless the handler returns true, the page closes. */
function onBackSwipe(handler: Handler): () => void {
  handlers.push(handler);
  return () => void handlers.splice(handlers.lastIndexOf(handler), 1);
}

/** The same for every way back: the hardware key too. */
export function onBack(handler: Handler): () => void {
  const listeners = [onBackKey(handler), onBackSwipe(handler)];
  return () => listeners.forEach(stop => stop());
}

/** Whether the page in front keeps itself open, or closes in its own way. */
export const isSwipeTaken = () => handlers.at(-1)?.() ?? false;
