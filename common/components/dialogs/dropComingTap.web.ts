/** A browser takes the end of a drag with the mouse for a tap on what was dragged. Called while the drag lasts. */
export function dropComingTap() {
  const listeners = new AbortController();
  const options = { capture: true, signal: listeners.signal };
  addEventListener('click', event => event.stopPropagation(), options);
  for (const nextInput of ['pointerdown', 'keydown']) addEventListener(nextInput, () => listeners.abort(), options);
}
