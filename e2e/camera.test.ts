/*
 * Proves that a waybill can be read from a camera picture. A Code 128 barcode is drawn in one
 * browser, photographed and written to a temporary folder as a film; the app then starts in a
 * browser that plays this film as its camera. The film must exist before that start, as the
 * browser arguments name its path.
 */
import assert from 'node:assert/strict';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { after, before, test } from 'node:test';
import { encodeCode128 } from '@/native/code128';
import { TestApp } from './app';
import { launch } from './browser';
import { openPage } from './openPage';

const waybill = 'JT3714243656900';
const folder = mkdtempSync(path.join(tmpdir(), 'camera-'));
const film = path.join(folder, 'parcel.mjpeg');

/** What the camera films: a barcode on paper, held a little askew. */
async function filmBarcode() {
  let left = 0;
  // Widths alternate between bar and gap, bar first, so even indexes draw and odd ones just move
  // left on. Widths 2, 1, 3 give bars at x 0 and 9, 6 and 9 wide.
  const bars = encodeCode128(waybill).map((width, index) => {
    const bar = index % 2 ? '' : `<rect x="${left * 3}" width="${width * 3}" height="120"/>`;
    left += width;
    return bar;
  });
  const browser = await launch();
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  await page.setContent(
    `<body style="margin:0;background:#8a8177"><svg width="900" height="300" style="background:#fff;margin:200px;transform:rotate(4deg)"><g transform="translate(80 90)">${bars.join('')}</g></svg>`,
  );
  const picture = await page.screenshot({ type: 'jpeg', quality: 85 });
  await browser.close();
  // Motion JPEG is whole JPEG pictures laid end to end, so ten copies make a still film.
  writeFileSync(film, Buffer.concat(Array.from({ length: 10 }, () => picture)));
}

let app: TestApp;
before(async () => {
  await filmBarcode();
  app = await TestApp.start({
    browserArgs: [
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      `--use-file-for-fake-video-capture=${film}`,
    ],
  });
});
after(async () => {
  await app.stop();
  rmSync(folder, { recursive: true });
});

test('reads a waybill from the picture of a real camera', async () => {
  await app.signIn();
  await app.phone.getByText('幸福里店').waitFor();
  await openPage(app.page, 'Example');
  await app.phone.getByText(waybill).waitFor();
  assert.deepEqual(app.errors, []);
});
