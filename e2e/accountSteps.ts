/*
 * Builds the steps that account tests share: proving a mobile number, choosing card photos, paying
 * and setting a payment password. They work the page through locators, and read captchas, SMS
 * codes and open payments from the station's console. The app comes as a function and is looked up
 * when a step runs, so the steps can be built before the app has started.
 */
import { password, type TestApp } from './app';
import { locators } from './locators';
import { givePhoto } from './shopSteps';
import { until } from './waits';

/** What an owner does on several pages of the account. */
export function accountSteps(app: () => TestApp) {
  const { button, field, shows, web } = locators(app);
  const captchas = () => app().console<{ id: string; text: string; mobile: string }[]>('captchas');
  // The first message in the console's list that went to this number, or an empty text when there
  // is none.
  const lastCode = async (mobile: string) =>
    (await app().console<{ mobile: string; code: string }[]>('sms')).find(sms => sms.mobile === mobile)?.code ?? '';
  const pad = () => app().phone.getByLabel('支付密码', { exact: true }).filter({ visible: true });

  /** Reads the captcha that `renew` brings. */
  async function readCaptcha(renew: () => Promise<void>) {
    // The id from before tells a new captcha from an old one. With no captcha yet `known` is
    // undefined, and the first to arrive ends the wait.
    const [known] = await captchas();
    await renew();
    await until('a captcha', async () => (await captchas())[0]?.id !== known?.id);
    return (await captchas())[0]!.text;
  }

  /** `bringCaptcha` is the step on which the page fetches one. */
  async function proveMobile(mobile: string, bringCaptcha: () => Promise<void>) {
    const text = await readCaptcha(bringCaptcha);
    await field('请输入图形验证码').fill(text);
    await button(/^(发送|获取)验证码$/).click();
    // The countdown, such as "59s", shows that the code was asked for; looking up the SMS sooner
    // could find an older one or none.
    await shows(/^\d+s$/);
    await field('验证码').fill(await lastCode(mobile));
  }

  return {
    lastCode,
    readCaptcha,
    pad,
    proveMobile,

    async chooseCardPhoto(side: '身份证正面' | '身份证反面') {
      await button(side).click();
      await givePhoto(app(), '从相册中选择');
    },

    async fillPayoutAccount(bankCard: string, { name, idCard, mobile }: Record<'name' | 'idCard' | 'mobile', string>) {
      await field('请输入支付宝账号').fill(bankCard);
      await field('请输入账号姓名').fill(name);
      await field('请输入身份证号').fill(idCard);
      // On this page a click on the captcha field is what fetches the picture.
      await proveMobile(mobile, () => field('请输入图形验证码').click());
    },

    async withdraw(yuan: string, digits: string) {
      await field('提现金额不得低于50').fill(yuan);
      await button('提现').click();
      // The digits go to the keyboard and not to a field, so the pad has to be there before they
      // are typed.
      await pad().waitFor();
      await app().page.keyboard.type(digits);
    },

    /** From the top-up page to the provider's checkout. */
    async orderTopUp(yuan: number) {
      await web().getByLabel(`${yuan}元`).check();
      await web().getByLabel('微信').check();
      await web().getByText('立即充值').click();
      await web().getByText('确认支付').waitFor();
    },

    async addMember(suffix: string) {
      await field('请输入两位数字').fill(suffix);
      await field('请设置登录密码').fill(password);
      await button('确定开通').click();
    },

    async setNewPayPassword(digits: string) {
      await shows('请设置新的密码');
      await pad().fill(digits);
      await pad().press('Enter');
      // Both rounds use the same locator, so without this wait the second entry could land in the
      // first pad.
      await shows('请再次输入新的支付密码');
      await pad().fill(digits);
      await button('完成').click();
    },

    /** Does it to the newest open order, as the payer would in the provider's app. */
    async endPayment(action: 'completePayment' | 'cancelPayment') {
      const [order] = await app().console<{ id: number }[]>('openPayments');
      // With no open order the id is undefined, and JSON leaves it out of the request.
      await app().console(action, { id: order?.id });
    },
  };
}
