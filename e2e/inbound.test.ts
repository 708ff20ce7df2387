import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { openPage } from './openPage';
import { readStored } from './readStored';

interface Label {
  code: string;
  phone?: string;
  name?: string;
  company?: string;
}
interface Arrival {
  stationId: number;
  mailNo: string;
  companyName: string;
  recipientName: string;
  recipientMobile: string;
  type: number;
}
interface Parcel {
  mailNo: string;
  takeCode: string;
  recipientMobile: string;
  recipientName: string;
  putPicUrl: string;
  type: number;
}
interface Device {
  scan(label: Label): Promise<boolean>;
  speak(text: string): Promise<void>;
}

let app: TestApp;
let arrivals: Arrival[];
before(async () => {
  app = await TestApp.start();
  for (const { expId, openBills } of await app.console<{ expId: number; openBills: number }[]>('couriers')) {
    if (openBills) await app.console('bills', { expId, count: 0 });
  }
  arrivals = (await app.console<Arrival[]>('arrivals')).filter(({ stationId }) => stationId === 1001);
  await app.signIn();
  await atHome();
});
after(() => app.stop());

const button = (name: string | RegExp) => app.phone.getByRole('button', { name, exact: typeof name === 'string' });
const shows = (text: string | RegExp) => app.phone.getByText(text).first().waitFor();
const atHome = () => shows('今日入库');
/** The home screen's count of today's parcels. */
const cameIn = async () =>
  parseInt(
    await button(/今日入库/)
      .first()
      .innerText(),
    10,
  );
const wait = (time: number) => app.page.waitForTimeout(time);

const device = <Result>(work: (phone: Device, value: string) => Promise<Result>, value: unknown) =>
  app.page.evaluate(`(${String(work)})(window.device, ${JSON.stringify(JSON.stringify(value))})`) as Promise<Result>;
const scan = (label: Label) => device((phone, value) => phone.scan(JSON.parse(value) as Label), label);
const speak = (text: string) => device((phone, value) => phone.speak(JSON.parse(value) as string), text);
const spoken = () => app.page.evaluate(() => window.device.spoken);
const labelOf = ({
  mailNo: code,
  recipientMobile: phone,
  recipientName: name,
  companyName: company,
}: Arrival): Label => ({ code, phone, name, company });
const stored = async (mailNo: string) =>
  (await app.console<Parcel[]>('parcels')).find(parcel => parcel.mailNo === mailNo);
const field = (placeholder: string) => app.phone.getByPlaceholder(placeholder).last();
async function holds(placeholder: string, value: string) {
  for (let left = 50; left > 0 && (await field(placeholder).inputValue()) !== value; left--) await wait(100);
  assert.equal(await field(placeholder).inputValue(), value);
}

/** What the cloud box printed last, once it has had so many jobs. */
async function printedOnBox(jobs: number) {
  for (let left = 50; left > 0; left--) {
    const prints = await app.console<{ content: string }[]>('prints');
    if (prints.length === jobs) return prints[0]?.content;
    await wait(100);
  }
  return assert.fail('nothing was printed');
}

/** Parcels of a company that knows their waybills, for people without a note in the contact book. */
const plain = (from: number) =>
  arrivals.filter(
    ({ type, recipientMobile, companyName }) => !type && /^\d{11}$/.test(recipientMobile) && companyName === '中通快递',
  )[from]!;
/** Labels of strangers: nothing is known of them but what stands on the label. */
const stranger = (number: number): Label => ({
  code: `7830000000${String(number).padStart(4, '0')}`,
  phone: `1991234${String(number).padStart(4, '0')}`,
});

test('a parcel is scanned, photographed, saved and gets its label', async () => {
  await button('扫描入库').click();
  await button('取消').click(); // the full-screen mode
  await app.phone.getByRole('switch', { name: '入库拍照' }).click();
  const [first, second] = [plain(0), plain(1)];
  await scan(labelOf(first));
  await holds('姓名（选填）', first.recipientName);
  await app.screenshot('inbound-single');
  await button('提交入库').click();

  await shows('当前开启了入库打印，是否去连接打印机？');
  for (const _ of [1, 2]) await app.page.keyboard.press('Escape'); // only a button answers it
  await button('确定').click();
  await button(/HM-A300-2C41/).click();
  await button('提交入库').waitFor();
  await holds('运单号', '');
  await scan(labelOf(second));
  await holds('姓名（选填）', second.recipientName);
  await button('提交入库').click();
  await shows('打印成功');

  const [one, two] = [await stored(first.mailNo), await stored(second.mailNo)];
  assert.ok(one?.takeCode && two?.takeCode && one.takeCode !== two.takeCode);
  assert.match(one.putPicUrl, /^http/);
  await app.page.setViewportSize({ width: 1440, height: 900 });
  const text = await app.page
    .getByRole('article', { name: '蓝牙打印机' })
    .getByRole('img')
    .first()
    .getAttribute('aria-label');
  assert.ok(text?.includes(two.takeCode), `${text} / ${two.takeCode}`);
  await app.page.setViewportSize({ width: 390, height: 844 });
});

