/*
 * Takes one new station from its account, fee, shop data, photos and reviews to the first sign-in,
 * then changes its number and binds further accounts to it. The tests run in order on one app,
 * each starting where the one before left the station; only the last makes a second account,
 * through the app's own form. Steps move between the app's screens and web pages reached through
 * web(), while reviews are given through the console and results are read from the station's
 * database.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { accountSteps } from './accountSteps';
import { password, TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { registrationSteps } from './registrationSteps';
import { pastDoubleTap, until } from './waits';

let app: TestApp;
before(async () => {
  app = await TestApp.start();
});
after(() => app.stop());

const { button, field, shows, text, checkbox, web } = locators(() => app);
const { proveMobile, endPayment } = accountSteps(() => app);
const { fillAccount, fillShop, choosePhoto, backToLogin, continueFromLogin } = registrationSteps(() => app);
const mobile = '13955550001';
/**
 * Reads the row anew from the database on each call. Without a row for that user name, the
 * property access at the callers throws.
 */
const stationOf = (userName: string) =>
  app.station.platform.db.get<Record<string, string>>('SELECT * FROM station WHERE userName = ?', userName)!;
/**
 * Called without an argument it lets the applicant pass; a text sends the application back, and
 * the next login shows that text.
 */
const review = (objection = '') => app.console('reviewApplicant', { id: stationOf(mobile).id, objection });

async function signInOnWeb(userName: string) {
  await web().getByText('请输入注册时的手机号和密码').waitFor();
  await web().getByPlaceholder('手机号').fill(userName);
  await web().getByPlaceholder('密码').fill(password);
  await web().getByRole('button', { name: '继续' }).click();
}

test('a newcomer makes an account and pays the fee', async () => {
  await fillAccount(mobile);
  await app.screenshot('register-index');
  await web().getByText('下一步').click();
  await web().getByLabel('微信').check();
  await app.screenshot('register-pay');
  await web().getByText('立即支付').click();
  await shows('是否支付完成？');
  // Answering 是 settles nothing: the page still reports the fee as missing until endPayment
  // completes the payment.
  await button('是').click();
  await web().getByText('尚未收到入驻服务费').waitFor();
  await endPayment('completePayment');
  await web().getByText('入驻服务费已支付').waitFor();
  await app.screenshot('register-paid');
  await backToLogin();
});

test('who broke off goes on from the login, with a position from the map', async () => {
  // Without its cookies the web page no longer knows the applicant and asks for number and
  // password again.
  await app.page.context().clearCookies();
  await continueFromLogin(mobile, '请填写店铺基础信息');
  await signInOnWeb(mobile);
  await fillShop('桂花城驿站');
  await app.screenshot('register-basic');
  await web().getByText('提交审核').click();
  await web().getByText('正在审核中').waitFor();
  const { areaName, address, lat } = stationOf(mobile);
  // The position comes from the map, so only the district and a rough latitude are checked; the
  // message shows the values found.
  assert.ok(areaName === '西湖区' && address && Number(lat) > 30, `${areaName} ${address} ${lat}`);
  await backToLogin();
  await review();
});

test('each photo goes to its own slot, and after the last review the station opens', async () => {
  await continueFromLogin(mobile, '请上传店铺照片');
  // With 2.5 seconds for an upload, the next photo can be chosen while the one before is still on
  // its way, and each must still land in its own slot.
  await app.fault('upload', 'delay', 2500);
  await choosePhoto('门头照片', '拍照');
  await choosePhoto('店内照片', '从相册选择一张图片');
  await choosePhoto('店主照片', '拍照');
  await until('three photos', async () => (await web().locator('img[src]').count()) === 3);
  await app.screenshot('register-fitment');
  await web().getByText('提交审核').click();
  await backToLogin();
  await review('门头照片不清晰');
  await continueFromLogin(mobile, '门头照片不清晰');
  // Sent in again without choosing new photos: those uploaded before are still there.
  await web().getByText('提交审核').click();
  await backToLogin();
  await review();
  await app.signIn(mobile);
  await shows('今日入库');
  await shows('桂花城驿站');
});

test('the owner changes the bound number and sets a super password with a code sent to the new one', async () => {
  const newMobile = '13955550002';
  // The code goes to the old number here. The super password further down takes its code at the
  // new one, which only works once the change has been made.
  await proveMobile(mobile, () => openPage(app.page, 'ModifyInfoPage', { title: '修改绑定手机号' }));
  await field('请输入新手机号').fill(newMobile);
  await app.screenshot('modify-mobile');
  await button('确定').click();
  await button('修改').click();
  await shows('今日入库');
  await openPage(app.page, 'AccountManagerPage');
  await shows('0个');
  await proveMobile(newMobile, () => text('超级密码').click());
  await field('请输入8位').fill('13572468');
  await field('请再次输入8位').fill('13572468');
  await app.screenshot('modify-super');
  await button('确定').click();
  await shows('设置成功~');
  await app.goBack();
});

test('the co-distribution account is bound from a link, and unbound', async () => {
  const title = '绑定Tovik共配账号';
  // The link names the page and its title, the same two values that openPage passes below, so both
  // ways lead to the same form.
  await app.followLink(`rnpage:ModifyInfoPage&title=${title}`);
  await field('共配账号').fill('gongpei01');
  await field('共配登录密码').fill('wrong');
  await button('绑定').click();
  await shows('共配账号或密码错误');
  await field('共配登录密码').fill('gp123456');
  await button('绑定').click();
  await shows('绑定成功~');
  await openPage(app.page, 'ModifyInfoPage', { title });
  await button('解绑').waitFor();
  await app.screenshot('modify-binding');
  await button('解绑').click();
  await button('确定').click();
  await shows('解绑成功~');
});

test('the document camera is signed in by its code', async () => {
  // Looks the camera up anew on each call: first for the code to scan, afterwards for the station
  // it was signed in to.
  const camera = async () => (await app.console<{ code: string; stationName: string }[]>('documentCameras'))[0]!;
  await openPage(app.page, 'ScanZbarPage', { originFrom: 'TovikView' });
  await pastDoubleTap();
  await app.emit('scanZbarResult', { code: (await camera()).code, type: 'barcode', typeName: 'QR-Code' });
  await button('授权登录').waitFor();
  await app.screenshot('document-camera');
  await button('授权登录').click();
  await shows('授权成功~');
  // The camera gets the shop name entered during registration, with a prefix in front.
  assert.equal((await camera()).stationName, 'Tovik快收桂花城驿站');
});

test("the app's own form makes the same account, whose fee is paid on the other provider's checkout", async () => {
  const other = '13955550003';
  await app.followLink('rnpage:RegisterPage');
  await field('请输入手机号').fill(other);
  await proveMobile(other, () => field('请输入图形验证码').click());
  await field('密码为6-12位').fill(password);
  await field('确认密码').fill(password);
  await button('确定注册').click();
  // The first press only asks for consent; the form is sent by the second one, after the box is
  // ticked.
  await shows('请阅读并勾选协议~');
  await checkbox('同意协议').click();
  await app.screenshot('register-form');
  await button('确定注册').click();
  await signInOnWeb(other);
  await web().getByText('立即支付').click();
  // Confirming on this checkout settles the fee by itself, so endPayment is not needed as it was
  // in the first test.
  await web().getByText('确认支付').click();
  await web().getByText('返回商户').click();
  await web().getByText('继续填写资料').waitFor();
  // The station keeps the step at which the applicant has to go on, here the one after the fee.
  assert.equal(stationOf(other).toPage, 'userBaseInfo');
  assert.deepEqual(app.errors, []);
});
