/*
 * Opens the app once per edition and checks its wording, button colour, help page and the name it
 * sends with requests. The expectations are tables with one column per edition, and the position
 * in the list of editions picks the column. Every edition gets its own walker on the empty data
 * set, while the browser is shared.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Browser } from 'playwright-core';
import { launch } from './browser';
import { Walker } from './walk/Walker';

/**
 * The order matters: it is the column order of the texts, colours and help pages below. A new
 * edition needs an entry in each of them.
 */
const editions = ['tvkf', 'mrvs', 'sendQuorvel'] as const;
/**
 * A pattern that finds nothing yields undefined too, so an absent text is compared like any other.
 */
const absent = undefined;

/** The first text on a page that matches, in each edition. What no page shows: shell/editions.test.ts. */
const texts: [page: string, pattern: RegExp, ...expected: (string | undefined)[]][] = [
  ['HomePage', /.*学堂/, 'Tovik学堂', absent, '学堂'],
  ['MeView', /物料商城/, '物料商城', absent, '物料商城'],
  ['MoreFunctionPage', /.*学堂/, 'Tovik学堂', absent, '学堂'],
  ['LearnPage', /.*学堂/, 'Tovik学堂', 'Morva学堂', '学堂'],
  ['ShopPage', /.*物料商城/, 'Tovik快收物料商城', 'Morva驿站物料商城', 'Morva驿站物料商城'],
  ['RkSettingPage', /全屏扫描/, '全屏扫描', absent, '全屏扫描'],
  ['PrintListHelpPage', /点这里购买打印机/, '点这里购买打印机', absent, absent],
  ['ShopQrcodePage', /关注.*公众号/, '关注Tovik快收公众号', '关注Morva驿站公众号', '关注Morva驿站公众号'],
  ['SharePage', /.*快递员/, 'Tovik快递员', 'Morva快递员', '快递员'],
  ['ExpressQrCodeHelpPage', /门店打开.*APP/, '门店打开Tovik快收APP', '门店打开Morva驿站APP', '门店打开Morva驿站APP'],
];
const colours = ['rgb(255, 94, 36)', 'rgb(255, 94, 36)', 'rgb(48, 147, 243)'];
const cloudHelp = ['cloudPrintHelp.html', 'mrvsCloudPrintHelp.html', 'mrvsCloudPrintHelp.html'];

let browser: Browser;
before(async () => (browser = await launch()));
after(() => browser.close());

for (const [column, appType] of editions.entries())
  test(`${appType} has its titles, menus, colour and help page, and names itself in every request`, async t => {
    const walker = await Walker.start(browser, { dataSet: 'empty', appType });
    t.after(() => walker.stop());
    // Pages can lie on top of one another, and the last is the one in front. A locator is resolved
    // at each use, so it follows the walk.
    const top = walker.page.getByTestId(/^page:/).last();
    const keys = new Set<unknown>();
    // Listening starts before the first visit, so that the requests of every visited page are
    // collected.
    walker.page.on('request', request => request.method() === 'POST' && keys.add(request.postDataJSON().appType));

    for (const [page, pattern, ...expected] of texts) {
      assert.deepEqual((await walker.visit(page)).faults, [], page);
      assert.equal(pattern.exec(await top.innerText())?.[0], expected[column], page);
    }

    await walker.visit('PrintListPage');
    await top.getByText('云打印', { exact: true }).click();
    const button = top.getByRole('button', { name: '添加云打印机' });
    assert.equal(await button.evaluate(element => getComputedStyle(element).backgroundColor), colours[column]);
    await top.getByText('使用帮助').click();
    await top.locator(`iframe[src*="/help/cloudPrintHelp/${cloudHelp[column]}"]`).waitFor();
    assert.deepEqual((await walker.look('WebviewHelper')).faults, []);
    // Exactly one name may have been sent. A request without one would add undefined to the set
    // and fail here.
    assert.deepEqual([...keys], [appType]);
  });
