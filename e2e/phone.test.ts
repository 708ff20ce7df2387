import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { openPage } from './openPage';

let app: TestApp;
before(async () => {
  app = await TestApp.start();
  await app.page.setViewportSize({ width: 1440, height: 900 });
});
after(() => app.stop());

const home = () => app.phone.getByText('幸福里店').waitFor();
const panel = (name: string) => app.page.getByRole('article', { name });

test('Escape and the browser’s back button are the back key, which leaves the app on its last page', async () => {
  await app.acceptPrivacy();
  for (const press of [() => app.page.keyboard.press('Escape'), () => app.page.goBack()]) {
    await press();
    await app.page.getByRole('button', { name: '回到应用' }).click();
  }
  await app.signIn();
  await home();
});

test('a parcel picked in the panel is read by the open camera', async () => {
  const parcel = (await app.console<{ mailNo: string; stationId: number }[]>('parcels')).find(
    ({ stationId }) => stationId === 1001,
  );
  assert.ok(parcel);
  await panel('扫码').getByText(parcel.mailNo).click();
  await panel('扫码').getByText('应用现在没有在扫码').waitFor();

  await openPage(app.page, 'Example');
  await panel('扫码').getByText('相机已打开').waitFor();
  await panel('扫码').getByText(parcel.mailNo).click();
  await app.phone.getByText(parcel.mailNo).waitFor();
});

test('the end of a sound is told, also of one that the browser refuses to play', async () => {
  const ends = await app.page.evaluate(async () => {
    const told: string[] = [];
    const { device } = window as unknown as {
      device: {
        emit(event: string): void;
        getModule(name: string): { playSoundFile(name: string, ending: string): Promise<void> };
      };
    };
    const emit = device.emit.bind(device);
    device.emit = event => {
      told.push(event);
      emit(event);
    };
    const player = device.getModule('RNAndroidSoundPlayerUtils');
    await player.playSoundFile('vos17', 'wav');
    const missing = await player.playSoundFile('nothing', 'wav').catch((error: Error) => error.message);
    while (!told.length) await new Promise(resolve => setTimeout(resolve, 50));
    device.emit = emit;
    return [...told, missing];
  });
  assert.deepEqual(ends, ['FinishedPlaying', '应用里没有声音文件 nothing.wav']);
  assert.equal((await app.page.evaluate(() => window.device.spoken)).at(-1), '运单号重复');
});

test('an app that ends itself leaves an empty phone that starts it again, still signed in', async () => {
  await app.page.evaluate(() => (window as unknown as { device: { exit(): void } }).device.exit());
  await app.page.getByText('应用已退出').waitFor();
  await app.page.getByRole('button', { name: '重新打开' }).click();
  await home();
  assert.deepEqual(app.errors, []);
});
