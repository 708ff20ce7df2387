import type { Page } from 'playwright-core';
import type { TestApp } from '../app';

/** Reviewers, couriers and customers, who act on the console's page and on the pages that the station serves. */
export class World {
  private constructor(
    private readonly app: TestApp,
    readonly console: Page,
  ) {}

  static async open(app: TestApp) {
    const page = await app.browser.newPage({ viewport: { width: 1100, height: 800 } });
    page.on('pageerror', error => app.errors.push(`Console: ${error.message}`));
    await page.goto(`${app.station.address}/console`);
    return new World(app, page);
  }

  async card(tab: string, title: string) {
    await this.console.getByRole('navigation').getByRole('link', { name: tab, exact: true }).click();
    await this.console.waitForLoadState();
    return this.console
      .getByRole('article')
      .filter({ has: this.console.getByRole('heading', { name: title, exact: true }) });
  }

  async rows(tab: string, title: string) {
    return (await this.card(tab, title)).locator('.row');
  }

  /** Presses a button in the row with these words, and waits until it is done. */
  async press(tab: string, title: string, words: string, name: string) {
    const button = (await this.rows(tab, title)).filter({ hasText: words }).getByRole('button', { name, exact: true });
    await button.click();
    await button.waitFor({ state: 'detached' });
  }

  /** Sends the form that has this button. Of a list, the first choice with the given words is taken. */
  async submit(tab: string, title: string, name: string, fields: Record<string, string>) {
    const button = this.console.getByRole('button', { name, exact: true });
    const form = (await this.card(tab, title)).locator('form').filter({ has: button });
    for (const [label, words] of Object.entries(fields)) {
      const control = form.locator(`small:text-is('${label}') + *`);
      if (await control.evaluate(({ tagName }) => tagName === 'INPUT')) await control.fill(words);
      else
        await control.selectOption(await control.locator('option', { hasText: words }).first().getAttribute('value'));
    }
    await form.locator(button).click();
    await form.getByText('完成', { exact: true }).waitFor();
  }

  /** What the cloud boxes have printed, each named by its texts. */
  async labels() {
    return (await this.card('打印', '云打印机打出的标签')).getByRole('img');
  }

  /** The address behind a link of the console. */
  async linkTo(tab: string, title: string, name: string) {
    const link = (await this.card(tab, title)).getByRole('link', { name });
    return link.evaluate((anchor: HTMLAnchorElement) => anchor.href);
  }

  /** A customer opens an address on a phone of their own. */
  async visit(address: string | undefined, act: (page: Page) => Promise<unknown>) {
    const page = await this.app.browser.newPage({ viewport: { width: 390, height: 844 } });
    await page.goto(address ?? '');
    await act(page);
    await page.close();
  }
}
