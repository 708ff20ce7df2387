/*
 * Walks the platform's web pages through a registration: the account with its codes, the shop with
 * its place on the map, the photos, and the way back to the login. The steps get the app through a
 * function, so they can be set up before it has started. They return nothing; a flow calls them in
 * the order of the pages.
 */
import { accountSteps } from './accountSteps';
import { password, type TestApp } from './app';
import { locators } from './locators';

/** What an applicant does on the platform's pages, between visits to the login page. */
export function registrationSteps(app: () => TestApp) {
  const { button, field, shows, text, web } = locators(app);
  const { lastCode, readCaptcha } = accountSteps(app);
  return {
    async fillAccount(mobile: string) {
      await app().acceptPrivacy();
      await text('新用户注册').click();
      await web().getByPlaceholder('手机号').fill(mobile);
      const captcha = await readCaptcha(() => web().getByPlaceholder('图形验证码').click());
      await web().locator('#captcha img').waitFor();
      await web().getByPlaceholder('图形验证码').fill(captcha);
      await web().getByText('获取验证码').click();
      // The countdown, a text such as 59s, shows that the page has taken the request; only then is
      // the code looked up.
      await web()
        .getByText(/^\d+s$/)
        .waitFor();
      await web()
        .getByPlaceholder('短信验证码')
        .fill(await lastCode(mobile));
      await web().getByPlaceholder('密码').fill(password);
    },

    async fillShop(name: string) {
      await web().getByPlaceholder('店铺名称').fill(name);
      // Entries come in the order written here, so the province is chosen before the city and the
      // city before the district.
      for (const [label, place] of Object.entries({ 省份: '浙江省', 城市: '杭州市', 区县: '西湖区' }))
        await web().getByLabel(label).selectOption(place);
      await web().getByText('在地图上选择位置').click();
      await shows(/\d+号/);
      await app().emit('mapCenter', { lat: 30.28, lng: 120.11 });
      await button('确认信息').click();
      await web().getByText('已定位').waitFor();
    },

    async choosePhoto(slot: string, source: '拍照' | '从相册选择一张图片') {
      await web().getByText(slot, { exact: true }).click();
      // The wait starts before the tap, because a chooser that opened earlier would go unnoticed.
      const choosing = app().page.waitForEvent('filechooser');
      await text(source).click();
      await (await choosing).setFiles('business/resource/pictures/share.png');
    },

    async backToLogin() {
      await web().getByText('返回登录').click();
      await field('请输入账号').waitFor();
    },

    /** The login names the step that is owed, and leads to it. */
    async continueFromLogin(mobile: string, message: string) {
      await app().signIn(mobile);
      await shows(message);
      await button('查看').click();
    },
  };
}
