import { phone } from './browser/phoneInUse';

const handlers: (() => boolean)[] = [];

export function onBackKey(handler: () => boolean): () => void {
  handlers.push(handler);
  return () => {
    const index = handlers.lastIndexOf(handler);
    if (index >= 0) handlers.splice(index, 1);
  };
}

export const leaveApp = () => phone.setInBackground(true);

/** As on the phone: with no handler left to take it, the key puts the app into the background. */
export function pressBackKey() {
  const isTaken = [...handlers].reverse().some(handler => handler());
  if (!isTaken) leaveApp();
}
