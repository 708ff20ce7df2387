// Types into the order form, in Chromium, with the contact books of two data sets.
import { require } from 'tsx/cjs/api';
import { buildWebOnce } from '../prepare.mjs';

/** The middle time from a key stroke to the frame that shows its suggestions. */
async function keyStroke(scenario) {
  const { TestApp } = require('../../e2e/app.ts', import.meta.url);
  const { openPage } = require('../../e2e/openPage.ts', import.meta.url);
  const { untilStored } = require('../../e2e/readStored.ts', import.meta.url);
  const app = await TestApp.start({ scenario });
  try {
    await app.signIn();
    await untilStored(app.page, '1001/lastCustomer', Boolean);
    await openPage(app.page, 'CreateOrderPage', { type: 'create' });
    const field = app.phone.getByPlaceholder('手机号').first();
    await field.fill('19');
    await app.phone.getByText('常用联系人').waitFor();
    const times = [];
    for (const start of ['13', '15', '18', '17', '13', '15', '18']) {
      await app.page.waitForTimeout(300);
      times.push(
        await field.evaluate(async (input, typed) => {
          const page = input.ownerDocument;
          const isShown = () =>
            new RegExp(`\\D${typed}\\d{9}`).test(page.querySelector('[data-testid=suggestions]')?.textContent);
          const begun = performance.now();
          input.select();
          page.execCommand('insertText', false, typed);
          do await new Promise(page.defaultView.requestAnimationFrame);
          while (!isShown());
          return performance.now() - begun;
        }, start),
      );
    }
    return times.sort((one, other) => one - other)[3];
  } finally {
    await app.stop();
  }
}

export default async function measure() {
  await buildWebOnce(process.env.WEB_DIR ?? 'dist/web');
  const [ours, other] = [await keyStroke('large'), await keyStroke('demo')];
  const figure = 'a key stroke to its suggestions, thousands among 50,000 contacts';
  return [{ figure, ours, other, beside: 'the demo book', goal: 'under 100 ms', isGood: ours < 100 }];
}
