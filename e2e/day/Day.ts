import { accountSteps } from '../accountSteps';
import type { TestApp } from '../app';
import { cooperationSteps } from '../cooperationSteps';
import { inboundDesk, type Label } from '../inboundDesk';
import { locators } from '../locators';
import { registrationSteps } from '../registrationSteps';
import { sendDesk } from '../sendDesk';
import { quietTime, until } from '../waits';
import type { World } from './World';

/** All that a step may use. It has no way to a page but the menus, and none to the database. */
export function dayWith(app: TestApp, world: World) {
  const phone = () => app;
  const found = locators(phone);
  const { holds } = inboundDesk(phone);
  const { rows: orderRows, input, openCourier } = sendDesk(phone);
  /** Before a step that closes a page, by whichever button. */
  const mayGoBack = () => app.page.waitForFunction(() => window.device.takesBackStep?.());

  /** Nobody leaves a page before: the next one's camera would rightly read the label, too. */
  let labelIsPutAway = Promise.resolve();

  /** The label lies there for two seconds, or until the next comes, and a camera reports it all the time. */
  async function scan(label: Label) {
    const wasRead = await app.page.evaluate(async parcel => {
      window.labelInView = parcel;
      const isRead = await window.device.scan(parcel);
      for (let reports = 0; isRead && reports < 10; reports++)
        setTimeout(() => window.labelInView === parcel && window.device.scan(parcel), 200 * (reports + 1));
      return isRead;
    }, label);
    labelIsPutAway = quietTime(2100);
    return wasRead;
  }

  async function back() {
    const arrow = await found.button('返回').last().elementHandle();
    await labelIsPutAway;
    await mayGoBack();
    await arrow!.click();
    await arrow!.waitForElementState('hidden');
  }

  return {
    app,
    world,
    ...found,
    ...accountSteps(phone),
    ...cooperationSteps(phone),
    ...registrationSteps(phone),
    ...{ scan, holds, orderRows, input, openCourier, mayGoBack, back },
    /** What happened is only known afterwards. */
    noted: { pickUpCodes: new Map<string, string>(), couponLink: '', waybill: '' },
    screenshot: (name: string) => app.screenshot(`day-${name}`),

    showCamera: ({ code }: { code: string }) => until('an open camera', () => scan({ code })),

    async tap(...entries: string[]) {
      for (const entry of entries) await found.text(entry).click();
    },

    async backHome() {
      while (!(await found.tab('首页').isVisible())) await back();
      await found.tab('首页').click();
    },
  };
}

export type Day = ReturnType<typeof dayWith>;

declare global {
  interface Window {
    labelInView?: Label;
  }
}
