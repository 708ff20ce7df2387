import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

const binary = readFileSync('node_modules/zxing-wasm/dist/reader/zxing_reader.wasm');
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(binary).buffer } }); // or it is fetched from the internet

/** The text of the QR code in a PNG or JPEG; undefined when none can be read. */
export async function readQrCode(picture: Uint8Array) {
  const [found] = await readBarcodes(picture, { formats: ['QRCode'], maxNumberOfSymbols: 1 });
  return found?.text;
}

/** Does `save`, and reads the code from the picture that then reaches the album. */
export async function savedQrCode(page: Page, save: () => Promise<unknown>) {
  const [download] = await Promise.all([page.waitForEvent('download'), save()]);
  return readQrCode(readFileSync(await download.path()));
}

/** Does `share`, and returns what WeChat then gets, with the code in its picture. */
export async function sharedQrCode(page: Page, share: () => Promise<unknown>) {
  const earlier = await page.evaluate(
    () => window.device.calls.filter(call => call.operation === 'sharePlatform').length,
  );
  await share();
  const found = await page.waitForFunction(
    index => window.device.calls.filter(call => call.operation === 'sharePlatform')[index]?.args[0],
    earlier,
  );
  const { path, ...record } = (await found.jsonValue()) as { path: string; webpageUrl: string; platformType: number };
  return { ...record, code: await readQrCode(Buffer.from(path, 'base64')) };
}
