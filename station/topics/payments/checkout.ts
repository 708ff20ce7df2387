import { yuanText } from '@/station/plumbing/yuan';
import { formPage } from '@/station/plumbing/formPage';
import { readText, sendPage } from '@/station/plumbing/http';
import { escapeHtml } from '@/station/plumbing/layout';
import type { Route } from '@/station/plumbing/topic';
import { endOrder, orderStates, providers, type PayOrder } from './orders';

/** Alipay's checkout replaces the seller's page and leads `back` to it. WeChat's gets a page of its own in the app. */
export function checkoutAddress(origin: string, { payType, secret }: PayOrder, back = '') {
  const query = new URLSearchParams({ prepay_id: secret, ...(payType === '1' && back && { back }) });
  return `${origin}${providers[payType].path}?${query}`;
}

/** As Alipay hands its checkout to a seller: a form that sends itself. */
export const checkoutForm = (origin: string, { payType, secret }: PayOrder) =>
  `<form action="${escapeHtml(origin + providers[payType].path)}"><input type="hidden" name="prepay_id" value="${secret}"></form>
<script>document.forms[0].submit()</script>`;

/** For a seller's form. */
export const providerChoice = `<div class="choices">${Object.entries(providers)
  .map(
    ([payType, { name }], index) =>
      `<label><input type="radio" name="payType" value="${payType}" ${index ? '' : 'checked'}>${name}</label>`,
  )
  .join('')}</div>`;

export const choiceStyle = `
.choices{display:flex;flex-wrap:wrap;gap:10px}
.choices label{flex:1 0 28%;position:relative;line-height:46px;text-align:center;border:1.5px solid #dcdcdc;border-radius:4px;font-size:16px}
.choices input{position:absolute;inset:0;width:100%;height:100%;margin:0;opacity:0}
.choices label:has(:checked){border-color:var(--theme);color:var(--theme);font-weight:700}`;

/** Only to this station's own pages. */
function backLink({ searchParams, origin }: URL) {
  const back = searchParams.get('back') ?? '';
  return back.startsWith(`${origin}/`) ? `<a class="button" href="${escapeHtml(back)}">返回商户</a>` : '';
}

/** Plays both providers. A plain form, since the page may stand in a sandbox without an origin. */
export const answerCheckout: Route = async (platform, address, request, response) => {
  const choice = request.method === 'POST' && new URLSearchParams(await readText(request)).get('state');
  const find = () =>
    platform.db.get<PayOrder>('SELECT * FROM payOrder WHERE secret = ?', address.searchParams.get('prepay_id'));
  const found = find();
  if (!found) return sendPage(response, '找不到此订单', 404);
  if (found.state === 'open' && (choice === 'paid' || choice === 'cancelled'))
    platform.db.transaction(() => endOrder(platform, found.id, choice));

  const { title, amount, state, payType } = find()!;
  const { name, colour } = providers[payType];
  const controls =
    state === 'open'
      ? '<button class="filled" name="state" value="paid">确认支付</button><button name="state" value="cancelled">取消支付</button>'
      : `<p class="note centre ${state === 'paid' ? 'done' : ''}">${orderStates[state]}</p>${backLink(address)}`;
  const body = `<article><p class="centre">${escapeHtml(title)}</p><p class="amount">￥${yuanText(amount)}</p>
    <form method="post">${controls}</form></article><p class="faint centre">练习用的收银台，不会真实扣款</p>`;
  sendPage(response, formPage(address, { title: `${name}收银台`, body, style: `:root{--theme:${colour}}` }));
};
