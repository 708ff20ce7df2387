// Types into the two contact searches, with 50,000 contacts and with the demo's.
import { flowHelper, signInWithContacts, withApp } from '../measuring.mjs';

/** Runs in the page: from a key stroke until the rows have changed and a frame is drawn. */
async function timeStroke(field, text) {
  const firstRows = () => [...document.querySelectorAll('[data-testid=contact]')].map(row => row.textContent).join();
  const before = firstRows();
  const start = performance.now();
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value').set.call(field, text);
  field.dispatchEvent(new Event('input', { bubbles: true }));
  while (firstRows() === before) {
    if (performance.now() - start > 5000) throw new Error(`No rows for ${text}`);
    await new Promise(requestAnimationFrame);
  }
  await new Promise(resolve => setTimeout(resolve));
  return performance.now() - start;
}

const pages = { CustomerManagePage: '搜索', SearchCustomerPage: '请输入手机号' };
const strokes = ['13', '138', '1386', '138', '13', '1']; // "1" matches all

/** For each page its slowest stroke; of three rounds the best counts, as other work on the machine holds up single frames. */
async function measureBook(scenario) {
  const { openPage } = flowHelper('openPage');
  return withApp({ scenario }, async app => {
    await signInWithContacts(app);
    const slowest = {};
    for (const [page, placeholder] of Object.entries(pages)) {
      await openPage(app.page, page);
      await app.page.waitForTimeout(1000);
      const field = app.phone.getByPlaceholder(placeholder, { exact: true });
      const best = strokes.map(() => Infinity);
      for (let round = 0; round < 3; round++)
        for (const [index, text] of strokes.entries()) {
          best[index] = Math.min(best[index], await field.evaluate(timeStroke, text));
          await app.page.waitForTimeout(200);
        }
      slowest[page] = Math.max(...best);
      await app.goBack();
    }
    return slowest;
  });
}

export default async function measure() {
  const large = await measureBook('large');
  const demo = await measureBook('demo');
  return Object.keys(pages).map(page => ({
    figure: `key stroke to rows, 50,000 contacts (${page})`,
    ours: large[page],
    other: demo[page],
    beside: 'the demo book',
    goal: 'under 100 ms',
    isGood: large[page] < 100,
  }));
}
