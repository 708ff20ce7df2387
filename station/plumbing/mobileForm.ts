/*
 * Makes a route for a page with a single field, a mobile number, which works without any script. A
 * GET shows the form; a POST comes to the same address, runs the form's `submit` and shows the
 * page again with the outcome below the button. The caller's formAt decides from the query which
 * form there is, if any.
 */
import { readText, sendPage } from './http';
import { escapeHtml, layout } from './layout';
import type { Platform } from './platform';
import { Refusal } from './refusal';
import type { Route } from './topic';

/**
 * Title and lines are escaped when drawn, whereas the button's text is inserted as markup.
 */
interface MobileForm {
  title: string;
  lines: string[];
  button: string;
  /** Returns what the customer is told. A Refusal tells why not. */
  submit: (mobile: string) => string;
}

const extraStyle = `
article{text-align:center}
form{display:grid;gap:10px;margin-top:20px}
input,button{font:inherit;height:49px;border:0;border-radius:4px;padding:0 15px;min-width:0}
input{background:#f2f2f2;font-size:22px;text-align:center}
button{background:var(--theme);color:#fff;font-size:16px;font-weight:700}
output{padding:10px;border-radius:4px;color:#0A7A1A;background:#E8F7E9}
output.refused{color:#C81E1E;background:#FDECEC}`;

/**
 * Runs `submit` in a transaction, so a Refusal undoes its changes before its text is shown. Other
 * failures go on to the caller.
 */
function outcome({ db }: Platform, { submit }: MobileForm, mobile: string) {
  try {
    return `<output>${escapeHtml(db.transaction(() => submit(mobile)))}</output>`;
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    return `<output class="refused">${escapeHtml(failure.message)}</output>`;
  }
}

/** A page on which a customer does one thing by giving a mobile number. Without a form it isn't found. */
export const mobileFormPage =
  (formAt: (platform: Platform, query: URLSearchParams) => MobileForm | undefined): Route =>
  async (platform, { searchParams }, request, response) => {
    // The browser sends the form URL-encoded. A GET has no body, which leaves the number empty.
    const mobile = new URLSearchParams(await readText(request)).get('mobile')?.trim() ?? '';
    // Asked anew for every request and before `submit` runs, so the form is chosen by what held
    // before this number was sent.
    const form = formAt(platform, searchParams);
    if (!form) return sendPage(response, '找不到此页面', 404);
    // The number stays in the field after a POST, so that a customer who was refused can correct
    // it.
    const body = `<main><article><h1>${escapeHtml(form.title)}</h1>
      ${form.lines.map(line => `<div class="faint">${escapeHtml(line)}</div>`).join('')}
      <form method="post">
        <input name="mobile" value="${escapeHtml(mobile)}" inputmode="numeric" maxlength="11" required placeholder="手机号" aria-label="手机号">
        <button>${form.button}</button>${request.method === 'POST' ? outcome(platform, form, mobile) : ''}
      </form></article></main>`;
    sendPage(response, layout(form.title, body, { extraStyle }));
  };
