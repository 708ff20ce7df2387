/*
 * Gets the new station ready for its first parcels: brands, a courier with prices, shelves,
 * printing, money, a template, a member and a coupon. Some functions leave a page open for the
 * next, so their order matters: shelves before printing and the template before the member, both
 * by way of the settings, and sending before the coupon. What needs a second party, such as a
 * courier's application or the platform's approval, is done on the console in between. The
 * coupon's link is left in day.noted for the customer.
 */
import { savedQrCode } from '../qrPictures';
import type { Day } from './Day';
import { yuan } from './figures';
import { brands, coupon, courier, memberSuffix, owner, shopName, template, topUp } from './plan';

/** On the list of brands, which the real name has opened. */
export async function addBrands(day: Day) {
  const { button, checkbox, switchOf } = day;
  await button('增加').click();
  for (const name of brands) await checkbox(name).click();
  await button('确定增加').click();
  await day.mayGoBack();
  await button('暂不开通').click();
  // Both brands must be on the list with their switches off, as opening them was declined.
  for (const name of brands) await switchOf(name, false).waitFor();
  await day.backHome();
}

export async function acceptCourier(day: Day) {
  const { world, button, shows, tab } = day;
  // The courier applies from the console's side, and the station then finds the application among
  // those under review.
  await world.submit('快递员', '快递员的App', '申请合作', { 驿站: shopName, 姓名: courier.name });
  await day.openFromMe('合作快递员');
  await tab('审核中').click();
  await button('去审核').click();
  for (const size of ['大件', '小件'] as const) {
    // Typed with two decimals and shown without padding: 165 fen go in as 1.65 and come back as
    // 1.65元/件.
    await day.setPrice(size, yuan(courier.prices[size]));
    await shows(`${courier.prices[size] / 100}元/件`);
  }
  await button('同意合作').click();
  // The list under review is empty again, so the acceptance has been booked before the other tab
  // is opened.
  await shows('暂无相关信息~');
  await tab('已合作').click();
  await button('账单管理').waitFor();
  await day.screenshot('courier');
  await day.backHome();
}

export async function addShelves(day: Day) {
  const { app, button, shows, input } = day;
  await day.openFromMe('设置');
  await day.tap('货架配置');
  await button('新增').click();
  await app.phone.getByLabel('新增数量').fill('2');
  await button('确定').click();
  // Adding two shelves gives two fields for their levels, and both are filled before saving.
  for (const shelf of [0, 1]) await input('层数').nth(shelf).fill('3');
  await day.mayGoBack();
  await button('保存').click();
  await shows(/^2个$/);
}

/** From the settings. */
export async function choosePrinting(day: Day) {
  const { app, button, buttonWith, shows } = day;
  // The box's code and name are asked of the station, so that the camera can be shown a printer
  // that really exists there.
  const [box] = await app.console<{ code: string; deviceName: string }[]>('printBoxes');
  await day.tap('入库设置', '打印标签', '打印取件码', '打印机', '云打印');
  await button('添加云打印机').click();
  await shows('扫描云打印代理');
  await day.showCamera(box!);
  await buttonWith(box!.deviceName).waitFor();
  await day.mayGoBack();
  await buttonWith(box!.deviceName).click();
  await shows(`云打印|${box!.deviceName}`);
  await day.tap('打印方式');
  // Choosing a print mode closes the page of choices, so this waits until the app can take a step
  // back.
  await day.mayGoBack();
  await day.tap('入库打印');
  await shows('边入库边打印');
  await day.screenshot('printing');
  await day.backHome();
}

export async function payIn(day: Day) {
  const { web } = day;
  await day.openFromMe('充值');
  await day.orderTopUp(topUp / 100);
  await web().getByText('确认支付').click();
  await web().getByText('支付成功').waitFor();
  await day.back();
  // The account must show 30.00 after the return from the payment page, not just the payment's own
  // success.
  await web().getByText(yuan(topUp)).waitFor();
  await day.backHome();
}

export async function writeTemplate(day: Day) {
  const { app, world, button, field, tab } = day;
  await day.openFromMe('设置');
  await day.tap('通知设置');
  await tab('通知模板').click();
  await day.tap('短信模板');
  await tab('自定义').click();
  await button('添加模板').click();
  await field('请输入模板内容').pressSequentially(template);
  // Puts the field for the pick-up code behind the typed words; the evening's notices are expected
  // to read template and code without a gap.
  await day.tap('包裹编号');
  await button('确认添加').click();
  await button('保存').click();
  const own = app.phone.getByTestId('template').filter({ hasText: template, visible: true });
  await own.getByText('审核中').waitFor();

  await world.press('店铺', '平台审核', shopName, '通过');
  // The template was last seen here under review, so the tab is left and opened again to see it
  // approved and make it the default.
  await tab('系统模板').click();
  await tab('自定义').click();
  await own.getByText('设为默认').click();
  await own.getByText('默认模板').waitFor();
  await day.screenshot('template');
  // Two steps lead back to the settings, where addMember begins.
  await day.back();
  await day.back();
}

/** From the settings. */
export async function addMember(day: Day) {
  const { app, button } = day;
  await day.tap('账号管理', '团队成员');
  await button('新增').click();
  await day.mayGoBack();
  await day.addMember(memberSuffix);
  await app.phone
    .getByTestId('member')
    .filter({ hasText: `${owner.mobile}-${memberSuffix}` })
    .getByText('已启用')
    .waitFor();
  await day.backHome();
}

export async function openSending(day: Day) {
  await day.tap('寄件业务', '批量打印');
  await day.openCourier(brands[0]);
  // Two steps back from the courier's page end in the send business, where createCoupon begins.
  await day.back();
  await day.back();
}

/** From the send business. */
export async function createCoupon(day: Day) {
  const { app, button, tab, text } = day;
  await day.tap('优惠券', '创建优惠券');
  // The amounts are typed in yuan, 20.00 and 6.50, and three coupons are given out, of which the
  // day uses one.
  const typed = { '满 ￥': yuan(coupon.least), '减 ￥': yuan(coupon.saves), 发券数量: '3' };
  for (const [label, value] of Object.entries(typed)) await app.phone.getByLabel(label, { exact: true }).fill(value);
  await day.mayGoBack();
  await button('提交').click();
  await tab('进行中(1)').waitFor();
  await button('分享').click();
  // The link is read from the saved picture's code, as a customer would scan it; sendWithCoupon
  // claims the coupon through it.
  day.noted.couponLink = (await savedQrCode(app.page, () => text('保存图片').click()))!;
  await day.backHome();
}
