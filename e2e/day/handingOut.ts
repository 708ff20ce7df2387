/*
 * Takes parcels out of stock in the ways a station has, choosing them by the fate that the plan
 * gives them. Each function starts and ends on the home page. The stock check must run last, since
 * it counts on finding just the parcels that stay and the missing one. Parcels are shown to the
 * camera one at a time, and the next waits until the app has dealt with the one before.
 */
import { savedQrCode } from '../qrPictures';
import type { Day } from './Day';
import { inStock } from './figures';
import { parcelsThat } from './plan';

export async function atTheCounter(day: Day) {
  const { button, field, shows, parcelRows } = day;
  const theirs = parcelsThat('counter');
  // The last four digits, here 8642, are enough to find both parcels of this recipient, and the
  // page then shows 全选(2/2).
  await field('包裹编号/运单号/手机尾号').fill(theirs[0]!.phone.slice(-4));
  await field('包裹编号/运单号/手机尾号').press('Enter');
  await shows(`全选(${theirs.length}/${theirs.length})`);
  await day.screenshot('counter');
  await button('确认出库').click();
  // Waits until no row is left, which shows that the hand-out went through before the page is
  // left.
  await parcelRows().first().waitFor({ state: 'detached' });
  await day.backHome();
}

export async function throughTheQueue(day: Day) {
  const { app, world, button, shows } = day;
  const theirs = parcelsThat('queue');
  await button('扫码取件').click();
  await button('开工').click();
  // The desk has to be open before the customer asks for a number; theirs is the day's first, so
  // they get 1号 with two parcels.
  await button('收工').waitFor();
  await button('查件二维码').click();
  await button('更多').click();
  const address = await savedQrCode(app.page, () => button('下载二维码').click());
  await day.back();
  await world.visit(address, async page => {
    await page.getByLabel('收件人手机号').fill(theirs[0]!.phone);
    await page.getByRole('button', { name: '马上取件' }).click();
    await page.getByText(`1号共${theirs.length}个包裹`).waitFor();
  });

  await button('处理').click();
  await button('点击叫号').click();
  await shows(`全选(${theirs.length}/${theirs.length})`);
  await day.screenshot('queue');
  await button('确认出库').click();
  await day.mayGoBack();
  await day.tap('确定');
  await shows('暂无处理中的包裹！');
  await day.backHome();
}

export async function byPhoto(day: Day) {
  const { app, button, shows } = day;
  await button('拍照出库').click();
  await shows('已开启-自动拍照');
  for (const parcel of parcelsThat('photo')) {
    // Listens before the parcel is shown, or a quick answer could be missed and the wait would run
    // out.
    const attached = app.page.waitForResponse(/updateParcelPic/);
    await day.showCamera(parcel);
    await (await attached).finished();
  }
  await day.backHome();
}

export async function refuseAndReturn(day: Day) {
  const { button, field, radio, shows } = day;
  const parcel = parcelsThat('refused')[0]!;
  await button('问题件').click();
  await button('手动输入').waitFor();
  await day.showCamera(parcel);
  await radio('客户拒收').click();
  await button('确定').click();
  await button('拍照').click();
  await button('提交').click();
  await button('手动输入').waitFor();
  await day.backHome();
  // The refused parcel counts as a problem until it is returned; in the evening this counter is
  // back at 0.
  await button('1 今日问题件').waitFor();

  await button('问题件').click();
  await button('手动输入').waitFor();
  // The same scan now meets a parcel already refused, so the app asks about its return instead of
  // a reason.
  await day.showCamera(parcel);
  await shows('该包裹为拒收件,是否确定包裹退回？');
  await field('请输入备注').fill('退回网点');
  await button('确定').click();
  await field('请输入备注').waitFor({ state: 'hidden' });
  await day.backHome();
}

export async function checkStock(day: Day) {
  const { button, shows } = day;
  const missing = parcelsThat('missing');
  await button('盘库').click();
  await button('全库存盘点').click();
  await shows(`【全部库存】库存${inStock.length + missing.length}件`);
  // The missing parcel is left out on purpose. The count on the button grows with each scan, so
  // 完成(1) must appear before the second parcel is shown.
  for (const [index, parcel] of inStock.entries()) {
    await day.showCamera(parcel);
    await button(`完成(${index + 1})`).waitFor();
  }
  await button(`完成(${inStock.length})`).click();
  await button('出库未扫描到的包裹').waitFor();
  await day.screenshot('stock-check');
  await day.tap('全部库存，未扫描到包裹');
  // Of the three in stock two were scanned, so the missing one must be on this list before it is
  // booked out.
  await shows(missing[0]!.code);
  await day.back();
  await day.mayGoBack();
  await button('出库未扫描到的包裹').click();
  await shows('选择盘点范围');
  await day.backHome();
}
