// Types into the order form, in Chromium, with the contact books of two data sets.
import { flowHelper, median, signInWithContacts, withApp } from '../measuring.mjs';

/** The middle time from a key stroke to the frame that shows its suggestions. */
async function keyStroke(scenario) {
  const { openPage } = flowHelper('openPage');
  return withApp({ scenario }, async app => {
    await signInWithContacts(app);
    await openPage(app.page, 'CreateOrderPage', { type: 'create' });
    const field = app.phone.getByPlaceholder('手机号').first();
    // Brings up the suggestions before any timing, so the strokes below measure a change of the
    // list and not its first appearance.
    await field.fill('19');
    await app.phone.getByText('常用联系人').waitFor();
    const times = [];
    // No start equals the one before it, so a list left from the last stroke can't pass for the
    // new one.
    for (const start of ['13', '15', '18', '17', '13', '15', '18']) {
      await app.page.waitForTimeout(300);
      times.push(
        await field.evaluate(async (input, typed) => {
          const page = input.ownerDocument;
          // Looks for a whole 11-digit number that begins with the typed digits. Without a list
          // the text is undefined, which doesn't match.
          const isShown = () =>
            new RegExp(`\\D${typed}\\d{9}`).test(page.querySelector('[data-testid=suggestions]')?.textContent);
          const begun = performance.now();
          // Selects the old digits so that the insertion replaces them.
          input.select();
          page.execCommand('insertText', false, typed);
          // Waits for at least one frame before the first look.
          do await new Promise(page.defaultView.requestAnimationFrame);
          while (!isShown());
          return performance.now() - begun;
        }, start),
      );
    }
    return median(times);
  });
}

export default async function measure() {
  const [ours, other] = [await keyStroke('large'), await keyStroke('demo')];
  const figure = 'a key stroke to its suggestions, thousands among 50,000 contacts';
  return [{ figure, ours, other, beside: 'the demo book', goal: 'under 100 ms', isGood: ours < 100 }];
}
