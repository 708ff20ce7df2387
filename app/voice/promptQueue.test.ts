/*
 * Plays short scripts of phrases and sound events to a `PromptQueue` and compares the order in
 * which it speaks. `run` replaces the real player with one that only notes phrases, so a sound
 * lasts until the script says "end". The last test controls the player's answer itself, to let a
 * failure arrive late.
 */
import { emitDeviceEvent } from '@/native/events';
import { PromptQueue } from './promptQueue';

/**
 * For this phrase the player answers false, as for one without a recording, and it isn't noted as
 * spoken.
 */
const silent = '包裹编号重复';
/**
 * The step moves the clock 6000 ms on, past the queue's limit of 5000, so the next phrase makes
 * the queue go on without an "end".
 */
const call = 'a call breaks the sound off, and its end is never told';

/** Runs what a page does: phrases to speak, and "end" for the end of a sound. Returns the phrases in the order they were spoken. */
async function run(repeated: string[], steps: string[]) {
  const spoken: string[] = [];
  const queue = new PromptQueue({
    keepsRepeats: phrase => repeated.includes(phrase),
    speak: async phrase => {
      if (phrase === silent) return false;
      spoken.push(phrase);
      return true;
    },
  });
  const stop = queue.listen();
  for (const step of steps) {
    if (step === 'end') emitDeviceEvent('FinishedPlaying');
    else if (step === 'interrupt') queue.interrupt();
    else if (step === call) jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 6000);
    else queue.playVoiceUtil(step);
    // After an end or a silent phrase the queue may go on only once the player's promise has
    // settled; this lets that happen before the next step.
    if (step === 'end' || step === silent) await new Promise(setImmediate);
  }
  stop();
  jest.restoreAllMocks();
  return spoken;
}

const end = 'end';

// With repeats kept for "错误", "警告" is spoken at once, then "错误", "警告", "错误" wait and the last "警告"
// merges with the waiting one. The fourth "end" finds nothing left.
test.each<[string, string[], string[], string[]]>([
  ['waits for the end of the phrase before', [], ['错误', '警告'], ['错误']],
  ['speaks in order', [], ['错误', '警告', '其他', end, end], ['错误', '警告', '其他']],
  ['merges equal waiting phrases', [], ['错误', '警告', '警告', end, end, end], ['错误', '警告']],
  [
    'keeps repeats where asked to',
    ['错误'],
    ['警告', '错误', '警告', '错误', '警告', end, end, end, end],
    ['警告', '错误', '警告', '错误'],
  ],
  ['speaks at once again after the last', [], ['错误', end, '错误'], ['错误', '错误']],
  [
    'speaks over the phrase before when interrupted',
    [],
    ['错误', '其他', 'interrupt', '警告', end],
    ['错误', '警告', '其他'],
  ],
  ['passes a phrase without a sound', [], [silent, '错误', silent, '警告', end], ['错误', '警告']],
  ['goes on in order after a call', [], ['错误', '警告', call, '其他', end], ['错误', '警告', '其他']],
  ['drops the first blank of a phrase that waited', [], ['错误', ' 其他 ', end], ['错误', '其他 ']],
])('%s', async (_, repeated, steps, expected) => {
  expect(await run(repeated, steps)).toEqual(expected);
});

test('a late failure of one sound does not cut the next one short', async () => {
  const spoken: string[] = [];
  let fail = () => {};
  const queue = new PromptQueue({
    speak: phrase => {
      spoken.push(phrase);
      return spoken.length > 1 ? Promise.resolve(true) : new Promise(resolve => (fail = () => resolve(false)));
    },
  });
  const stop = queue.listen();
  ['错误', '警告', '其他'].forEach(queue.playVoiceUtil);
  emitDeviceEvent('FinishedPlaying'); // another page's sound ended
  // The first phrase fails when the second already plays. Its turn is over, so "其他" has to go on
  // waiting.
  fail();
  await new Promise(setImmediate);
  expect(spoken).toEqual(['错误', '警告']);
  stop();
});
