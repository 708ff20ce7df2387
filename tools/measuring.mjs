// What the benches in the browser share.
import { require } from 'tsx/cjs/api';
import { buildWebOnce } from './prepare.mjs';

/** A cheap terminal is about this many times slower than a developer's machine. */
export const slowdown = 4;

export const median = times => times.toSorted((one, other) => one - other)[Math.floor(times.length / 2)];

/** One of the flows' helpers, which are written in TypeScript. */
export const flowHelper = name => require(`../e2e/${name}.ts`, import.meta.url);

/** Runs the work on a practice station and a browser of its own. */
export async function withApp(options, work) {
  await buildWebOnce();
  const app = await flowHelper('app').TestApp.start(options);
  try {
    return await work(app);
  } finally {
    await app.stop();
  }
}

export async function slowDown(page, rate = slowdown) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setCPUThrottlingRate', { rate });
}

/** Signs in and waits for the first download of the contact book, which is long where the book is large. */
export async function signInWithContacts(app) {
  await app.signIn();
  for (let seconds = 0; !(await flowHelper('readStored').readStored(app.page, '1001/lastCustomer')); seconds++) {
    if (seconds > 120) throw new Error('The contacts were not downloaded');
    await app.page.waitForTimeout(1000);
  }
}

/** Runs in the page: from the next event of this type until a frame with the sign is drawn. */
function watch(_, { type, selector, text = '' }) {
  const isThere = () => [...document.querySelectorAll(selector)].some(found => found.textContent.includes(text));
  if (isThere()) throw new Error(`${selector} ${text} is there before the ${type}`);
  window.timed = new Promise(resolve => addEventListener(type, resolve, { capture: true, once: true })).then(
    async ({ timeStamp }) => {
      do await new Promise(requestAnimationFrame);
      while (!isThere() && performance.now() - timeStamp < 10_000);
      await new Promise(resolve => setTimeout(resolve));
      return isThere() ? performance.now() - timeStamp : Infinity;
    },
  );
}

/** Times a tap or a key inside the page, where the test's own slowness doesn't count. */
export async function timeInPage(phone, sign, act) {
  const body = phone.locator('body');
  await body.evaluate(watch, sign);
  await act();
  return body.evaluate(() => window.timed);
}
