/*
 * Drives the phone app through choosing a printer and printing a scanned order: over Bluetooth,
 * through a cloud box, and again after a restart. The three tests share one TestApp and depend on
 * their order, because the box bound and chosen in the second test is the one the third expects to
 * find selected, and the single job it printed is the one counted at the end. Expected order
 * numbers and box names are mostly read from the console, so a check compares what was printed
 * with the station's own data.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { keepScreenshot } from './browser';
import { openPage } from './openPage';
import { locators } from './locators';
import { pastDoubleTap } from './waits';

let app: TestApp;
before(async () => {
  app = await TestApp.start();
  await app.signIn();
  await app.phone.getByRole('tab', { name: '我' }).waitFor();
});
after(() => app.stop());

interface Order {
  code: string;
  orderId: number;
  stationId: number;
  expressNum: string;
  receiveName: string;
}

const { buttonWith, shows } = locators(() => app);
const openPrinters = () => openPage(app.page, 'PrintListPage');
/**
 * No camera is involved: the result event is emitted straight into the app, after the wait.
 */
const scan = async (code: string) => {
  await pastDoubleTap();
  await app.emit('scanZbarResult', { code, type: 'barcode', typeName: 'QR-Code' });
};
/**
 * Reads the console anew on each call, so a call made after printing sees the order as it is then.
 * With no order for station 1001 the destructuring at the callers throws.
 */
const order = async () => (await app.console<Order[]>('stickers')).find(({ stationId }) => stationId === 1001)!;

/** Scans the order of a customer in the mode that prints at once. */
async function scanAndPrint() {
  const { code } = await order();
  await openPage(app.page, 'ScanZbarPage', { originFrom: 'TovikView' });
  await buttonWith('即扫即打').click();
  await scan(`${app.station.address}${code}`);
}

test('a Bluetooth printer nearby is found and chosen, and prints a scanned order', async () => {
  await openPrinters();
  await buttonWith(/HM-A300-2C41/).waitFor();
  await buttonWith(/QR-488BT-0907/).waitFor();
  // count() does not wait, so this comes after both printers have shown up; on a list still empty
  // it would pass without proving anything.
  assert.equal(await app.phone.getByText('Mi Band 8').count(), 0);
  await app.screenshot('printers-bluetooth');
  await buttonWith(/HM-A300-2C41/).click();
  await buttonWith(/HM-A300-2C41/).waitFor({ state: 'detached' });

  await scanAndPrint();
  await shows('打印成功');
  const { expressNum, receiveName } = await order();
  // The printer's output is looked up on the whole page, outside the phone, at a wide viewport.
  // The size goes back to 390 x 844 before the app is used again.
  await app.page.setViewportSize({ width: 1440, height: 900 });
  const label = app.page.getByRole('article', { name: '蓝牙打印机' }).getByRole('img').first();
  const text = await label.getAttribute('aria-label');
  // An empty number would be contained in whatever the label says, so expressNum has to be truthy
  // before includes() means something. The label's text serves as the failure message.
  assert.ok(expressNum && text?.includes(expressNum) && text.includes(receiveName), text ?? '');
  await app.screenshot('printed-on-bluetooth');
  await app.page.setViewportSize({ width: 390, height: 844 });
  await app.goBack();
});

test('a cloud box is bound by its code and chosen, and prints by itself', async () => {
  await openPrinters();
  await app.phone.getByText('云打印', { exact: true }).click();
  await shows('暂未绑定打印机');
  await buttonWith('添加云打印机').click();
  await shows('扫描云打印代理');
  const [box] = await app.console<{ code: string; deviceName: string }[]>('printBoxes');
  assert.ok(box);
  await app.page.setViewportSize({ width: 1440, height: 900 });
  await pastDoubleTap();
  await app.page.getByRole('article', { name: '扫码' }).getByText(box.deviceName).click();
  await app.page.setViewportSize({ width: 390, height: 844 });
  await shows(box.deviceName);
  await shows('设置wifi');
  await app.screenshot('printers-cloud');

  await buttonWith('设置wifi').click();
  const password = app.phone.getByPlaceholder('输入无线密码');
  await app.phone.getByPlaceholder('输入无线网名称').fill('幸福里5G');
  // Seven characters are refused and eight are accepted below, which pins the limit from both
  // sides.
  await password.fill('1234567');
  assert.equal(await password.getAttribute('type'), 'password');
  await buttonWith('开始连接').click();
  await shows('无线网密码位数不正确');
  await password.fill('12345678');
  const path = 'qprint/sendPrintCustMsg';
  const commands: string[] = [];
  // Listens only from here on, after the refused password, so the count covers just the double
  // click.
  app.page.on('request', request => request.url().includes(path) && commands.push(request.url()));
  await app.fault(path, 'delay', 1000);
  // Both clicks run in one synchronous call inside the page. Two Playwright clicks would be
  // separate actions, and the second could come too late to test that only one command is sent.
  await buttonWith('开始连接').evaluate((button: HTMLElement) => [button.click(), button.click()]); // before any overlay
  await shows('命令已发送');
  assert.equal(commands.length, 1);
  assert.equal((await app.console('printBoxes'))[0]?.wifiName, '幸福里5G');
  await app.goBack();

  await buttonWith('添加云打印机').click();
  await shows('扫描云打印代理');
  // The code of a box already bound gives a message instead of a second entry, and the box can
  // still be chosen afterwards.
  await scan(box.code);
  await shows('该云打印已绑定');
  await app.phone.getByText(box.deviceName).click();
  await app.phone.getByText(box.deviceName).waitFor({ state: 'detached' });

  await scanAndPrint();
  await shows('打印任务发送成功');
  const { expressNum } = await order();
  // The earlier Bluetooth print is not in this list, so the first entry is the job just sent to
  // the box.
  const [print] = await app.console<{ deviceName: string; content: string }[]>('prints');
  assert.equal(print?.deviceName, box.deviceName);
  assert.equal(print.content, expressNum);

  const page = await app.browser.newPage({ viewport: { width: 1200, height: 900 } });
  await page.goto(`${app.station.address}/console?tab=printing`);
  const label = page.getByRole('img').first();
  assert.match((await label.getAttribute('aria-label')) ?? '', new RegExp(expressNum));
  await label.scrollIntoViewIfNeeded();
  await keepScreenshot(page, 'printed-on-cloud');
  await page.close();
});

test('the chosen printer is still there after a restart; an unbound box is not', async () => {
  await app.restart();
  await app.phone.getByRole('tab', { name: '我' }).waitFor();
  await openPrinters();
  const box = app.phone.getByRole('button', { name: 'Tovik快收云盒-2107' });
  await box.waitFor();
  assert.equal(await box.getAttribute('aria-selected'), 'true');
  await buttonWith('解绑').click();
  await shows('暂未绑定打印机');
  await app.goBack();

  // The box is still the chosen printer: its job fails with the server's words and nothing stays in the way.
  await scanAndPrint();
  await shows(/云打印机未绑定/);
  await app.phone.getByText('开始获取订单打印指令').waitFor({ state: 'detached' });
  // Still the one job of the previous test: the failed one added nothing.
  assert.equal((await app.console('prints')).length, 1);
  assert.deepEqual(app.errors, []);
});
