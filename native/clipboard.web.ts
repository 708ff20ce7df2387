import { phone } from './browser/phoneInUse';

/** The phone has a clipboard of its own: reading the computer's one would ask the user each time. */
export function copyText(text: string) {
  phone.update({ clipboard: text });
  navigator.clipboard?.writeText(text).catch(() => undefined);
}

export const readCopiedText = async () => phone.state.clipboard;
