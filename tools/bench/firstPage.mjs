// Opens the app in a browser that has never seen it, then a page that hasn't been opened before.
import { median, slowDown, slowdown, timeInPage, withApp } from '../measuring.mjs';

const rounds = 7;

async function timeLoad({ browser, station }, rate) {
  // A new context starts with an empty cache and storage, which is what makes every round a cold
  // load.
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const phone = page.frameLocator('iframe');
  const start = performance.now();
  // Returns as soon as the navigation commits; the load ends only when the account field inside
  // the frame is visible.
  await page.goto(station.address, { waitUntil: 'commit' });
  await phone.getByPlaceholder('请输入账号').waitFor();
  const load = performance.now() - start;
  await phone.getByRole('button', { name: '同意', exact: true }).click();
  // Comes after the load has been timed, so the rate affects only the opening of the next page.
  await slowDown(page, rate);
  const sign = { type: 'pointerup', selector: '[placeholder=主账号手机号]' };
  const open = await timeInPage(phone, sign, () => phone.getByText('团队账号登录').click());
  await context.close();
  return { load, open };
}

export default () =>
  withApp({}, async app => {
    const [fast, slow] = [[], []];
    // Fast and slow rounds alternate, so a drift in the machine's speed touches both alike.
    for (let round = 0; round < rounds; round++) {
      fast.push(await timeLoad(app, 1));
      slow.push(await timeLoad(app, slowdown));
    }
    // Both groups loaded at full speed, so all 14 loads count here, while the opening times stay
    // apart.
    const load = median([...fast, ...slow].map(time => time.load));
    const [open, openSlowly] = [fast, slow].map(times => median(times.map(time => time.open)));
    return [
      { figure: 'first page usable after a cold load', ours: load, goal: 'under 900 ms', isGood: load < 900 },
      { figure: 'a page opened for the first time is drawn', ours: open, goal: 'under 300 ms', isGood: open < 300 },
      {
        figure: `the same, ${slowdown} times slower`,
        ours: openSlowly,
        goal: 'under 600 ms',
        isGood: openSlowly < 600,
      },
    ];
  });
