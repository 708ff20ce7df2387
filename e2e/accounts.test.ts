/*
 * Runs the life of an account end to end: first sign-in on a phone, forgotten and changed
 * passwords, switching accounts, team members and real-name proof. All tests share one app and one
 * station and depend on their order, because each starts from the page, login and passwords that
 * the one before left. The second test, for instance, ends signed in as station2, and the next two
 * go on from there.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { placeholderCaptcha } from '@/settings/placeholderCaptcha';
import { accountSteps } from './accountSteps';
import { TestApp } from './app';
import { openPage } from './openPage';
import { untilStored } from './readStored';
import { locators } from './locators';
import { quietTime } from './waits';

let app: TestApp;
before(async () => {
  app = await TestApp.start();
});
after(() => app.stop());

// Covered pages stay in the document, hidden.
const { button, field, shows } = locators(() => app);
/** The list of accounts names the station too, with its prefix. */
const showsHome = (station: string) => shows(new RegExp(`^${station}$`));
const signOut = () => app.signOut();

/** Reads the captcha and the SMS as a person would, from the station's console. */
async function proveMobile(mobile: string) {
  await field('请输入图形验证码', true).click();
  // The placeholder is a JPEG in the page too, so it is ruled out by the end of its data; what
  // remains is the captcha that the station sent.
  const captcha = app.phone
    .locator(`img[src^="data:image/jpeg"]:not([src$="${placeholderCaptcha.validateCodeImage}"])`)
    .last();
  await captcha.waitFor({ state: 'attached' });
  // A picture that can't be decoded has a natural width of 0, so this also proves that the captcha
  // is a readable image.
  assert.equal(await captcha.evaluate(picture => (picture as HTMLImageElement).naturalWidth), 200);
  const [shown] = await app.console<{ text: string; mobile: string }[]>('captchas');
  assert.equal(shown?.mobile, mobile);
  // Lower case has to be accepted as well, whatever the picture shows.
  await field('请输入图形验证码', true).fill(shown.text.toLowerCase());
  await button('发送验证码').last().click();
  await shows(/^\d+s$/);
  const [sms] = await app.console<{ mobile: string; code: string }[]>('sms');
  assert.equal(sms?.mobile, mobile);
  await field('请输入验证码', true).fill(sms.code);
}

test('an account that is new on this phone signs in after it has proved its number', async () => {
  await app.signIn('newphone');
  await shows('登录验证');
  assert.equal(await field('请输入手机号', true).inputValue(), '13800010004');
  await proveMobile('13800010004');
  await app.screenshot('login-verity');
  await button('确定').last().click();
  await shows('学府路店');
  await signOut();
  // The phone knows the account now, so the shop has to appear without another proof.
  await app.signIn('newphone');
  await shows('学府路店');
  await signOut();
});

test('a forgotten password is replaced', async () => {
  await field('请输入账号', true).fill('13800010002');
  await app.phone.getByText('忘记密码?').click();
  await shows('找回密码');
  await app.screenshot('forget-password');
  await proveMobile('13800010002');
  await button('下一步').last().click();
  // Digits alone are refused, although eight characters is within the 6 to 12 allowed.
  await field('请输入新密码', true).fill('12345678');
  await button('确认修改').last().click();
  await shows('请输入6-12位字母+数字组合~');
  await field('请输入新密码', true).fill('fresh2026');
  await field('请再次输入新密码', true).fill('fresh2026');
  await app.screenshot('password');
  await button('确认修改').last().click();
  await shows('您的密码已经修改成功');
  await app.screenshot('password-done');
  await button('点击前去登录').last().click();
  // `signIn` types the shared old password, which must fail now. The account name stays in its
  // field, so only the password is filled in again below.
  await app.signIn('station2');
  await shows('账号或密码错误');
  await field('请输入密码', true).fill('fresh2026');
  await button('登录').last().click();
  await shows('望江苑店');
});

const accountRow = (name: string) => app.phone.getByRole('button', { name });

test('a change of accounts that was left before its answer came leaves the app and the phone as they were', async () => {
  await openPage(app.page, 'ChangeAccountLoginPage');
  // Holding the answer for three seconds leaves time to go back before it arrives.
  await app.fault('userApi/login.do', 'delay', 3000);
  // Listening starts before the tap, so the answer can't slip by unnoticed.
  const answered = app.page.waitForResponse(/userApi\/login\.do/);
  await accountRow('Tovik快收学府路店').click();
  await app.goBack();
  await (await answered).finished();
  // Gives the app time to act on the late answer; checking at once would pass even if the account
  // changed a moment later.
  await quietTime();
  await showsHome('望江苑店');
  // A new start reads the login from storage, which shows that the late answer wasn't stored
  // either.
  await app.restart();
  await showsHome('望江苑店');
});

