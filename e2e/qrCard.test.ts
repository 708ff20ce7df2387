/*
 * Saves and shares QR cards from the Samples page and checks them by decoding the picture that
 * comes out. The tests share one page opened in `before` and run in order; the last one withdraws
 * the storage permission and does not give it back, so tests that save must come before it.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { savedQrCode, sharedQrCode } from './qrPictures';

let app: TestApp;
const text = (words: string) => app.page.getByText(words, { exact: true });
const link = (stationId: number) => `${app.station.address}/share/mysend?id=${stationId}`;

before(async () => {
  globalThis.buildSettings = { hostType: 'test' }; // other builds carry no samples
  app = await TestApp.start();
  await app.page.goto(`${app.station.address}/app/?app=Samples`);
  await text('二维码').click();
});
after(() => app.stop());

test('the code can be read from a saved and from a shared card', async () => {
  await app.screenshot('qr-card');
  assert.equal(await savedQrCode(app.page, () => text('下载二维码').click()), link(1001));
  await text('保存相册成功').waitFor();

  await text('分享二维码').click();
  await app.screenshot('qr-share-sheet');
  const { code, webpageUrl, platformType } = await sharedQrCode(app.page, () => text('朋友圈').click());
  assert.deepEqual([code, webpageUrl, platformType], [link(1001), link(1001), 2]);
  // The next test clicks on this same page, so the sheet has to be gone first.
  await text('分享到').waitFor({ state: 'detached' });
});

test('a card is captured whole although its dialog closes at once', async () => {
  await text('合作码').click();
  assert.equal(await savedQrCode(app.page, () => text('保存并关闭').click()), link(1002));
});

test('without the storage permission the album takes nothing', async () => {
  await app.page.evaluate(() => window.device.set({ refusedPermissions: ['storage'] }));
  let saved = 0;
  app.page.on('download', () => saved++);
  await text('下载二维码').click();
  // Waiting for the failure message first keeps the zero below from being read before the attempt
  // is over.
  await text('保存失败').waitFor();
  assert.deepEqual([saved, app.errors], [0, []]);
});
