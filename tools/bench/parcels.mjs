// Loads a week of a large station's parcels into the parcel tab, 20 at a time, and scrolls through them.
import { withApp } from '../measuring.mjs';
import { measureScroll } from './scroll.mjs';

/** Runs in the page. */
async function loadAll() {
  let list = document.querySelector('[data-testid=parcel]');
  while (getComputedStyle(list).overflowY !== 'auto' || list.scrollHeight <= list.clientHeight)
    list = list.parentElement;
  while (!list.textContent.includes('没有更多数据')) {
    list.scrollTop = list.scrollHeight;
    await new Promise(resolve => setTimeout(resolve, 20));
  }
}

export default async function measure() {
  return withApp({ scenario: 'large' }, async app => {
    const press = (role, name) => app.phone.getByRole(role, { name, exact: true }).locator('visible=true').click();
    await app.signIn();
    await press('tab', '包裹');
    await press('tab', '全部');
    await app.phone.getByTestId('parcel').first().waitFor();
    await app.phone.getByRole('button', { name: /^\d\d\/\d\d-/ }).click();
    await press('button', '近七天');
    await press('button', '确定');
    await app.page.waitForTimeout(2000); // back on the tab, which loads again
    const phone = app.page.frames().find(frame => frame.url().includes('/app/'));
    await phone.evaluate(loadAll);
    const ours = await measureScroll(phone);
    return [
      {
        figure: `scroll the parcel tab, ${Math.round(ours.scrolled / 100)} parcels loaded`,
        ours: ours.text,
        goal: 'under 50 ms, 0 blank',
        isGood: ours.isSmooth && ours.scrolled > 200000,
      },
    ];
  });
}
