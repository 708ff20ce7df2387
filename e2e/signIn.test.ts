/*
 * Tries the ways into the app: consent, password, SMS code, a saved login, a page named in a link,
 * the editions and the test server. All tests share one app, and each that signs in, except the
 * last, signs out again because the next expects the sign-in form. The tests that change
 * `buildSettings` come at the end, since the setting stays in force for whatever follows.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { getPwdMD5 } from '@/app/request/signature';
import { password, TestApp } from './app';
import { openPage } from './openPage';
import { untilStored } from './readStored';
import { locators } from './locators';
import { pastDoubleTap, quietTime } from './waits';

let app: TestApp;
before(async () => {
  app = await TestApp.start();
});
after(() => app.stop());

const { button, shows } = locators(() => app);
/**
 * Waits until the stored login has lost its user, or a reload soon after could still restore it.
 */
async function signOut() {
  await app.signOut();
  await untilStored<{ userId?: number }>(app.page, 'userInfoLogin', login => !login?.userId);
}

test("a first visit asks for consent, a wrong password is refused with the server's words", async () => {
  await shows('《隐私政策》');
  await app.screenshot('privacy');
  await app.phone.getByText('《隐私政策》').click();
  await app.phone.frameLocator('iframe').getByText('我们收集哪些信息').waitFor();
  await app.goBack();
  // Declining closes the app, and after reopening it consent has to be given before the sign-in
  // form can be used.
  await button('不同意并退出APP').click();
  await app.page.getByRole('button', { name: '重新打开' }).click();
  await app.acceptPrivacy();
  await app.phone.getByPlaceholder('请输入账号').fill('station1');
  await app.phone.getByPlaceholder('请输入密码').fill('wrong-password');
  await app.screenshot('sign-in');
  await button('登录').click();
  await shows('账号或密码错误');
  assert.equal(await app.phone.getByRole('tab', { name: '我' }).count(), 0);
});

test('a login survives a reload and gives each station its own data', async () => {
  await app.signIn('station1');
  await shows('幸福里店');
  // Listening starts before the restart, so the request that restores the login can't be missed.
  // Its header supplies the token looked for in the storage below.
  const restoring = app.page.waitForRequest(/getUserInfo\.do/);
  await app.restart();
  await shows('幸福里店');
  const { token = '' } = (await restoring).headers();
  const stored = await app.storedTexts();
  assert.match(stored, /Tovik快收幸福里店/);
  // Neither the password, its hash nor the token may be readable in what the app stores.
  for (const secret of [password, getPwdMD5(password), token]) assert.ok(!stored.includes(secret));
  await signOut();
  await app.signIn('station2');
  await shows('望江苑店');
  await signOut();
});

test('an SMS code signs in too', async () => {
  await app.phone.getByText('手机号码登录').click();
  await app.phone.getByPlaceholder('请输入11位手机号码').fill('13800010001');
  await button('发送验证码').click();
  await shows(/^\d+s$/);
  const [sms] = await app.console<{ mobile: string; code: string }[]>('sms');
  assert.equal(sms?.mobile, '13800010001');
  await app.phone.getByPlaceholder('请输入短信验证码').fill(sms.code);
  await app.screenshot('sign-in-sms');
  await button('登录').click();
  await shows('幸福里店');
  await signOut();
});

test("a server that doesn't answer at the start leaves the saved login for the next one", async () => {
  await app.signIn();
  await shows('幸福里店');
  // A handler that does nothing leaves the request open without answer or error, so the app has to
  // give up by itself and show the form.
  await app.page.route(/getUserInfo\.do/, () => {});
  await app.restart();
  await app.phone.getByPlaceholder('请输入账号').waitFor();
  await app.page.unrouteAll();
  // The same login is restored without a new sign-in, so the silent server hasn't cost the user
  // the saved one.
  await app.restart();
  await shows('幸福里店');
  await signOut();
});

test('a swipe from the edge closes a page, and no page stays half-way', async () => {
  const { mouse } = app.page;
  const swipe = async (from: number) => {
    await mouse.move(from, 600);
    await mouse.down();
    await mouse.move(from + 240, 600, { steps: 12 });
    await mouse.up();
  };
  const teamPage = app.phone.getByPlaceholder('主账号手机号');
  const place = async () => (await teamPage.boundingBox())?.x;
  await app.phone.getByText('团队账号登录').click();
  await pastDoubleTap();
  const inPlace = await place();
  // From x = 100 the swipe starts too far from the edge and must leave the page where it was; from
  // 5 it closes one.
  await swipe(100);
  await quietTime();
  assert.equal(await place(), inPlace);

  await openPage(app.page, 'ForgetPasswordPage');
  await pastDoubleTap();
  await swipe(5);
  await app.phone.getByText('找回密码').waitFor({ state: 'detached' });
  await swipe(5); // so soon after the first it counts as a double tap
  await pastDoubleTap();
  // If the second swipe closed the team page as well, there is no position left to compare.
  if (!(await teamPage.count())) return; // on a slow machine it was no double tap
  assert.equal(await place(), inPlace);
  await app.goBack();
  await teamPage.waitFor({ state: 'detached' });
});

test('an unknown page in a link leaves the stack as it is and says so beside the phone', async () => {
  // The wider window leaves room beside the phone, where the message is looked for through
  // `app.page`, not `app.phone`.
  await app.page.setViewportSize({ width: 1200, height: 900 });
  await app.console('popup', { content: '驿站通知', link: 'rnpage:UnknownPage' });
  await app.signIn();
  await app.phone.getByRole('button', { name: '去看看' }).click();
  await app.page.getByText('没有页面：UnknownPage').first().waitFor();
  await app.phone.getByText('今日入库').waitFor();
  await app.signOut();
  assert.deepEqual(app.errors, []);
});

// Both editions carry the same name, so the colour, the path of the requests and the `appType`
// sent are what tell them apart.
for (const [appType, name, color, prefix] of [
  ['mrvs', 'Morva驿站', 'rgb(255, 94, 36)', '/tvbg/api/'],
  ['sendQuorvel', 'Morva驿站', 'rgb(48, 147, 243)', '/sqvApp/'],
]) {
  test(`the edition ${appType} starts from one setting`, async () => {
    globalThis.buildSettings = { appType };
    await app.page.reload();
    await shows(`登录${name}`);
    assert.equal(await app.phone.getByText('账号密码登录').evaluate(tab => getComputedStyle(tab).color), color);
    const login = app.page.waitForRequest(`**${prefix}userApi/login.do`);
    await app.signIn();
    assert.equal(((await login).postDataJSON() as { appType: string }).appType, appType);
    await shows('幸福里店');
    await signOut();
  });
}

test('a tester signs in at the server chosen last', async () => {
  // Replaces the whole object, so the `appType` of the previous edition is gone too. It must be
  // set before the reload to take effect.
  globalThis.buildSettings = { hostType: 'test' };
  await app.page.reload();
  await app.phone.getByText('切换测试请求地址').click();
  await app.phone.getByText('127.0.0.1:8084').click();
  await shows('切换测试请求地址:127.0.0.1:8084');
  const login = app.page.waitForRequest(/login\.do/);
  await app.signIn();
  assert.equal(new URL((await login).url()).host, '127.0.0.1:8084');
});
