import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { openPage } from './openPage';

interface Parcel {
  stationId: number;
  mailNo: string;
  recipientMobile: string;
  type: number;
  takeCode: string;
  sendType: number;
}

let app: TestApp;
let freightCollect: Parcel[];
before(async () => {
  app = await TestApp.start();
  freightCollect = (await app.console<Parcel[]>('arrivals')).filter(
    ({ stationId, type }) => stationId === 1001 && type === 1,
  );
  await app.signIn();
  await shows('幸福里店');
});
after(() => app.stop());

const shows = (text: string | RegExp) => app.phone.getByText(text).last().waitFor();
const press = (text: string) => app.phone.getByText(text, { exact: true }).last().click();
const interceptions = (checked: boolean) => app.phone.getByRole('switch', { name: '提示拦截件', checked });

/** What is said about a parcel that the camera reads. */
async function scan({ mailNo, recipientMobile }: Parcel) {
  const before = await app.page.evaluate(() => window.device.spoken.length);
  const checked = app.page.waitForResponse(/checkMailNo/);
  await app.emit(
    'ScanView_result',
    JSON.stringify({ type: 'barcode', data: mailNo, baiduResult: JSON.stringify({ reciverOne: recipientMobile }) }),
  );
  await checked;
  await app.page.waitForTimeout(1500); // phrases wait for each other
  return (await app.page.evaluate(() => window.device.spoken)).slice(before);
}

test('a switch changes the next scan of the page below, unless the server refuses the change', async () => {
  const [first, second] = freightCollect;
  assert.ok(first && second);
  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'one' });
  await press('取消');

  await openPage(app.page, 'InputGoodsSettingPage');
  await app.console('fault', { path: 'configApi/setUserConfig.do', kind: 'refuse' });
  await interceptions(true).click();
  await shows(/系统繁忙/);
  await interceptions(true).waitFor();
  await app.screenshot('inbound-settings');
  await app.goBack();
  assert.ok((await scan(first)).includes('到付件'));
  await app.page.reload();
  await shows('幸福里店');

  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'one' });
  await openPage(app.page, 'InputGoodsSettingPage');
  await interceptions(true).click();
  await interceptions(false).waitFor();
  await app.goBack();
  assert.ok(!(await scan(second)).includes('到付件'));
});

test('choices hold for the next save, also after a restart', async () => {
  await app.page.reload();
  await shows('幸福里店');
  await openPage(app.page, 'InputGoodsSettingPage');
  await interceptions(false).waitFor();
  await press('允许包裹编号重复');
  await press('允许');
  await press('提货方式');
  await press('派送');
  await press('拍照入库设置');
  await app.phone.getByRole('switch', { name: '入库拍照', checked: false }).click();
  await app.phone.getByRole('switch', { name: '照片本地存储' }).click();
  await app.screenshot('photo-settings');
  await app.goBack();

  await app.page.reload();
  await shows('幸福里店');
  const rows = freightCollect.slice(2, 4).map(({ mailNo, recipientMobile }) => ({
    barcode: mailNo,
    inputPhone: recipientMobile,
    inputName: '',
    selectCompany: { companyId: 2, companyName: '圆通速递' },
    pickerValue: 'A9-9',
    number: '7',
    autoNumber: 'A9-9-7',
  }));
  await openPage(app.page, 'BatchLocalNoUploadPage', { localScanResultList: rows });
  await shows('派送（不通知）');
  await press('提交入库（2）');
  await shows('幸福里店');
  const saved = (await app.console<Parcel[]>('parcels')).filter(({ takeCode }) => takeCode === 'A9-9-7');
  const delivered = 4;
  assert.deepEqual(
    saved.map(({ sendType }) => sendType),
    [delivered, delivered],
  );

  await openPage(app.page, 'InputGoodsSettingPage');
  for (const value of ['允许', '派送']) await app.phone.getByText(value, { exact: true }).waitFor();
  await press('拍照入库设置');
  for (const name of ['入库拍照', '照片本地存储'])
    await app.phone.getByRole('switch', { name, checked: true }).waitFor();
  assert.deepEqual(app.errors, []);
});
