/*
 * Bundles the taps that the cooperation tests repeat; the app comes as a function, since the
 * helpers are built before it has started.
 */
import type { TestApp } from './app';
import { locators } from './locators';

/** What an owner does on the way to brands and couriers. */
export function cooperationSteps(app: () => TestApp) {
  const { button, tab, text } = locators(app);
  return {
    async openFromMe(entry: string) {
      await tab('我').click();
      await text(entry).click();
    },
    // The price is typed as given, even an invalid one, and the outcome is left for the caller to
    // check.
    async setPrice(size: '大件' | '小件', yuan: string) {
      await app().phone.getByText(size, { exact: true }).filter({ visible: true }).first().click();
      await app().phone.getByRole('textbox', { name: '定价' }).fill(yuan);
      await button('确定').click();
    },
  };
}
