import type { IncomingMessage, ServerResponse } from 'node:http';
import { resolve } from 'node:path';
import { setOpenBills } from '@/station/topics/couriers/bills';
import { readText, sendJson, sendPage } from '../http';
import { faultKinds, type FaultKind } from '../faults';
import type { Platform } from '../platform';
import { scenarioNames, type ScenarioName } from '../scenarios';
import type { Contact } from '@/station/topics/contacts/seeds';
import { takeLitParcels } from '@/station/topics/parcels/parcelSmartApi';
import { decideReview, listReviews } from '@/station/topics/shop/reviews';
import { Random } from '../random';
import { announceParcels } from '@/station/topics/parcels/seeds';
import { consolePage } from './page';
import {
  listAccounts,
  listArrivals,
  listCaptchas,
  listCouriers,
  listFeedback,
  listNotices,
  listParcels,
  listPrintBoxes,
  listPrints,
  listSms,
  listStickers,
} from './lists';

type Body = Record<string, unknown>;

const lists: Record<string, (platform: Platform, stationId: number) => unknown> = {
  accounts: listAccounts,
  sms: listSms,
  notices: listNotices,
  reviews: ({ db }) => listReviews(db),
  captchas: listCaptchas,
  prints: listPrints,
  printBoxes: listPrintBoxes,
  stickers: listStickers,
  parcels: listParcels,
  arrivals: listArrivals,
  couriers: listCouriers,
  feedback: listFeedback,
  folder: ({ folder }) => resolve(folder),
};

const actions: Record<string, (platform: Platform, body: Body) => string | undefined> = {
  reset(platform, { scenario }) {
    if (!scenarioNames.includes(scenario as ScenarioName)) return `scenario: ${scenarioNames.join(', ')}`;
    platform.reset(scenario as ScenarioName);
  },
  /** Couriers bring more parcels to a station. */
  deliver(platform, { userName = 'station1', count = 20 }) {
    const stationId = platform.db.one<number>('SELECT id FROM station WHERE userName = ?', String(userName));
    if (!stationId) return 'userName';
    const contacts = platform.db.all<Contact>(
      'SELECT recipientName, recipientMobile, sendType FROM recipient WHERE userId = ? ORDER BY random() LIMIT 200',
      stationId,
    );
    platform.db.transaction(() =>
      announceParcels(platform, stationId, Math.min(Number(count) || 0, 1000), contacts, new Random(Date.now())),
    );
  },
  /** What a courier has yet to settle with a station, and the balance in fen. */
  bills({ db }, { expId, count = 0, expMoney }) {
    const stationId = db.one<number>('SELECT stationId FROM courier WHERE expId = ?', Number(expId));
    if (!stationId) return 'expId';
    setOpenBills(db, stationId, Number(expId), Math.min(Number(count) || 0, 30));
    if (expMoney !== undefined && expMoney !== '')
      db.run('UPDATE courier SET expMoney = ? WHERE expId = ?', Number(expMoney), Number(expId));
  },
  takeLitParcels(platform) {
    platform.db.transaction(() => takeLitParcels(platform));
  },
  /** The platform answers what a station wrote last and hasn't been answered. */
  answer({ db }, { text }) {
    const feedbackId = db.one<number>("SELECT max(id) FROM feedback WHERE reply = ''");
    if (!feedbackId || typeof text !== 'string' || !text) return 'text';
    db.update('feedback', feedbackId, { reply: text });
  },
  /** The platform judges a text or a shop's new address. */
  review({ db }, { kind, id, objection = '' }) {
    const review = listReviews(db).find(open => open.kind === kind && open.id === Number(id));
    if (!review) return 'kind, id';
    decideReview(db, review, String(objection).trim());
  },
  /** The platform puts something over the home screens of all stations. */
  popup(
    { db },
    {
      type = 2,
      title = '',
      content = '',
      link = '',
      isDisplay = 1,
      buttonOne = '知道了',
      buttonTwo = link && '去看看',
    },
  ) {
    if (!content) return 'content';
    db.insert('popup', { type, title, content, link, isDisplay, buttonOne, buttonTwo });
  },
  /** Whether the platform reminds the stations to pay in. */
  rechargePop({ db }, { rechargePop }) {
    db.run('UPDATE station SET rechargePop = ?', rechargePop ? '1' : '');
  },
  fault({ faults }, { path, kind, times = 1, milliseconds = 3000 }) {
    if (typeof path !== 'string' || !faultKinds.includes(kind as FaultKind))
      return `path, kind: ${faultKinds.join(', ')}`;
    faults.plan({ path, kind: kind as FaultKind, times: Number(times), milliseconds: Number(milliseconds) });
  },
};

/** Plays the world outside the station. Pages of other origins get no answer: it shows codes and changes data. */
export async function answerConsole(
  platform: Platform,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const { origin, host } = request.headers;
  if (origin && origin !== `http://${host}`) return sendJson(response, { error: 'other origin' }, 403);
  const name = path.replace('/console/api/', '');
  if (path === '/console') return sendPage(response, consolePage);
  if (request.method === 'GET' && Object.hasOwn(lists, name)) {
    const stationId = Number(new URLSearchParams(request.url?.split('?')[1]).get('stationId')) || 0;
    return sendJson(response, lists[name]?.(platform, stationId));
  }
  if (request.method !== 'POST' || !Object.hasOwn(actions, name)) return sendJson(response, { error: 'unknown' }, 404);
  const error = actions[name]?.(platform, JSON.parse((await readText(request)) || '{}') as Body);
  sendJson(response, error ? { error } : { ok: true }, error ? 400 : 200);
}
