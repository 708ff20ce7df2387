import type { Browser, Page } from 'playwright-core';
import { featurePages } from '@/phones/features';
import type { Sample } from '@/phones/samples';
import { settings as stationSettings, type AppType } from '@/settings';
import { resetData } from '@/station/plumbing/scenarios';
import { TestStation } from '@/station/testing';
import { practicePassword } from '@/station/topics/accounts/seeds';
import type { Parcel } from '@/station/topics/parcels/parcels';
import type {} from '../app';
import { inspect } from './inspect';
import { lengthenTexts } from './longTexts';
import { installProbe } from './probe';

export const screenSize = { width: 360, height: 740 };
export const dataSets = ['demo', 'empty', 'long'] as const;
export type DataSet = (typeof dataSets)[number];

const tabs = { HomePage: '首页', ParcelView: '包裹', DataTabView: '数据', MeView: '我' };

/** Meant to show nothing below their bar: two searches before any input, and four pages that nothing opens. */
const barePages = [
  'SearchCustomerPage',
  'SearchDeliveryPage',
  'AdSplashPage',
  'MySuperiorPostHousePage',
  'SendExpressLogisticsPage',
  'TestPrintPage',
];

/** The tabs of the home screen, then all other pages. */
export const screens = [
  ...Object.keys(tabs).map(page => ({ feature: 'home', page, sample: undefined })),
  ...featurePages,
];

interface Options {
  dataSet: DataSet;
  appType?: AppType;
  /** Pixels for a unit. Where no picture is taken, few save work. */
  scale?: number;
}

/** Signs in once at a station of its own, then shows one page after the other, each with its sample. */
export class Walker {
  readonly station = new TestStation(process.env.WEB_DIR ?? 'dist/web');
  readonly samples = new Map<string, Sample<object> | undefined>();
  private readonly complaints: string[] = [];

  private constructor(
    readonly page: Page,
    private readonly dataSet: DataSet,
  ) {
    page.on('pageerror', error => this.complaints.push(error.stack ?? String(error)));
    page.on('console', message => {
      if (/error|warning/.test(message.type())) this.complaints.push(`${message.text()} ${message.location().url}`);
    });
  }

  static async start(browser: Browser, { dataSet, appType = stationSettings.appType, scale = 0.25 }: Options) {
    const page = await browser.newPage({ viewport: screenSize, deviceScaleFactor: scale, locale: 'zh-CN' });
    const walker = new Walker(page, dataSet);
    try {
      await walker.prepareStation();
      await walker.signIn(appType);
      return walker;
    } catch (failure) {
      await walker.stop();
      throw failure;
    }
  }

  async stop() {
    await this.page.close();
    await this.station.stop();
  }

  /** Shows a page or a tab, and tells what went wrong since the one before. */
  async visit(name: string) {
    const tab = tabs[name as keyof typeof tabs] as string | undefined;
    const { params = {}, shows } = this.samples.get(name) ?? {};
    await (tab ? this.selectTab(tab) : this.open(name, params));
    const seen = await this.look(tab ? 'HomePage' : name);
    if (shows && this.dataSet === 'demo' && !(await this.page.getByText(shows).count()))
      seen.faults.push(`It doesn't show ${String(shows)}`);
    return seen;
  }

  /** Lets the top page come to rest, and inspects it. */
  async look(routeName: string) {
    const toasts = await this.settle();
    const visible = await this.page.evaluate(inspect, { routeName, mayBeBlank: barePages.includes(routeName) });
    return { toasts, faults: [...this.complaints.splice(0), ...visible] };
  }

  private settle = () => this.page.evaluate(() => window.probe.settle());

  private async selectTab(name: string) {
    await this.page.evaluate(() => window.device.closePages?.());
    await this.page.getByRole('tab', { name }).last().dispatchEvent('click');
  }

  /** The page takes the place of the one before, without a slide. */
  private open(routeName: string, params: object) {
    const json = JSON.stringify(params, (_, value: unknown) => (typeof value === 'function' ? '()' : value));
    return this.page.evaluate(
      ([name, given]) => {
        window.device.closeDialog();
        window.device.closePages?.();
        window.device.openPage?.(
          name,
          JSON.parse(given, (_, value: unknown) => (value === '()' ? () => {} : value)),
        );
      },
      [routeName, json] as const,
    );
  }

  /** Samples need the demo's records. On the empty set their pages therefore ask for what is gone; web pages get a new address. */
  private async prepareStation() {
    const { station } = this;
    await (await station.start()).signIn();
    const { db } = station.platform;
    if (this.dataSet === 'long') lengthenTexts(db);
    const parcel = db.get<Parcel>('SELECT * FROM parcel WHERE stationId = 1001 AND parcelStatus IN (0, 2, 5) LIMIT 1')!;
    for (const { page, sample } of screens) this.samples.set(page, await sample?.({ station, parcel }));
    if (this.dataSet !== 'empty') return;
    resetData(station.platform, 'empty');
    for (const { page, sample } of screens)
      if ('uri' in (this.samples.get(page)?.params ?? {})) this.samples.set(page, await sample?.({ station, parcel }));
  }

  private async signIn(appType: AppType) {
    const { page } = this;
    await page.addInitScript('globalThis.__name = value => value'); // the compiler names functions that run in the page
    await page.addInitScript(installProbe);
    await page.addInitScript(edition => {
      let settings: object;
      const set = (served: object) => (settings = { ...served, appType: edition });
      Object.defineProperty(window, 'buildSettings', { get: () => settings, set });
    }, appType);
    await page.goto(`${this.station.address}/app/`);
    await page.evaluate(() => void window.device.subscribe(() => {})); // unwatched, a system dialog answers itself
    await page.evaluate(() => window.device.set({ usesCamera: false })); // the drawn parcel, not the computer's camera
    await page.getByPlaceholder('请输入账号').fill('station1');
    await page.getByPlaceholder('请输入密码').fill(practicePassword);
    for (const name of ['同意', '登录']) await page.getByRole('button', { name, exact: true }).click();
    await page.getByText('今日入库').waitFor();
    await this.settle();
  }
}
