/*
 * Plays scripted events against a small tree of `LayerTurn` objects and checks after each one
 * which layers are up. A script is input and expectation at once: the part before the colon is
 * carried out, then the whole line is rebuilt from the real state and compared. The steps of a
 * case share their layers and the clock, so each depends on those before it.
 */
import { LayerTurn } from './LayerTurn';

// Time moves only in steps that are a number. That lets '999: a' followed by '1: b' pin the limit
// of one second to the millisecond.
jest.useFakeTimers();

/**
 * "inner" is in the content of "a", and "b" beside "a". Each step names the layers that are up after it, and the system's
 * sheet once that has been opened.
 */
test.each<[string, string[]]>([
  ['one opens when the one before has gone', ['open a: a', 'a appears: a', 'open b: a', 'close a:', 'a fades: b']],
  [
    'the same one, opened again, comes after the one that waits',
    [
      'open a: a',
      'a appears: a',
      'open b: a',
      'close a:',
      'open a:',
      'a fades: b',
      'b appears: b',
      'close b:',
      '1000: a',
    ],
  ],
  [
    'one that is closed or unmounted while it waits gives up its place',
    ['open a: a', 'a appears: a', 'open b: a', 'close b: a', 'close a:', 'open b:', 'unmount b:', 'a fades:'],
  ],
  [
    'one that is closed before it has appeared goes after that',
    ['open a: a', 'close a: a', 'open b: a', 'a appears:', 'a fades: b'],
  ],
  ['one that is wanted again before it has appeared stays', ['open a: a', 'close a: a', 'open a: a', 'a appears: a']],
  ['one that never appeared bars the next for a second', ['open a: a', 'close a: a', 'open b: a', '999: a', '1: b']],
  ['nothing tells that an unmounted one has faded', ['open a: a', 'a appears: a', 'unmount a:', 'open b:', '600: b']],
  [
    'one in the content of another opens over it',
    ['open a: a', 'open inner: a', 'a appears: a inner', 'open b: a inner'],
  ],
  [
    'and goes before it',
    [
      'open a: a',
      'open inner: a',
      'a appears: a inner',
      'inner appears: a inner',
      'close a: a',
      'inner fades:',
      '1000:',
    ],
  ],
  [
    'and comes again with it',
    [
      'open a: a',
      'a appears: a',
      'open inner: a inner',
      'inner appears: a inner',
      'close a: a',
      'open a: a',
      'inner fades: a inner',
    ],
  ],
  [
    'one that a sheet of the system keeps away comes again until it appears',
    ['open a: a', '2000:', 'open b:', '600: a', '2000:', 'a fades: a', 'a appears: a', '9000: a'],
  ],
  ['a sheet of the system opens at once where no layer is', ['ask: sheet']],
  [
    'behind one that was just coming it waits until that has gone',
    ['open a: a', 'ask: a', 'a appears: a', '9000: a', 'close a:', 'a fades: sheet'],
  ],
  [
    'and until the next one has gone, too',
    ['open a: a', 'a appears: a', 'open b: a', 'close a:', 'ask:', 'a fades: b', 'unmount b:', '600: sheet'],
  ],
  [
    'one that was closed before it appeared holds it up for a second',
    ['open a: a', 'ask: a', 'close a: a', '1000: sheet'],
  ],
])('%s', (_, steps) => {
  // Having no layer below, this one starts as 'there', so layers that wait on it can come without
  // a `shown` call for it.
  const window = new LayerTurn();
  const a = new LayerTurn(window);
  const layers: Record<string, LayerTurn> = { a, b: new LayerTurn(window), inner: new LayerTurn(a) };
  let isSheetOpen = false;
  // In the app these calls come from the effects of a component and from the modal's `onShow` and
  // `onDismiss`; here nothing is rendered.
  const acts: Record<string, (layer: LayerTurn) => void> = {
    ask: () => window.afterFade(() => (isSheetOpen = true)),
    open: layer => layer.want(true),
    close: layer => layer.want(false),
    unmount: layer => layer.unmounted(),
    appears: layer => layer.shown(),
    fades: layer => layer.dismissed(),
  };
  const outcome = steps.map(step => {
    // 'open inner: a' gives "open" and "inner". Act and layer are looked up by name, so 'a
    // appears' works as well as 'open a'.
    const words = step.split(':')[0]!.split(' ');
    const act = words.find(word => word in acts);
    // For "ask" no word names a layer, so undefined is passed, which that act ignores.
    if (act) acts[act]!(layers[words.find(word => word in layers)!]!);
    else jest.advanceTimersByTime(Number(words[0]));
    const up = Object.keys(layers).filter(name => layers[name]!.isUp());
    // Names follow the key order of `layers`, with the sheet last, so a script must write 'a
    // inner' and not 'inner a'. With nothing up the line ends at the colon, as in 'close a:'.
    return [`${words.join(' ')}:`, ...up, ...(isSheetOpen ? ['sheet'] : [])].join(' ');
  });
  expect(outcome).toEqual(steps);
});
