/*
 * Lets a station open and close couriers, choose where their waybill numbers come from, add to the
 * stock of numbers and set prices. The main page has three sections, and the part of the address
 * after # decides which one is visible. Its forms all post to changeSources, which tells them
 * apart by the step of the pressed button. The authorisation pages form a chain that hands a
 * sealed ticket on from page to page; its last step stores the station's setting, which unlocks
 * one more number source on the main page.
 */
import type { Request } from '@/station/plumbing/call';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { signedStation, table } from '@/station/plumbing/reports';
import { yuanText } from '@/station/plumbing/yuan';
import { companies, companyName, findCompany } from '@/station/topics/brands/catalogue';
import { settingsOf } from '@/station/topics/settings/settings';
import { numberSources, openCourier, openCouriers, type Courier } from '../couriers';
import { idOfTicket, ticketFor } from '../tickets';
import { readFen } from '../values';
import { formPage, hidden, input, notice, select } from './forms';

/**
 * A station without a stored value counts as not authorised.
 */
const authorisation = settingsOf({ pinduoduoAuthorised: '0' });
const isAuthorised = ({ db }: Platform, stationId: number) =>
  authorisation.get(db, stationId, 'pinduoduoAuthorised') === '1';
const pinduoduoSource = 3;
/**
 * The keys are courier columns and form field names at once, and the values are the labels. The
 * price form, the price table and the saving step all follow this list, so they stay in line with
 * each other.
 */
const prices = { firstPrice: '首重(元)', furtherPrice: '续重(元)', surcharge: '省外加收(元)' } as const;
const priceNames = Object.keys(prices) as (keyof typeof prices)[];

/**
 * Both showing and changing go through here, so an expired login is refused on a POST too.
 */
function signer(platform: Platform, address: URL) {
  const stationId = signedStation(platform, address);
  if (!stationId) throw new Refusal('登录已失效，请返回后重新打开');
  return stationId;
}

/**
 * The label is more than a description: after a reply, the page's script finds each form by it to
 * put back unsaved input. It therefore has to differ between the forms of one section. The hidden
 * field tells changeSources which company is meant.
 */
const courierForm = (expressId: number, content: string) =>
  `<form aria-label="${companyName(expressId)}">${content}${hidden('expressId', expressId)}</form>`;

/**
 * Takes the sources first, as they are the same for all couriers, and returns the function that
 * map calls for each one. The two buttons send different steps from the same form.
 */
const sourceCard = (sources: [string, string][]) => (courier: Courier) =>
  courierForm(
    courier.expressId,
    `<article><div class="line"><h1>${companyName(courier.expressId)}</h1><small>剩余单号 ${courier.stock}</small></div>
    ${select('单号源', 'source', sources, courier.expressNumSource)}${input('补充单号', 'added', 'inputmode="numeric" placeholder="个数"')}
    <div class="line"><button name="step" value="source">保存</button><button name="step" value="close">关闭</button></div></article>`,
  );

const priceCard = (courier: Courier) =>
  courierForm(
    courier.expressId,
    `<article><h1>${companyName(courier.expressId)}</h1>
    ${priceNames.map(name => input(prices[name], name, `required inputmode="decimal" value="${yuanText(courier[name])}"`)).join('')}
    <div class="line"><button name="step" value="prices">保存价格</button></div></article>`,
  );

const help = `<article><h1>帮助</h1><h2>开通快递</h2><p>开通后，门店和客户下单时可以选择这家快递。关闭不影响已取号的订单。</p>
<h2>单号源</h2><p>电子面单的运单号从单号源取得，每取一个剩余单号减一，用完前请及时补充。使用拼多多单号源需先完成授权。</p>
<h2>定价单</h2><p>运费是首重价加每续重一公斤的价格，不足一公斤按一公斤计，寄往省外另加收。</p></article>`;

function showSources(platform: Platform, address: URL) {
  const stationId = signer(platform, address);
  const open = openCouriers(platform.db, stationId);
  const mayUse = isAuthorised(platform, stationId);
  // The source that needs authorisation is offered only once the station has it.
  const sources = Object.entries(numberSources).filter(([code]) => mayUse || Number(code) !== pinduoduoSource);
  // Companies marked with share that have no open courier here. One that the station closed
  // earlier appears among them again.
  const closed = companies
    .filter(({ companyId, share }) => share && !open.some(({ expressId }) => expressId === companyId))
    .map(({ companyId, companyName: name }) =>
      courierForm(
        companyId,
        `<div class="line" style="margin-top:10px">${name}<button name="step" value="open">开通</button></div>`,
      ),
    );
  // The script in views watches for this element by its id. Once the station is authorised the
  // link is no longer rendered, and that is how the script knows it can stop asking.
  const link = `<a id="authorise" href="/waybillSite/authorise?ticket=${ticketFor(platform.seal, 'authorise', stationId)}">去授权</a>`;
  const priceRows = open.map(courier => ({
    快递公司: companyName(courier.expressId),
    ...Object.fromEntries(priceNames.map(name => [prices[name], yuanText(courier[name])])),
  }));
  // All sections are sent every time, and afterShow hides those that the address doesn't name.
  return `<nav><a href="#/">单号源</a><a href="#/priceList">定价单</a></nav>
  <section data-view="#/"><article class="line">拼多多电子面单${mayUse ? '<small>已授权</small>' : link}</article>
  ${open.map(sourceCard(sources)).join('')}<article><h1>未开通</h1>${closed.join('')}</article></section>
  <section data-view="#/priceList">${table('定价单', priceRows)}${open.map(priceCard).join('')}</section>
  <section data-view="#/help">${help}</section>`;
}

