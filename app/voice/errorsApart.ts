import { delay } from 'es-toolkit/promise';
import { speakPhrase } from './playSound';

/** In milliseconds: the sound and a breath. */
const errorTime = 700;

/** Speaks phrases so that each "错误" is heard by itself, also when other sounds have let the next one through early. */
export function errorsApart(speak = speakPhrase) {
  let free = 0;
  return async (phrase: string) => {
    if (phrase !== '错误') return speak(phrase);
    const now = performance.now();
    const start = Math.max(now, free);
    free = start + errorTime;
    if (start > now) await delay(start - now);
    return speak(phrase);
  };
}