test('a remembered account is one tap away, another is forgotten', async () => {
  // The history is kept with the latest login last; opening the list before it is written could
  // show it without station2.
  await untilStored<{ userName: string }[]>(
    app.page,
    '111/loginHistoryAccount',
    accounts => accounts?.at(-1)?.userName === 'station2',
  );
  await openPage(app.page, 'ChangeAccountLoginPage');
  await shows('切换账号');
  await app.screenshot('change-account');
  // Held for 800 ms the tap becomes a long press, which asks to forget the account; the one in use
  // is refused.
  await accountRow('Tovik快收望江苑店').click({ delay: 800 });
  await shows('无法删除登录的用户');
  // The next login is refused, to show that a failed switch keeps the present account.
  await app.fault('userApi/login.do');
  await accountRow('Tovik快收学府路店').click();
  await shows('系统繁忙');
  const recounted = app.page.waitForResponse(/getTodayPacelCount\.do/);
  await app.goBack();
  assert.equal(((await (await recounted).json()) as { e: string }).e, '200'); // the present login still holds
  // The list has to be gone before it is opened again, or the next tap could hit the old one.
  await accountRow('Tovik快收学府路店').waitFor({ state: 'detached' });
  await openPage(app.page, 'ChangeAccountLoginPage');
  await accountRow('Tovik快收学府路店').click();
  await showsHome('学府路店');
  await openPage(app.page, 'ChangeAccountLoginPage');
  // The same long press as before, but now the other account is in use, so this one may be
  // forgotten.
  await accountRow('Tovik快收望江苑店').click({ delay: 800 });
  await app.phone.getByRole('alertdialog').getByText('确定', { exact: true }).click();
  await accountRow('Tovik快收望江苑店').waitFor({ state: 'detached' });
  await untilStored<object[]>(app.page, '111/loginHistoryAccount', accounts => accounts?.length === 1);
  await app.restart();
  await shows('学府路店');
  await openPage(app.page, 'ChangeAccountLoginPage');
  await accountRow('Tovik快收学府路店').waitFor();
  assert.equal(await accountRow('Tovik快收望江苑店').count(), 0);
});

test('a signed-in user changes the password and signs in with it', async () => {
  await app.followLink('rnpage:LoginVerityPage&type=modifyPassword');
  await proveMobile('13800010004');
  await button('确定').last().click();
  // One letter is enough here, unlike on the page for a forgotten password.
  await field('请输入新密码', true).fill('x');
  await field('请再次输入新密码', true).fill('x');
  await app.screenshot('modify-password');
  await button('确认修改').last().click();
  await field('请输入账号', true).waitFor();
  // Tries the old password first, which must no longer work.
  await app.signIn('newphone');
  await shows('账号或密码错误');
  await field('请输入密码', true).fill('x');
  await button('登录').last().click();
  await shows('学府路店');
  await signOut();
});

test('a team member signs in under the owner, also after a new start', async () => {
  await app.signInAsMember('13800010001', '01');
  await shows('幸福里店');
  await app.restart();
  await shows('幸福里店');
  await signOut();
});

test('an operator proves the real name with two photos, once for all devices', async () => {
  const cardNo = '11010519491231002X';
  const name = '赵一帆';
  // Waits for the name in the stored login; `undefined` stands for no login or one without a name.
  const untilNameIs = (stored?: string) =>
    untilStored<{ userRealName?: string }>(app.page, 'userInfoLogin', login => login?.userRealName === stored);
  const { chooseCardPhoto } = accountSteps(() => app);
  await app.signIn('newcomer');
  await shows('东湖花园店');
  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'one' });
  await shows('请完成实名认证');
  await app.goBack(); // is not for the page under the dialog
  await button('去实名').click();
  await shows('真实姓名');
  await app.goBack();
  await button('取消').click(); // so soon after a step back, and the page must still close
  await app.phone.getByRole('tab', { name: '我' }).waitFor();
  await app.followLink('rnpage:RealnamePage');
  await button('提交').last().click();
  await shows('请勾选协议');
  await app.phone.getByRole('checkbox').click();
  // Without its first digit the number has 17 characters instead of 18, so the format check must
  // refuse it.
  await field('请填写', true).fill(cardNo.slice(1));
  await app.phone.getByPlaceholder('请填写').first().fill(name);
  await shows('身份证格式有误');
  await field('请填写', true).fill(cardNo);
  await chooseCardPhoto('身份证正面');
  await button('提交').last().click();
  await shows('请拍摄身份证正反面');
  await chooseCardPhoto('身份证反面');
  // Index 1 is the second picture, so both photos are in place before the form is sent.
  await app.phone.locator('img[src*="/pictures/shop_"]').nth(1).waitFor({ state: 'attached' });
  await app.screenshot('realname');
  await button('提交').last().click();
  await shows('实名认证成功');
  await app.phone.getByRole('tab', { name: '我' }).waitFor();
  await untilNameIs(name);
  await app.restart();
  await shows('东湖花园店');
  await untilNameIs(name);
  // The full card number must not stay anywhere in the browser's storage.
  assert.doesNotMatch(await app.storedTexts(), new RegExp(cardNo));
  await signOut();
  await untilNameIs(undefined);
  // Signing out cleared the name from the phone, so it can only come back from the station.
  await app.signIn('newcomer');
  await shows('东湖花园店');
  await untilNameIs(name);
  await signOut();

  // Writes straight to the station's database, as if the proof had been given or withdrawn on
  // another device.
  const verifyElsewhere = (userCradNo: string, userRealName: string) =>
    app.station.platform.db.run(
      "UPDATE station SET userCradNo = ?, userRealName = ? WHERE userName = 'newcomer'",
      userCradNo,
      userRealName,
    );
  verifyElsewhere('', '');
  await app.signIn('newcomer');
  // An empty name, not a missing one: the account is signed in but counts as unproved again.
  await untilNameIs('');
  verifyElsewhere(cardNo, name);
  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'one' });
  // The phone still holds the empty name; the button has to fetch the new state and lead on to the
  // intake page without the form.
  await button('去实名').click();
  await untilNameIs(name);
  await shows('提交入库');
  // Collected since the app started, so an uncaught page error in an earlier test fails here too.
  assert.deepEqual(app.errors, []);
});
