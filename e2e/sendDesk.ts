import type { Page } from 'playwright-core';
import type { Order } from '@/station/topics/sending/orders';
import type { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { pastDoubleTap } from './waits';

/** What the flows of the send business do alike. */
export function sendDesk(app: () => TestApp) {
  const { button, buttonWith, shows, web } = locators(app);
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
    /** From the order list of a station that sends with nobody yet. */
    async openCourier(name: string) {
      await button('去开通').click();
      await web().getByRole('form', { name }).getByText('开通').click();
      await web().getByText('剩余单号 50').waitFor();
    },
    async back() {
      await pastDoubleTap();
      await button('返回').last().click();
    },
  };
}

/** On the page behind the station's code. `changes` go by the labels of its fields. */
export async function orderAsCustomer(page: Page, changes: Record<string, string>) {
  const typed = {
    寄件人: '何田',
    寄件人电话: '13911110055',
    寄件人地址: '杭州市西湖区文三路1号',
    收件人: '周雨',
    收件人电话: '13805170321',
    收件人地址: '南京市鼓楼区中山北路88号',
    ...changes,
  };
  for (const [label, value] of Object.entries(typed)) await page.getByLabel(label, { exact: true }).fill(value);
  await page.getByRole('button', { name: '提交订单' }).click();
}
