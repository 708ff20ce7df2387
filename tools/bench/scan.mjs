// Takes in a batch of 100 labels with phones at five a second, in Chromium against a practice station of its own.
import { flowHelper, withApp } from '../measuring.mjs';

const labels = Array.from({ length: 100 }, (_, number) => ({
  code: `78${String(30000000 + number).padStart(12, '0')}`,
  phone: `199123${String(number).padStart(5, '0')}`,
}));
export const pace = 200;

/** Scans the labels at that pace; tells the page's work for each, in milliseconds. */
export async function timeScans(app, labels, scan) {
  const profile = await app.page.context().newCDPSession(app.page);
  await profile.send('Performance.enable', { timeDomain: 'threadTicks' }); // other programs on the machine don't count
  /** Milliseconds that scripts, styles and layout have taken so far. */
  const workDone = async () => {
    const { metrics } = await profile.send('Performance.getMetrics');
    return metrics.reduce(
      (sum, { name, value }) => (/^(Script|Layout|RecalcStyle)Duration$/.test(name) ? sum + value * 1000 : sum),
      0,
    );
  };
  const work = [];
  for (const label of labels) {
    const next = app.page.waitForTimeout(pace);
    const before = await workDone();
    await scan(label);
    await next;
    work.push((await workDone()) - before);
  }
  return { mean: work.reduce((sum, time) => sum + time) / work.length, slowest: Math.max(...work) };
}

export default async function measure() {
  const { openPage } = flowHelper('openPage');
  return withApp({}, async app => {
    for (const { expId } of await app.console('couriers')) await app.console('bills', { expId, count: 0 });
    await app.signIn();
    await app.phone.getByText('今日入库').waitFor();
    await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'more' });
    await app.phone.getByRole('button', { name: '我知道了' }).click();
    await app.phone.getByRole('button', { name: '取消' }).click();
    await app.page.waitForTimeout(2000);

    const { mean, slowest } = await timeScans(app, labels, ({ code, phone }) =>
      app.emit('ScanView_result', { data: code, type: 'barcode', baiduResult: JSON.stringify({ reciverOne: phone }) }),
    );
    await app.phone.getByRole('button', { name: /^完成/ }).click();
    await app.phone.getByText(/^未入库包裹/).waitFor();
    const taken = Number(/\d+/.exec(await app.phone.getByText(/^未入库包裹/).innerText()));
    return [
      { figure: 'a scan among 100, five a second: own work', ours: mean, goal: 'under 50 ms', isGood: mean < 50 },
      { figure: 'the slowest of them', ours: slowest, goal: `under ${pace} ms`, isGood: slowest < pace },
      {
        figure: 'scans lost',
        ours: `${labels.length - taken} of ${labels.length}`,
        goal: 'none',
        isGood: taken === labels.length,
      },
    ];
  });
}
