/*
 * Brings in the day's two incomes, the freight of a customer's parcel and the courier's bill, and
 * then pays most of the sum out to the owner. The customer, the courier and the platform act
 * through World, while the station's side goes through the app. Sending needs the coupon link in
 * day.noted and leaves the waybill there for the evening. The withdrawal comes last, since it
 * needs the pay password and is larger than the freight alone.
 */
import assert from 'node:assert/strict';
import { readQrCode, savedQrCode } from '../qrPictures';
import { orderAsCustomer } from '../sendDesk';
import { asCustomer } from '../shopSteps';
import { until } from '../waits';
import type { Day } from './Day';
import { bill, earned, freight, priceOf, yuan } from './figures';
import { coupon, courier, owner, sent, shopName, withdrawal } from './plan';

export async function sendWithCoupon(day: Day) {
  const { app, world, button, input, shows } = day;
  assert.match(await asCustomer(app, day.noted.couponLink, sent.sender.phone), /领取成功/);
  await day.tap('寄件业务', '扫码下单');
  await button('更多').click();
  await world.visit(await savedQrCode(app.page, () => button('下载二维码').click()), async page => {
    await orderAsCustomer(page, {
      寄件人: sent.sender.name,
      寄件人电话: sent.sender.phone,
      收件人: sent.receiver,
      '重量(kg)': String(sent.guessedKilograms),
    });
    // Twelve kilograms cost 800 + 11 * 300 + 200 = 4300 fen; less the coupon's 650 that is 3650,
    // shown as 36.50.
    const estimate = yuan(priceOf(sent.guessedKilograms) - coupon.saves);
    await page.getByText(`预估运费${estimate}元，已优惠${yuan(coupon.saves)}元`).waitFor();
  });
  await day.back();

  await day.tap('批量打印');
  await day.orderRows().getByText('收款并打印').click();
  await button('更多收款方式').click();
  await day.radio(/微信扫码支付/).click();
  await input('重量').fill(String(sent.kilograms));
  await input('重量').blur();
  // The field shows the price before the coupon. 14.2 kg count as 15, so it is 800 + 14 * 300 +
  // 200 = 5200 fen, and the field must reach 52 before the button is pressed, or the price for the
  // guessed weight might be charged.
  await until(
    'the new price',
    async () => Number(await input('实际运费').inputValue()) * 100 === priceOf(sent.kilograms),
  );
  await day.screenshot('freight');
  await button('收款并打印').last().click();
  // Here the coupon is taken off: 5200 - 650 = 4550 fen, so ¥45.50.
  await shows(`¥${yuan(freight)}`);
  let payCode: string | undefined;
  // The code is read from a picture of the screen, again and again until one can be made out; the
  // assignment inside the condition keeps what was read.
  await until('the code to pay by', async () => (payCode = await readQrCode(await app.page.screenshot())));
  await world.visit(payCode, async wallet => {
    await wallet.getByRole('button', { name: '微信支付' }).click();
    await wallet.getByText(`已付运费${yuan(freight)}元`).waitFor();
  });
  const waybill = (await world.labels()).and(world.console.getByLabel(sent.receiver));
  const printed = await waybill.getAttribute('aria-label');
  // The number is known only from the printed label. If the label has no 14 digits in a row, the
  // assertion lets this throw and the step fails.
  day.noted.waybill = /\d{14}/.exec(printed ?? '')![0];
  await world.press('寄件', '寄件订单', sent.receiver, '快递员揽收');
  await day.backHome();
}

export async function settleBill(day: Day) {
  const { world, button, shows, tabWith } = day;
  await world.submit('快递员', '快递员账单', '现在结账', { 快递员: courier.name });
  await day.openFromMe('合作快递员');
  await button('账单管理').click();
  await tabWith(/待结算\s*1/).click();
  // Eight small parcels at 87 fen and a large one at 165 make 861 fen, shown as 8.61.
  await shows(`代收费：${bill / 100}元`);
  await world.press('快递员', '快递员账单', courier.name, '用余额结算');
  await day.backHome();
}

export async function ownerSignsIn({ app, button }: Day) {
  await app.signOut();
  await app.signIn(owner.mobile);
  await button(shopName).waitFor();
}

export async function setPayPassword(day: Day) {
  await day.openFromMe('设置');
  await day.tap('账号管理');
  await day.proveMobile(owner.mobile, () => day.tap('支付密码'));
  await day.button('确定').click();
  await day.setNewPayPassword(owner.payPassword);
  await day.text('请再次输入新的支付密码').waitFor({ state: 'hidden' });
  await day.backHome();
}

export async function withdraw(day: Day) {
  const { world, button, shows } = day;
  // The entry is found by its amount, 4550 + 861 = 5411 fen or ￥54.11, so this also checks that
  // both incomes have arrived.
  await day.openFromMe(`￥${earned / 100}`);
  await button('提现').click();
  await button('立即绑定 》').click();
  await day.fillPayoutAccount(owner.payoutAccount, owner);
  await day.mayGoBack();
  await button('完成').click();
  await shows(`提现到支付宝: ${owner.payoutAccount}`);
  await button('提现').click();
  await day.withdraw(yuan(withdrawal), owner.payPassword);
  await button('完成').waitFor();
  await day.screenshot('withdrawn');
  // The payout is made on the console while the app still shows its closing page; press returns
  // once the button there is gone.
  await world.press('资金', '提现', `${yuan(withdrawal)}元`, '打款');
  await day.mayGoBack();
  await button('完成').click();
  await button('完成').waitFor({ state: 'detached' });
  await day.backHome();
}
