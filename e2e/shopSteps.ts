import type { TestApp } from './app';

/** A customer opens an address on a phone of their own, gives a number, and reads the answer. */
export async function asCustomer(app: TestApp, address = '', mobile: string) {
  const page = await app.browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.goto(address);
  await page.getByLabel('手机号').fill(mobile);
  await page.getByRole('button').click();
  const answer = await page.locator('output').innerText();
  await page.close();
  return answer;
}

/** Chooses a source in the open sheet, and gives it a picture. */
export async function givePhoto(app: TestApp, source: '相机' | '从相册中选择') {
  const choosing = app.page.waitForEvent('filechooser');
  await app.phone.getByText(source, { exact: true }).click();
  await (await choosing).setFiles('station/topics/shop/files/counter.png');
  await app.phone.getByText(source, { exact: true }).waitFor({ state: 'detached' });
}

/** The arguments of the last native call of this name. */
export const lastCall = (app: TestApp, operation: string) =>
  app.page.evaluate(name => window.device.calls.findLast(call => call.operation === name)?.args[0], operation);
