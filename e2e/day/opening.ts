/*
 * Takes a shop from its first registration to a station with a verified owner. The application
 * goes to the console twice, first with the shop's details and then with its photos, and the owner
 * can sign in after the second approval. The verification ends on the list of brands, where
 * addBrands goes on.
 */
import { until } from '../waits';
import type { Day } from './Day';
import { owner, shopName } from './plan';

export async function register(day: Day) {
  const { app, world, web, button, shows } = day;
  // Used for both rounds. It returns to the login page before approving, so the next step enters
  // the app anew and meets the decision.
  const handIn = async () => {
    await web().getByText('提交审核').click();
    await web().getByText('正在审核中').waitFor();
    await day.mayGoBack();
    await day.backToLogin();
    await world.press('入驻', '入驻申请', owner.mobile, '通过');
  };
  await day.fillAccount(owner.mobile);
  await web().getByText('下一步').click();
  await web().getByText('立即支付').click();
  await web().getByText('确认支付').click();
  await web().getByText('返回商户').click();
  await web().getByText('继续填写资料').click();
  await day.fillShop(shopName);
  await handIn();

  await day.continueFromLogin(owner.mobile, '请上传店铺照片');
  for (const slot of ['门头照片', '店内照片', '店主照片']) await day.choosePhoto(slot, '拍照');
  // The photos appear some time after they are chosen, so all three are awaited before handing in.
  await until('three photos', async () => (await web().locator('img[src]').count()) === 3);
  await handIn();

  await app.signIn(owner.mobile);
  await button(new RegExp(shopName)).waitFor();
  await shows('0今日入库');
  await day.screenshot('morning');
}

export async function verifyRealName(day: Day) {
  const { app, button, field, shows } = day;
  await day.openFromMe('快递管理');
  await day.tap('合作快递品牌', '去实名');
  await field('请填写', true).fill(owner.idCard);
  await app.phone.getByPlaceholder('请填写').first().fill(owner.name);
  await day.chooseCardPhoto('身份证正面');
  await day.chooseCardPhoto('身份证反面');
  // Counting starts at 0, so this waits for the second uploaded picture, when both sides of the
  // card are there.
  await app.phone.locator('img[src*="/pictures/shop_"]').nth(1).waitFor({ state: 'attached' });
  await app.phone.getByRole('checkbox').click();
  await button('提交').click();
  await shows('实名认证成功');
  await button('提交').waitFor({ state: 'detached' });
}
