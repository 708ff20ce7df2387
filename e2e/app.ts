import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Browser, FrameLocator, Locator, Page } from 'playwright-core';
import { startStation } from '@/station/server';
import { keepScreenshot, launch } from './browser';
import { untilStored, writeStored } from './readStored';
import { pastDoubleTap } from './waits';

export const password = 'abc123456';
const webDir = process.env.WEB_DIR ?? 'dist/web';

/** A practice station of its own with the app open on it, at the size of a common phone. */
export class TestApp {
  readonly errors: string[] = [];
  private hasConsent = false;

  private constructor(
    public station: Awaited<ReturnType<typeof startStation>>,
    private readonly dataDir: string,
    readonly browser: Browser,
    readonly page: Page,
    /** What the phone shows. */
    readonly phone: FrameLocator,
  ) {
    page.on('pageerror', error => this.errors.push(error.stack ?? String(error)));
  }

  static async start({ scenario = 'demo', browserArgs = [] as string[] } = {}) {
    const dataDir = mkdtempSync(path.join(tmpdir(), 'station-'));
    const station = await startStation({ port: 0, dataDir, webDir });
    let browser: Browser | undefined;
    try {
      browser = await launch(browserArgs);
      const page = await browser.newPage({
        viewport: { width: 390, height: 844 },
        deviceScaleFactor: 2,
        locale: 'zh-CN',
      });
      page.setDefaultTimeout(30_000);
      page.setDefaultNavigationTimeout(60000);
      await page.addInitScript('globalThis.__name = value => value'); // the compiler names functions that run in the page
      const app = new TestApp(station, dataDir, browser, page, page.frameLocator('iframe'));
      if (scenario !== 'demo') await app.console('reset', { scenario });
      await page.goto(station.address);
      return app;
    } catch (failure) {
      // Nobody else can stop them, and the run would never end.
      await browser?.close();
      await station.stop();
      throw failure;
    }
  }

  async stop() {
    await this.browser.close();
    await this.station.stop();
    rmSync(this.dataDir, { recursive: true, force: true });
  }

  /** The console's JSON side: reads a list, or does something when there is a body. */
  async console<Answer = Record<string, unknown>[]>(name: string, body?: object): Promise<Answer> {
    const init = body && { method: 'POST', body: JSON.stringify(body) };
    const reply = await fetch(`${this.station.address}/console/api/${name}`, init);
    if (!reply.ok) throw new Error(`${name}: ${await reply.text()}`);
    return (await reply.json()) as Answer;
  }

  /** The next request to this operation goes wrong. */
  fault(path: string, kind: 'refuse' | 'drop-reply' | 'delay' = 'refuse', milliseconds?: number) {
    return this.console('fault', { path, kind, milliseconds });
  }

  /** Signs in from the login page, past the privacy notice of a new device. */
  async signIn(userName = 'station1') {
    await this.phone.getByPlaceholder('请输入账号').fill(userName);
    await this.phone.getByPlaceholder('请输入密码').fill(password);
    await this.acceptPrivacy();
    await this.phone.getByRole('button', { name: '登录', exact: true }).click();
  }

  async signInAsMember(ownersMobile: string, suffix: string) {
    await this.phone.getByText('团队账号登录').click();
    await this.phone.getByPlaceholder('主账号手机号').fill(ownersMobile);
    await this.phone.getByPlaceholder('两位数字').fill(suffix);
    await this.phone.getByPlaceholder('请输入登录密码').fill(password);
    await this.phone.getByRole('button', { name: '确定', exact: true }).click();
  }

  /** A new start, as soon as the phone keeps the login. */
  async restart() {
    await untilStored<{ userId?: number }>(this.page, 'userInfoLogin', login => Boolean(login?.userId));
    await this.page.reload();
  }

  /** The same address and data, in a new run of the station. */
  async restartStation() {
    await this.station.stop();
    this.station = await startStation({
      port: Number(new URL(this.station.address).port),
      dataDir: this.dataDir,
      webDir,
    });
  }

  /** The platform offers a link in a pop-up, which the next start shows; the operator follows it. */
  async followLink(link: string) {
    await this.console('popup', { content: '驿站通知', link });
    await this.restart();
    await this.phone.getByRole('button', { name: '去看看', exact: true }).click();
    this.station.platform.db.run('DELETE FROM popup WHERE link = ?', link); // or the next account would get it too
  }

  /** Down, and up a moment later, whatever covers the place by then. */
  async pressAsAThumb(target: Locator) {
    await target.hover();
    await this.page.mouse.down();
    await this.page.waitForTimeout(100);
    await this.page.mouse.up();
  }

  /** The back key, late enough not to be taken for a double tap. */
  async goBack() {
    await pastDoubleTap();
    await this.page.keyboard.press('Escape');
  }

  async signOut() {
    await this.phone.getByRole('tab', { name: '我' }).click();
    await this.phone.getByText('设置', { exact: true }).click();
    await this.phone.getByRole('button', { name: '退出登录', exact: true }).click();
    await this.phone.getByPlaceholder('请输入账号').waitFor();
  }

  /** The notice comes up shortly after the page; later visits have none. */
  async acceptPrivacy() {
    if (this.hasConsent) return;
    await this.phone.getByRole('button', { name: '同意', exact: true }).click();
    this.hasConsent = true;
  }

  /** Sends an event as the phone's native part would. */
  emit(event: string, payload?: unknown) {
    return this.page.evaluate(([name, value]) => window.device.emit(name as string, value), [event, payload]);
  }

  /** All that the browser keeps for the app, as text. */
  storedTexts() {
    return this.page.evaluate(async () => {
      const wait = <Value>(request: IDBRequest<Value>) =>
        new Promise<Value>((resolve, reject) => {
          request.onsuccess = () => resolve(request.result);
          request.onerror = () => reject(request.error);
        });
      const texts = [JSON.stringify({ ...localStorage, ...sessionStorage })];
      for (const { name = '' } of await indexedDB.databases()) {
        const database = await wait(indexedDB.open(name));
        for (const store of database.objectStoreNames)
          texts.push(JSON.stringify(await wait(database.transaction(store).objectStore(store).getAll())));
        database.close();
      }
      return texts.join('\n');
    });
  }

  /** Keeps a text on the phone, as a page of the app would: `keep('1001/openPickup', 'open')`. */
  async keep(key: string, text: string) {
    await writeStored(this.page, key, text);
  }

  /** Whether a page is on the stack that the app has last stored. */
  async opened(routeName: string) {
    return (await this.storedTexts()).includes(`"routeName\\":\\"${routeName}`);
  }

  async screenshot(name: string) {
    await this.page.waitForTimeout(400); // slides and fades have ended
    await keepScreenshot(this.page, name);
  }
}

declare global {
  interface Window {
    device: {
      emit(event: string, payload?: unknown): void;
      /** Holds a label before whatever reads codes now; false when nothing does. */
      scan(label: { code: string; phone?: string }): Promise<boolean>;
      calls: { module: string; operation: string; args: unknown[] }[];
      spoken: string[];
      openPage?: (routeName: string, params?: object) => void;
      closePages?: () => void;
      closeDialog(): void;
      subscribe(listener: () => void): void;
      takesBackStep?: () => boolean;
      state: { notes: { text: string }[]; prints: unknown[] };
      /** Sets the phone up, as the device panel does. */
      set(settings: object): void;
      /** Shows a dialog of the system over the app. */
      ask(dialog: { title: string; text: string; buttons: string[] }): Promise<number>;
    };
  }
}
