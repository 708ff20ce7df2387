/*
 * Builds pages whose forms are sent by script as JSON, and answers what they send. A submitted
 * form becomes an object of its fields plus `action`, posted to the page's own address, where
 * answerForm hands it to the caller's work. The reply either carries an `error`, shown in the
 * page's `output`, or is an object that may lead to another page. Submits made while one is under
 * way are ignored.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { parseBody } from './api';
import { Request } from './call';
import { readText, sendJson } from './http';
import { editionOf, escapeHtml, layout } from './layout';
import type { Platform } from './platform';
import { Refusal } from './refusal';

/**
 * `[hidden]` needs !important because the display:grid rules for forms and buttons would otherwise
 * show hidden elements. An empty `output` takes no room, so the page can always contain one.
 */
const formStyle = `
[hidden]{display:none!important}
form{display:grid;gap:10px}
input,select,button,.button{font:inherit;font-size:16px;height:46px;min-width:0;border:0;border-radius:4px;padding:0 12px;color:#333;background:#f2f2f2;outline-color:var(--theme)}
button,.button{display:grid;place-items:center;text-decoration:none;white-space:nowrap;cursor:pointer}
.filled{background:var(--theme);color:#fff;font-weight:700}
.line{display:flex;gap:10px}.line>input,.line>select{flex:1;width:0}
a{color:#0062CC;text-decoration:none}
.centre{text-align:center}
.note,output{display:block;margin:0;padding:10px;border-radius:4px;font-size:14px;color:#8A5200;background:#FFF4DC}
output{color:#C81E1E;background:#FDECEC}output:empty{display:none}
.done{color:#0A7A1A;background:#E8F7E9}
.amount{font-size:32px;line-height:44px;font-weight:700;text-align:center}`;

/** `post` shows a refusal in the page's `output`, and follows a reply's `open` (a further page) or `next` (in place of this one). */
const formScript = `
const $ = selector => document.querySelector(selector);
const send = fields => fetch(location.href, { method: 'POST', body: JSON.stringify(fields) }).then(reply => reply.json());
async function post(fields) {
  const reply = await send(fields).catch(() => ({ error: '无法连接网络，请稍后再试' }));
  $('output').textContent = reply.error ?? '';
  if (reply.open) location.href = reply.open;
  if (reply.next) location.replace(reply.next);
  return reply.error ? undefined : reply;
}
const fieldsOf = form => Object.fromEntries(new FormData(form));
let isSending = false;
for (const form of document.querySelectorAll('form[data-action]')) form.onsubmit = async event => {
  event.preventDefault();
  if (isSending) return;
  isSending = true;
  await post({ ...fieldsOf(form), action: form.dataset.action });
  isSending = false;
};`;

/**
 * What a page adds to the common frame.
 */
export interface FormParts {
  /**
   * Plain text, escaped by the layout.
   */
  title: string;
  /**
   * Markup, inserted as it is, so the caller escapes any text in it. It needs an `output` element,
   * since `post` writes into it after every reply.
   */
  body: string;
  /**
   * Follows the common style, so it wins where rules are equally specific.
   */
  style?: string;
  /**
   * Runs in the same script element after the common script, so it can call `$`, `post` and
   * `fieldsOf` but can't declare those names again.
   */
  script?: string;
}

/** A web page whose forms are posted to its own address, as JSON with their `data-action`. */
export const formPage = (address: URL, { title, body, style = '', script = '' }: FormParts) =>
  layout(title, `<main>${body}</main><script>${formScript}${script}</script>`, {
    colour: editionOf(address).colour,
    extraStyle: formStyle + style,
  });

/**
 * Only the value is escaped: a value of "a" with its quotes becomes &quot;a&quot;. Name, label and
 * attributes are markup the caller writes.
 */
export const input = (name: string, label: string, attributes = '', value = '') =>
  `<input name="${name}" placeholder="${label}" aria-label="${label}" value="${escapeHtml(value)}" ${attributes}>`;

/** Answers what such a page posts, in one transaction. */
export async function answerForm(
  platform: Platform,
  address: URL,
  message: IncomingMessage,
  response: ServerResponse,
  work: (request: Request) => object,
) {
  try {
    // Reading is asynchronous and so comes before the transaction. A body that parses to nothing
    // counts as no fields.
    const request = new Request(platform, address.origin, parseBody(await readText(message)) ?? {});
    // The transaction is an argument, so it has been committed before the first byte of the answer
    // is written.
    sendJson(
      response,
      platform.db.transaction(() => work(request)),
    );
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    // Sent with status 200; the page's script looks at `error`, not at the status. The work has
    // been rolled back by then.
    sendJson(response, { error: failure.message });
  }
}
