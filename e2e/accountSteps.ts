import type { TestApp } from './app';
import { locators } from './locators';
import { until } from './waits';

/** What an owner does on several pages of the account. */
export function accountSteps(app: () => TestApp) {
  const { button, field, shows } = locators(app);
  const captchas = () => app().console<{ id: string; text: string; mobile: string }[]>('captchas');
  const lastCode = async (mobile: string) =>
    (await app().console<{ mobile: string; code: string }[]>('sms')).find(sms => sms.mobile === mobile)?.code ?? '';
  const pad = () => app().phone.getByLabel('支付密码', { exact: true }).filter({ visible: true });

  /** Reads the captcha that `renew` brings. */
  async function readCaptcha(renew: () => Promise<void>) {
    const [known] = await captchas();
    await renew();
    await until('a captcha', async () => (await captchas())[0]?.id !== known?.id);
    return (await captchas())[0]!.text;
  }

  return {
    lastCode,
    readCaptcha,
    pad,
    /** The web page on top. */
    web: () => app().phone.locator('iframe').filter({ visible: true }).last().contentFrame(),

    /** `bringCaptcha` is the step on which the page fetches one. */
    async proveMobile(mobile: string, bringCaptcha: () => Promise<void>) {
      const text = await readCaptcha(bringCaptcha);
      await field('请输入图形验证码').fill(text);
      await app()
        .phone.getByRole('button', { name: /^(发送|获取)验证码$/ })
        .filter({ visible: true })
        .click();
      await shows(/^\d+s$/);
      await field('验证码').fill(await lastCode(mobile));
    },

    async setNewPayPassword(digits: string) {
      await shows('请设置新的密码');
      await pad().fill(digits);
      await pad().press('Enter');
      await shows('请再次输入新的支付密码');
      await pad().fill(digits);
      await button('完成').click();
    },

    /** Does it to the newest open order, as the payer would in the provider's app. */
    async endPayment(action: 'completePayment' | 'cancelPayment') {
      const [order] = await app().console<{ id: number }[]>('openPayments');
      await app().console(action, { id: order?.id });
    },
  };
}
