/*
 * Turns a title, a show function and an optional submit function into a route that serves a whole
 * page on GET and a JSON answer on POST. The script in the page posts the form fields as JSON and
 * puts the returned html into main, or shows the returned error beside the unchanged content. On
 * the server, attempt makes refusals into such errors, and a submit runs inside a database
 * transaction. The small helpers at the end build the labelled fields that the pages share.
 */
import { Request } from '@/station/plumbing/call';
import { readText, sendJson, sendPage } from '@/station/plumbing/http';
import { editionOf, escapeHtml, layout } from '@/station/plumbing/layout';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { reportStyle } from '@/station/plumbing/reports';
import type { Route } from '@/station/plumbing/topic';

/**
 * The refusal line is fixed to the bottom of the screen and hides itself while it has no text, so
 * the script only has to set or clear its text.
 */
const style = `${reportStyle}
label{display:grid;grid-template-columns:6em 1fr;align-items:center;gap:10px;margin-top:10px}
input,select,textarea,button,.button{font:inherit;color:inherit;min-height:42px;min-width:0;border:0;border-radius:4px;padding:9px 10px;background:#f2f2f2}
button,.button{padding:9px 15px;white-space:nowrap;cursor:pointer}
.main{display:block;width:100%;margin-top:15px;background:var(--theme);color:#fff;font-size:16px;font-weight:700;text-align:center;text-decoration:none}
.line{display:flex;align-items:center;justify-content:space-between;gap:10px;margin-top:10px}
.line:first-child{margin-top:0}.line h1{margin:0}
.amount{font-size:40px;line-height:60px;font-weight:700;text-align:center}
a{color:#0062CC}nav{display:flex;gap:20px;padding:5px 10px 15px}
#refusal{position:fixed;left:20px;right:20px;bottom:30px;padding:10px;border-radius:4px;background:#FDECEC;color:#C81E1E}
#refusal:empty{display:none}`;

/**
 * Sends any form of the page as JSON, one at a time, and shows what comes back in the page's place. What was changed in
 * the other forms stays there.
 */
const script = `<p id="refusal" role="alert"></p><script>
let isSending = false;
async function send(fields, form) {
  if (isSending) return;
  isSending = true;
  const { html, error = '' } = await fetch(location.href, { method: 'POST', body: JSON.stringify(fields) })
    .then(reply => reply.json())
    .catch(() => ({ error: '网络异常，请稍后再试' }));
  isSending = false;
  document.getElementById('refusal').textContent = error;
  if (html) {
    const isChanged = box => (box.options ? !box.selectedOptions[0].defaultSelected : box.value !== box.defaultValue);
    const changed = [...document.querySelectorAll('input, select')].filter(box => box.form !== form && isChanged(box));
    document.querySelector('main').innerHTML = html;
    for (const { form, name, value } of changed) {
      const box = document.querySelector('[aria-label="' + form.ariaLabel + '"] [name=' + name + ']');
      if (box) box.value = value;
    }
  }
  window.afterShow?.();
}
addEventListener('submit', event => {
  event.preventDefault();
  send(Object.fromEntries(new FormData(event.target, event.submitter)), event.target);
});
</script>`;

/**
 * Both functions return markup that is inserted as it stands, so text from users must be escaped
 * before it gets here.
 */
interface FormPage {
  title: string;
  /** May refuse; the page then shows the reason alone. */
  show: (platform: Platform, address: URL) => string;
  /** Returns what the page shows then, unless that is the page itself anew. */
  submit?: (request: Request, address: URL) => string | void;
  /** Markup that stays while the page's content changes. */
  after?: string;
}

export const notice = (text: string) => `<article><p>${escapeHtml(text)}</p></article>`;

function attempt(work: () => string) {
  try {
    return { html: work() };
  } catch (failure) {
    // A refusal's message is meant for the user and goes into the reply.
    if (failure instanceof Refusal) return { error: failure.message };
    // JSON.parse throws this for a malformed body. Other failures are thrown on and don't reach
    // the user as text.
    if (failure instanceof SyntaxError) return { error: '请求格式不正确' };
    throw failure;
  }
}

export const formPage =
  ({ title, show, submit, after = '' }: FormPage): Route =>
  async (platform, address, request, response) => {
    if (request.method !== 'POST') {
      // A refused show has no html, so the reason takes its place as a notice in an otherwise
      // normal page.
      const { html, error = '' } = attempt(() => show(platform, address));
      const look = { colour: editionOf(address).colour, extraStyle: style };
      return sendPage(response, layout(title, `<main>${html ?? notice(error)}</main>${script}${after}`, look));
    }
    // The body is awaited before the transaction starts, so the work inside it can run without
    // waiting.
    const body = await readText(request);
    const work = () => {
      // Object turns a body of null into an empty object, so reading a field from it doesn't fail.
      const sent = new Request(platform, address.origin, Object(JSON.parse(body)) as Record<string, unknown>);
      // A submit that returns nothing leads to show, which reads the data just changed within the
      // same transaction. A page without a submit simply shows itself again.
      return submit?.(sent, address) || show(platform, address);
    };
    // The transaction sits inside attempt, so a refusal passes through it as an exception first
    // and only then becomes an error reply.
    sendJson(
      response,
      attempt(() => platform.db.transaction(work)),
    );
  };

/**
 * Label and attributes go in unescaped. A field is required unless the caller passes its own
 * attributes; an empty string makes it optional.
 */
export const input = (label: string, name: string, attributes = 'required') =>
  `<label>${label}<input name="${name}" ${attributes}></label>`;

/**
 * Option values may be text, such as the keys from Object.entries, so they are compared as
 * numbers: '2' matches a chosen 2. Titles are escaped here, values are not.
 */
export const select = (
  label: string,
  name: string,
  options: [value: string | number, title: string][],
  chosen?: number,
) =>
  `<label>${label}<select name="${name}">${options
    .map(
      ([value, title]) =>
        `<option value="${value}"${Number(value) === chosen ? ' selected' : ''}>${escapeHtml(title)}</option>`,
    )
    .join('')}</select></label>`;

export const hidden = (name: string, value: string | number) => `<input type="hidden" name="${name}" value="${value}">`;
