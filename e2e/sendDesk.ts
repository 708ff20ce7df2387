import type { Order } from '@/station/topics/sending/orders';
import type { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { pastDoubleTap } from './waits';

/** What the flows of the send business do alike. */
export function sendDesk(app: () => TestApp) {
  const { button, buttonWith, shows } = locators(app);
  const db = () => app().station.platform.db;
  const order = (id: number) => db().get<Order>('SELECT * FROM sendOrder WHERE id = ?', id)!;
  const newest = () => order(db().one<number>('SELECT max(id) FROM sendOrder') ?? 0);

  /** Whatever was open goes; a page is then opened as often as a flow likes. */
  async function open(...target: Parameters<typeof openPage> extends [unknown, ...infer Rest] ? Rest : never) {
    await app().restart();
    await shows('今日入库');
    await openPage(app().page, ...target);
  }

  return {
    db,
    order,
    newest,
    open,
    rows: () => app().phone.getByTestId('order').filter({ visible: true }),
    web: () => app().phone.locator('iframe').filter({ visible: true }).last().contentFrame(),
    input: (label: string) => app().phone.getByRole('textbox', { name: label }).filter({ visible: true }),
    printJobs: () =>
      app().page.evaluate(() =>
        window.device.calls.filter(call => call.operation === 'printData').map(call => JSON.stringify(call.args)),
      ),
    /** A customer's order with 中通, which has numbers enough. */
    async placed() {
      await app().console('placeOrder', {});
      db().update('sendOrder', newest().id, { expressId: 1 });
      return newest();
    },
    async choosePrinter() {
      await openPage(app().page, 'PrintListPage');
      await buttonWith(/HM-A300-2C41/).click();
      await buttonWith(/HM-A300-2C41/).waitFor({ state: 'detached' });
    },
    async back() {
      await pastDoubleTap();
      await button('返回').last().click();
    },
  };
}