/**
 * The steps return no markup, so formPage answers with showSources and the user sees the new state
 * at once.
 */
function changeSources(request: Request, address: URL) {
  const { platform, db } = request;
  const stationId = signer(platform, address);
  const expressId = request.number('expressId');
  const step = request.choice('step', 'open', 'close', 'source', 'prices');
  if (step === 'open') {
    if (!findCompany(expressId)) throw new Refusal('请选择快递公司');
    // Opening a courier again only sets isOpen, so its earlier stock, source and prices come back
    // with it.
    const sql = 'INSERT INTO sendCourier (stationId, expressId) VALUES (?, ?) ON CONFLICT DO UPDATE SET isOpen = 1';
    return void db.run(sql, stationId, expressId);
  }
  // The open step has returned before this lookup, because a company opened for the first time has
  // no row yet.
  const { id, stock } = openCourier(db, stationId, expressId);
  if (step === 'close') return db.update('sendCourier', id, { isOpen: 0 });
  // Every price is read before the update, so one that is refused leaves all of them unchanged.
  if (step === 'prices')
    return db.update('sendCourier', id, Object.fromEntries(priceNames.map(name => [name, readFen(request, name)])));
  const expressNumSource = Number(request.choice('source', ...Object.keys(numberSources)));
  // The form leaves this source out without authorisation, but what is posted is checked on its
  // own.
  if (expressNumSource === pinduoduoSource && !isAuthorised(platform, stationId))
    throw new Refusal('请先完成拼多多授权');
  // Up to four digits and no sign, so the stock can't be lowered here. An empty field passes as
  // well.
  if (!/^\d{0,4}$/.test(request.text('added'))) throw new Refusal('一次最多补充9999个单号');
  // The number is added to the stock and doesn't replace it: 30 left and 20 added gives 50.
  db.update('sendCourier', id, { expressNumSource, stock: stock + request.number('added') });
}

/** Shows the section that the address names. The app doesn't reload the page after an authorisation, so it looks itself. */
const views = `<script>
function afterShow() {
  const titles = { '#/': '单号源设置', '#/priceList': '定价单', '#/help': '帮助' };
  const view = location.hash in titles ? location.hash : '#/';
  document.title = titles[view];
  for (const section of document.querySelectorAll('section')) section.hidden = section.dataset.view !== view;
}
addEventListener('hashchange', afterShow);
afterShow();
let watch;
addEventListener('click', event => {
  if (event.target.id !== 'authorise') return;
  watch ??= setInterval(async () => {
    const page = new DOMParser().parseFromString(await (await fetch(location.href)).text(), 'text/html');
    if (page.getElementById('authorise')) return;
    clearInterval(watch);
    document.querySelector('main').replaceWith(page.querySelector('main'));
    afterShow();
  }, 1500);
});
</script>`;

/**
 * The script stands outside main, so it survives when the content is replaced. The form script
 * calls its afterShow after each reply, since fresh sections arrive with none of them hidden.
 */
export const sourcesPage = formPage({ title: '单号源设置', show: showSources, submit: changeSources, after: views });

/**
 * The station comes from the ticket and not from a login, so these pages work without the signed
 * address that the main page needs.
 */
function authorising({ seal }: Platform, { searchParams }: URL) {
  const stationId = idOfTicket(seal, 'authorise', searchParams.get('ticket'));
  if (!stationId) throw new Refusal('授权链接已失效，请返回后重新打开');
  return stationId;
}

const stepPage = (title: string, text: string, button: string, next: string) =>
  formPage({
    title,
    show(platform, address) {
      // The ticket received is checked first, and a new one for the same station goes into the
      // link to the next step.
      const ticket = ticketFor(platform.seal, 'authorise', authorising(platform, address));
      return `<article><h1>${title}</h1><p>${text}</p><a class="button main" href="${next}?ticket=${ticket}">${button}</a></article>`;
    },
  });

/** Stand-ins for the outside platform's three steps. */
export const authorisationPages = {
  '/waybillSite/authorise': stepPage(
    '电子面单授权',
    '授权后，门店可以使用店铺的电子面单取号。',
    '同意授权',
    '/waybillSite/login',
  ),
  '/waybillSite/login': stepPage('电子面单账户', '请使用店铺账号登录电子面单。', '使用店铺账号登录', '/merchant/login'),
  '/merchant/login': formPage({
    title: '店铺登录',
    show(platform, address) {
      // Called only for its refusal, so that a dead link shows the reason before the button is
      // offered.
      authorising(platform, address);
      return '<form><article><h1>练习店铺</h1><p>练习驿站不需要真实的店铺账号。</p><button class="main">登录并授权</button></article></form>';
    },
    submit({ platform }, address) {
      // The form posts to the page's own address, which still carries the ticket, so the station
      // is read from it again. From here on isAuthorised holds for that station.
      authorisation.set(platform.db, authorising(platform, address), 'pinduoduoAuthorised', '1');
      return notice('授权成功，请返回单号源设置选择拼多多单号源');
    },
  }),
};
