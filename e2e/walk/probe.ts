declare global {
  interface Window {
    probe: {
      /** Whether this frame, or a web page inside it, waits for the station, the storage or a picture. */
      isBusy(): boolean;
      /** Waits until the app has nothing more to do. Returns the toasts that came meanwhile. */
      settle(): Promise<string[]>;
    };
  }
}

/** Runs in every frame before its scripts, so it can use nothing outside itself. */
export function installProbe() {
  let underWay = 0;
  let events = 0;
  const begin = () => void (underWay++, events++);
  const end = () => void (underWay--, events++);

  // The built app silences its console.
  for (const level of ['warn', 'error'] as const) {
    const write = console[level];
    Object.defineProperty(console, level, { get: () => write, set: () => {} });
  }

  const { fetch } = window;
  window.fetch = async (input, init) => {
    begin();
    try {
      const response = await fetch(input, init);
      if (init?.method === 'POST' && (await response.clone().text()).startsWith('{"e":"404"'))
        console.error(
          `The station doesn't know ${response.url} ${/"actionName":"[^"]*"/.exec(String(init.body)) ?? ''}`,
        );
      return response;
    } finally {
      end();
    }
  };

  const { transaction } = IDBDatabase.prototype;
  IDBDatabase.prototype.transaction = function (...args) {
    const started = transaction.apply(this, args);
    begin();
    for (const ending of ['complete', 'abort']) started.addEventListener(ending, end);
    return started;
  };

  // Some pages pause before they ask the station. Such pauses are cut short once all else is quiet.
  const longestPause = 1100;
  const { setTimeout, clearTimeout } = window as Window;
  const pauses = new Map<number, { due: number; run: () => void }>();
  let skipped = 0;
  const now = () => performance.now() + skipped;
  function forget(id = 0) {
    pauses.delete(id);
    clearTimeout(id);
  }
  function pause(work: (...args: unknown[]) => void, delay = 0, ...args: unknown[]) {
    const run = () => (forget(id), work(...args));
    const id = setTimeout(run, delay);
    if (delay <= longestPause) pauses.set(id, { due: now() + delay, run });
    return id;
  }
  Object.assign(window, { setTimeout: pause, clearTimeout: forget });

  new MutationObserver(() => events++).observe(document, { subtree: true, childList: true, characterData: true });

  const isLoading = ({ contentDocument: page, contentWindow, src }: HTMLIFrameElement) =>
    page &&
    (page.readyState !== 'complete' ||
      (src.startsWith('http') && page.URL === 'about:blank') ||
      contentWindow?.probe?.isBusy());
  const isBusy = () =>
    underWay > 0 ||
    [...document.images].some(image => !image.complete) ||
    [...document.querySelectorAll('iframe')].some(isLoading);
  const isSliding = () =>
    [...document.querySelectorAll('[data-testid^="page:"]')].some(page => page.getBoundingClientRect().left > 0);

  const toasts = new WeakSet<Element>();
  async function settle() {
    const [began, told] = [performance.now(), [] as string[]];
    const lastPause = now() + 1.5 * longestPause; // a countdown never runs out of pauses
    for (let quietFrames = 0, seen = -1; quietFrames < 3;) {
      if (performance.now() - began > 30_000) throw new Error('The page never comes to rest');
      await new Promise(requestAnimationFrame);
      for (const toast of document.querySelectorAll('[role=alert]'))
        if (!toasts.has(toast) && toasts.add(toast)) told.push(toast.textContent ?? '');
      quietFrames = events === seen && !isBusy() && !isSliding() ? quietFrames + 1 : 0;
      seen = events;
      const [next] = [...pauses.values()].sort((one, other) => one.due - other.due);
      if (!quietFrames || !next || next.due > lastPause) continue;
      skipped += Math.max(0, next.due - now());
      next.run();
      quietFrames = 0;
    }
    return told;
  }

  window.probe = { isBusy, settle };
}
