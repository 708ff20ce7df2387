/*
 * Builds the practice station's console, an HTML page with a tab for each topic that has cards.
 * `consolePage` writes the frame and leaves row boxes and choice lists empty; `consoleView` gives
 * their content as data. The two are matched by position alone, so both start from `tabsOf` and
 * must go through cards, forms and fields in the same order.
 */
import { escapeHtml, layout } from '../layout';
import type { Platform } from '../platform';
import type { Card, Field, Form } from './parts';
import { script } from './script';

/**
 * Cut after a card's source has answered: of 200 rows the first 100 are shown, so a source should
 * put the most important first.
 */
const mostRows = 100;

const extraStyle = `
main{max-width:1100px}
header{padding:10px 10px 0}
nav{display:flex;flex-wrap:wrap;gap:5px;margin-bottom:10px;padding:10px;border-radius:10px;background:#fff}
nav a{padding:8px 15px;border-radius:4px;color:#333;text-decoration:none}
nav a:hover{background:#f2f2f2}
nav a[aria-current]{background:var(--theme);color:#fff;font-weight:700}
.cards{display:grid;grid-template-columns:repeat(auto-fill,minmax(min(330px,100%),1fr));gap:10px;align-items:start}
article{margin:0;padding:15px}
article h2{margin:0 0 10px}
.rows{max-height:60vh;overflow:auto;margin:0 -15px -15px}
.row{border-top:1px solid #e6e6e6;padding:10px 15px;overflow-wrap:anywhere}
.row b{font-size:20px;line-height:24px;font-variant-numeric:tabular-nums}
.row a{display:block;color:#0062CC;text-decoration:none}
.line{display:flex;justify-content:space-between;gap:10px}
button,select,input{font:inherit;height:42px;border-radius:4px;border:0;background:#f2f2f2;color:#333;padding:0 15px}
button{font-weight:700;cursor:pointer}
form{display:flex;flex-wrap:wrap;gap:5px 10px;align-items:end}
form>*{flex:1 1 130px;min-width:0}
form button{margin-top:5px;background:var(--theme);color:#fff}
label.wide{flex-basis:100%}
label>*{display:block;width:100%}
.empty{padding:30px 15px;text-align:center;color:#666;border-top:1px solid #e6e6e6}
printed-labels{display:flex;gap:10px;overflow:auto;margin-top:5px;padding-bottom:5px}
.label{flex:0 0 auto;width:min(100%,300px);border:1px solid #d9d9d9;border-radius:4px}
output{display:block;min-height:21px;color:#0A7A1A;font-size:13px;flex-basis:100%}
.failed{color:#C81E1E;font-size:13px}
.buttons{display:flex;flex-wrap:wrap;justify-content:flex-end;gap:10px;margin-top:5px}`;

/** The topics that have cards, and the cards of the chosen one. */
function tabsOf({ registry }: Platform, wanted: string | null) {
  const tabs = Object.entries(registry.topics).flatMap(([name, { console: part }]) =>
    part?.cards?.length ? { name, title: part.title, cards: part.cards } : [],
  );
  // A missing or unknown tab falls back to the first. This relies on at least one topic having
  // cards.
  return { tabs, chosen: tabs.find(({ name }) => name === wanted) ?? tabs[0]! };
}

function fieldHtml({ name, label, value = '', isOptional, options }: Field) {
  // The type of the default value decides the box: a number gives a narrow number input, anything
  // else a wide text input. A field without a default counts as text.
  const isNumber = typeof value === 'number';
  const kind = `${isNumber ? ' type="number"' : ''}${isOptional ? '' : ' required'}`;
  // The list starts without options, as `consoleView` delivers them. The `required` mark goes to
  // inputs only.
  const control = options
    ? `<select name="${name}"></select>`
    : `<input name="${name}" value="${escapeHtml(String(value))}"${kind}>`;
  return `<label${isNumber ? '' : ' class="wide"'}><small>${escapeHtml(label)}${isOptional ? '（可不填）' : ''}</small>${control}</label>`;
}

const formHtml = ({ action, button, fields = [] }: Form) =>
  `<form data-action="${action}">${fields.map(fieldHtml).join('')}<button>${escapeHtml(button)}</button><output></output></form>`;

/**
 * The row box is written only for a card with `rows`, because `consoleView` sends no entry for the
 * others.
 */
const cardHtml = ({ title, note, forms = [], rows }: Card) =>
  `<article><h2>${escapeHtml(title)}</h2>${note ? `<p class="faint">${escapeHtml(note)}</p>` : ''}${forms.map(formHtml).join('')}${rows ? '<div class="rows"></div>' : ''}</article>`;

export function consolePage(platform: Platform, tab: string | null) {
  const { tabs, chosen } = tabsOf(platform, tab);
  const links = tabs.map(
    ({ name, title }) => `<a href="?tab=${name}"${name === chosen.name ? ' aria-current="page"' : ''}>${title}</a>`,
  );
  const body = `<main>
<header><h1>练习驿站控制台</h1><p class="faint">这里是驿站以外的世界：客户收到的短信、打印机打出的标签，都在这里查看。</p></header>
<nav>${links.join('')}</nav><div class="cards">${chosen.cards.map(cardHtml).join('')}</div>
</main><script>${script}</script><script type="module" src="/labels.js" async></script>`;
  return layout('练习驿站控制台', body, { extraStyle });
}

/** What changes on a tab: the content of its row boxes and of its choice lists, in the page's order. */
export function consoleView(platform: Platform, tab: string | null) {
  const { cards } = tabsOf(platform, tab).chosen;
  const fields = cards.flatMap(({ forms = [] }) => forms).flatMap(form => form.fields ?? []);
  // The extra brackets keep a card's rows together, since `flatMap` removes one level. With three
  // cards, the second without rows, two lists result and belong to the page's two boxes. An empty
  // source still gives an empty list, so the later ones don't shift.
  return {
    rows: cards.flatMap(({ rows }) => (rows ? [rows(platform).slice(0, mostRows)] : [])),
    options: fields.flatMap(({ options }) => (options ? [options(platform)] : [])),
  };
}
