/*
 * Serves one address in two ways: a GET shows a form for a mobile number, and a POST from the
 * form's script puts that customer into the station's queue. The answer holds either a number with
 * a parcel count and perhaps a fee, or an error text, and the script shows whichever came. Count
 * and fee come from the parcel ids that askForParcels returns with the place.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { readText, sendJson, sendPage } from '@/station/plumbing/http';
import { ownParcels } from '@/station/topics/parcels/parcels';
import { askForParcels } from './pickTasks';
import { storageFee } from './storageFee';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { escapeHtml, layout } from '@/station/plumbing/layout';

const style = `
article{text-align:center}
form{display:grid;gap:10px;margin-top:20px}
input,button{font:inherit;height:49px;border:0;border-radius:4px;padding:0 15px;min-width:0}
input{background:#f2f2f2;font-size:22px;text-align:center;font-variant-numeric:tabular-nums}
button{background:var(--theme);color:#fff;font-size:16px;font-weight:700}
output{min-height:66px;color:#666}
output b{display:block;color:#333;font-size:40px;line-height:50px}`;

/**
 * An undefined fee is dropped from the JSON, and then no charge is shown; a fee of 2210 reads
 * 22.10元. The reply goes in through textContent and replaceChildren, which insert strings as text
 * and not as markup.
 */
const script = `<script>
const [form] = document.forms;
form.onsubmit = async event => {
  event.preventDefault();
  const reply = await fetch(location.href, { method: 'POST', body: JSON.stringify(Object.fromEntries(new FormData(form))) });
  const { code, count, fee, error } = await reply.json();
  const number = Object.assign(document.createElement('b'), { textContent: code ? code + '号' : '' });
  const charge = fee === undefined ? '' : '暂存费' + (fee / 100).toFixed(2) + '元，';
  form.querySelector('output').replaceChildren(...(code ? [number, '共' + count + '个包裹，' + charge + '请等候叫号'] : [error]));
};
</script>`;

/** What customers see who scan the station's code: here they queue for their parcels. */
export async function answerCustomer(
  platform: Platform,
  { searchParams }: URL,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const station = platform.db.get<{ id: number; stationName: string }>(
    'SELECT id, stationName FROM station WHERE id = ?',
    Number(searchParams.get('id')),
  );
  // This comes before the POST branch, so nobody can queue at a station that doesn't exist.
  if (!station) return sendPage(response, '找不到此驿站', 404);
  if (request.method === 'POST') return sendJson(response, queue(platform, station.id, await readText(request)));
  const name = escapeHtml(station.stationName);
  const form = `<form><input name="mobile" inputmode="numeric" maxlength="11" required placeholder="收件人手机号" aria-label="收件人手机号"><button>马上取件</button><output></output></form>`;
  sendPage(
    response,
    layout(
      station.stationName,
      `<main><article><h1>${name}</h1><p class="faint">到店后在此排队，轮到您时驿站会叫号</p>${form}</article></main>${script}`,
      { extraStyle: style },
    ),
  );
}

function queue(platform: Platform, stationId: number, text: string) {
  try {
    // Object() turns a body of null into an empty object, which can be destructured; null itself
    // would throw.
    const { mobile } = Object(JSON.parse(text)) as { mobile?: unknown };
    const { code, parcelIds } = askForParcels(platform, stationId, String(mobile).trim());
    // The ids come joined as text: "12,15" becomes [12, 15].
    const parcels = ownParcels(platform.db, stationId, parcelIds.split(',').map(Number));
    return { code, count: parcels.length, fee: storageFee(platform.db, stationId, parcels) };
  } catch (failure) {
    // A Refusal carries a text meant for the customer. Other failures, unreadable JSON among them,
    // give only the general request to try again later.
    return { error: failure instanceof Refusal ? failure.message : '请稍后再试' };
  }
}
