// How long a batch's rows take to reach the device's store, with 100 labels at five a second and a slow processor.
import { flowHelper, slowDown, slowdown, withApp } from '../measuring.mjs';

const count = 100;
const pace = 200;
const goal = 1000;

const pages = {
  'frame-select camera': {
    route: 'BatchInputGoodsHHPage',
    questions: ['我知道了', '取消'],
    // The two routes take the same scan in different shapes: here the phone number travels inside
    // a JSON string, on the terminal as a plain field.
    eventOf: (data, reciverOne) => ({ data, type: 'barcode', baiduResult: JSON.stringify({ reciverOne }) }),
  },
  terminal: {
    route: 'BatchBarGunInputGoodsPage',
    questions: [],
    eventOf: (barcode, phone) => ({ barcode, type: 'barcode', phone }),
  },
};

/** Runs in the browser. A scan counts from when it was due: a busy page hears it late. */
async function scanAndWatch({ events, pace }) {
  // Entry n is the time when row n was first seen in a finished write.
  const storedAt = [];
  // The app runs in the frame, which has its own globals; patching the outer window's prototype
  // would miss its writes.
  const { prototype } = document.querySelector('iframe').contentWindow.IDBObjectStore;
  const { put } = prototype;
  prototype.put = function (value, key) {
    if (String(key).endsWith('localScanResultList')) {
      const rows = value.split('inputPhone').length - 1;
      // A row counts once its transaction has completed, not when the write is requested. One
      // write may bring several new rows, which then share a time.
      this.transaction.addEventListener('complete', () => {
        while (storedAt.length < rows) storedAt.push(performance.now());
      });
    }
    return put.call(this, value, key);
  };
  const start = performance.now();
  events.forEach((event, index) => setTimeout(() => window.device.emit('ScanView_result', event), index * pace));
  const rows = events.length - 1; // each scan hands over the parcel before it
  // Gives up 60 seconds after the last scan was due, so after 80 seconds for 100 scans.
  while (storedAt.length < rows && performance.now() - start < events.length * pace + 60_000)
    await new Promise(resolve => setTimeout(resolve, 500));
  // Row 0 is due with the second scan, at 200 ms. Row 4 is due at 1,000 ms, so stored at 1,450 ms
  // it waited 450. Missing rows give Infinity, which fails the goal.
  return storedAt.length < rows ? Infinity : Math.max(...storedAt.map((at, row) => at - start - (row + 1) * pace));
}

async function longestWait({ route, questions, eventOf }, rate) {
  const { openPage } = flowHelper('openPage');
  return withApp({}, async app => {
    for (const { expId } of await app.console('couriers')) await app.console('bills', { expId, count: 0 });
    await app.signIn();
    await app.phone.getByText('今日入库').waitFor();
    await openPage(app.page, route, { type: 'more' });
    for (const name of questions) await app.phone.getByRole('button', { name }).click();
    await app.page.waitForTimeout(2000);
    // Slows the page only now, so that signing in and opening the route run at full speed.
    await slowDown(app.page, rate);
    const events = Array.from({ length: count }, (_, number) =>
      eventOf(`78${String(30000000 + number).padStart(12, '0')}`, `199123${String(number).padStart(5, '0')}`),
    );
    return await app.page.evaluate(scanAndWatch, { events, pace });
  });
}

export default async function measure() {
  const rows = [];
  for (const [name, page] of Object.entries(pages)) {
    const ours = await longestWait(page, slowdown);
    rows.push({
      figure: `${name}, ${slowdown} times slower: longest from scan to stored row`,
      ours,
      other: await longestWait(page, 1),
      beside: 'full speed',
      goal: 'under 1 s',
      isGood: ours < goal,
    });
  }
  return rows;
}
