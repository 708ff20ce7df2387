// Opens the app in a browser that has never seen it, then a page that hasn't been opened before.
import { require } from 'tsx/cjs/api';
import { buildWebOnce } from '../prepare.mjs';

const rounds = 7;
const middle = times => times.toSorted((one, other) => one - other)[Math.floor(times.length / 2)];

async function timeLoad(browser, address) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const phone = page.frameLocator('iframe');
  const time = async (work, sign) => {
    const start = performance.now();
    await work();
    await phone.getByPlaceholder(sign).waitFor();
    return performance.now() - start;
  };
  const load = await time(() => page.goto(address, { waitUntil: 'commit' }), '请输入账号');
  const open = await time(() => phone.getByText('团队账号登录').click(), '主账号手机号');
  await context.close();
  return { load, open };
}

export default async function measure() {
  await buildWebOnce(process.env.WEB_DIR ?? 'dist/web');
  const { TestApp } = require('../../e2e/app.ts', import.meta.url);
  const app = await TestApp.start();
  try {
    const times = [];
    for (let round = 0; round < rounds; round++) times.push(await timeLoad(app.browser, app.station.address));
    const load = middle(times.map(time => time.load));
    const open = middle(times.map(time => time.open));
    return [
      { figure: 'first page usable after a cold load', ours: load, goal: 'under 1500 ms', isGood: load < 1500 },
      { figure: 'a page opened for the first time is drawn', ours: open, goal: 'under 300 ms', isGood: open < 300 },
    ];
  } finally {
    await app.stop();
  }
}