test('a cloud box prints what either page saves', async () => {
  await openPage(app.page, 'PrintListPage');
  await app.phone.getByText('云打印', { exact: true }).click();
  await button('添加云打印机').click();
  const [box] = await app.console<{ code: string; deviceName: string }[]>('printBoxes');
  await wait(800);
  await app.emit('scanZbarResult', { code: box!.code, type: 'barcode', typeName: 'QR-Code' });
  await wait(800); // a page that closes within this time after another is taken for a double tap
  await app.phone.getByText(box!.deviceName).click();
  for (const [index, page] of ['BatchInputGoodsHHPage', 'BatchInputGoodsPage'].entries()) {
    const parcel = plain(3 + index);
    await openPage(app.page, page, { type: 'one' });
    await wait(800);
    await scan(labelOf(parcel));
    await holds('姓名（选填）', parcel.recipientName);
    await button('提交入库').last().click();
    assert.equal(await printedOnBox(index + 1), (await stored(parcel.mailNo))?.takeCode);
    await app.page.keyboard.press('Escape');
  }
  await wait(800);
});

test('waybill and phone are spoken; a known waybill is asked about', async () => {
  const { mailNo } = plain(0);
  await button('语音输入运单号').click();
  await shows('正在仔细聆听, 请开始语音输入');
  await speak(mailNo);
  await shows('该包裹已有出入库记录，是否允许该包裹再次入库？');
  await button('不允许').click();
  await holds('运单号', '');

  await button('语音输入手机号').click();
  await speak('19912340001');
  await shows('新用户');
  await holds('请输入手机号或后四位', '19912340001');
  await button('重置').click();
  await wait(800);
  await button('返回').last().click();
  await atHome();
});

test('fifty labels at five a second outlive the page, and are in stock and labelled after one press', async () => {
  const before = await cameIn();
  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'more' });
  await button('我知道了').click();
  const labels = Array.from({ length: 50 }, (_, number) => stranger(number));
  for (const label of labels) {
    const next = wait(200);
    await scan(label);
    await next;
  }
  await button('完成（49）').waitFor();
  await app.screenshot('inbound-batch');
  const rows =
    (await readStored<{ barcode: string; autoNumber: string }[]>(app.page, '1001/localScanResultList')) ?? [];
  assert.deepEqual(
    rows.map(({ barcode }) => barcode).reverse(),
    labels.slice(0, 49).map(({ code }) => code),
  );

  await app.page.keyboard.press('Escape');
  await shows('您有保存后未提交入库的包裹，请及时提交入库?');
  await app.page.reload();
  await atHome();
  await openPage(app.page, 'BatchInputGoodsPage', { type: 'more' });
  await button('完成（49）').waitFor();
  await scan(labels[49]!);
  await holds('运单号', labels[49]!.code);
  await button('完成（49）').click();
  await button('提交入库（50）').click();
  await button('完成（0）').waitFor();

  const inStock = (await app.console<Parcel[]>('parcels')).filter(({ mailNo }) =>
    labels.some(({ code }) => code === mailNo),
  );
  assert.equal(inStock.length, 50);
  const codes = labels.map(({ code }) => inStock.find(({ mailNo }) => mailNo === code)?.takeCode);
  assert.equal(new Set(codes).size, 50);
  assert.equal(await printedOnBox(3), codes.join(',')); // one job, in the order of the scans
  assert.ok(
    inStock.every(({ mailNo, recipientMobile }) =>
      labels.some(({ code, phone }) => code === mailNo && phone === recipientMobile),
    ),
  );
  await wait(800);
  await button('返回').last().click();
  for (let left = 50; left > 0 && (await cameIn()) < before + 50; left--) await wait(100);
  assert.equal(await cameIn(), before + 50);
});

test('an intercepted parcel is warned of by voice and dialog, and can only be taken out', async () => {
  const { mailNo, companyName } = plain(2);
  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'more' });
  const intercepted = arrivals.slice(-18);
  const checked: string[] = [];
  for (const parcel of intercepted) {
    await scan({ ...labelOf(parcel), phone: '19912349999' });
    await wait(250);
    if (await button('剔除').isVisible()) {
      checked.push(parcel.mailNo);
      if (!(await button('继续入库').isVisible())) break;
      await button('继续入库').click();
    }
  }
  await app.screenshot('inbound-warning');
  assert.ok(checked.length, `${mailNo} ${companyName}`);
  assert.ok((await spoken()).includes('拦截件请谨慎处理'));
  await button('剔除').click();
  const rows = (await readStored<{ barcode: string }[]>(app.page, '1001/localScanResultList')) ?? [];
  assert.ok(!rows.some(({ barcode }) => barcode === checked.at(-1)));
  assert.deepEqual(app.errors, []);
});
