/*
 * Shows a station its balances with a form to top up, and answers what the page's script sends. A
 * GET renders the page; a POST goes to act, where "look" returns fresh figures and "order" opens
 * an order and returns the checkout's address. Both the first rendering and the polling use look,
 * so the script can compare a later paidOrder with the one the page began with.
 */
import { yuanText } from '@/station/plumbing/yuan';
import type { Request } from '@/station/plumbing/call';
import { answerForm, formPage } from '@/station/plumbing/formPage';
import { sendPage } from '@/station/plumbing/http';
import { escapeHtml } from '@/station/plumbing/layout';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { reportStyle, signedStation, totals, unsigned } from '@/station/plumbing/reports';
import type { Route } from '@/station/plumbing/topic';
import { helpAddress } from '@/station/topics/help/help';
import { held } from '@/station/topics/money/ledger';
import { smsPrice } from '@/station/topics/money/sms';
import { checkoutAddress, choiceStyle, providerChoice } from './checkout';
import { openOrder } from './orders';

/**
 * Text rather than numbers, since the same values fill the radio buttons and are the choices that
 * act passes on for checking.
 */
const offeredYuan = ['10', '30', '50', '100', '200', '500'];

/** The app doesn't load the page again when a checkout above it closes. */
const script = `
setInterval(async () => {
  const { figures, paidOrder } = await send({ action: 'look' }).catch(() => ({}));
  if (!figures) return;
  $('#figures').innerHTML = figures;
  if (paidOrder > $('.done').dataset.after) $('.done').hidden = false;
}, 1500);`;

/**
 * paidOrder is the highest id among the station's paid top-ups, or 0 before the first. If the page
 * began with 7 and order 9 is then paid, the next poll returns 9 and the script uncovers the
 * success note.
 */
const look = (platform: Platform, stationId: number) => ({
  figures: totals({
    '可消费账户（元）': yuanText(held(platform, stationId, 'consumeMoney')),
    '免费短信（条）': held(platform, stationId, 'buyCount'),
  }),
  paidOrder:
    platform.db.one<number>(
      "SELECT max(id) FROM payOrder WHERE stationId = ? AND kind = 'topUp' AND state = 'paid'",
      stationId,
    ) ?? 0,
});

function body(platform: Platform, stationId: number, address: URL) {
  const { figures, paidOrder } = look(platform, stationId);
  const amounts = offeredYuan.map(
    (yuan, index) =>
      `<label><input type="radio" name="yuan" value="${yuan}" ${index ? '' : 'checked'}>${yuan}元</label>`,
  );
  // Joined with "&", so helpAddress has to return an address that already has a query.
  const terms = `${helpAddress(address.origin, 'rechargeProtocol')}&appType=${address.searchParams.get('appType') ?? ''}`;
  return `<div id="figures">${figures}</div><article><form data-action="order">
    <p class="note done" data-after="${paidOrder}" hidden>充值成功，金额已到账</p>
    <b>充值金额</b><div class="choices">${amounts.join('')}</div><b>支付方式</b>${providerChoice}
    <output></output><button class="filled">立即充值</button>
    <small>免费短信用完后，每条短信${yuanText(smsPrice)}元。<br>充值即表示同意<a href="${escapeHtml(terms)}">《充值协议》</a></small>
  </form></article>`;
}

function act(request: Request, stationId: number | undefined, address: URL) {
  // An open page goes on polling after its session has ended, so each POST needs this test and not
  // just the first rendering.
  if (!stationId) throw new Refusal('登录已失效，请返回后重新打开');
  if (request.choice('action', 'look', 'order') === 'look') return look(request.platform, stationId);
  const order = openOrder(request.platform, {
    stationId,
    kind: 'topUp',
    payType: request.choice('payType', '1', '2'),
    title: '可消费账户充值',
    amount: Number(request.choice('yuan', ...offeredYuan)) * 100,
  });
  return { open: checkoutAddress(address.origin, order, address.href) };
}

export const answerTopUp: Route = (platform, address, message, response) => {
  const stationId = signedStation(platform, address);
  if (message.method === 'POST')
    return answerForm(platform, address, message, response, request => act(request, stationId, address));
  // Without a signed station the page gets no script either, so it doesn't poll.
  const parts = stationId ? { body: body(platform, stationId, address), script } : { body: unsigned };
  sendPage(response, formPage(address, { title: '短信充值', style: reportStyle + choiceStyle, ...parts }));
};
