/*
 * Answers the requests under /console: the page, its fresh view, a topic's lists and a topic's
 * actions. The host and origin checks come first, so a refused request reads and changes nothing.
 * What remains of the path is then looked up in the registry, among the lists for GET and among
 * the actions for POST, and a name found in neither gets 404.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { Request } from '../call';
import { readText, sendJson, sendPage } from '../http';
import type { Platform } from '../platform';
import { Refusal } from '../refusal';
import { consolePage, consoleView } from './page';

/** Any site can point its own name at this machine, and would then pass as the same origin. */
const thisMachine = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/i;

/** Plays the world outside the station. Pages of other origins get no answer: it shows codes and changes data. */
export async function answerConsole(
  platform: Platform,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const { origin, host } = request.headers;
  if (!thisMachine.test(host ?? '')) return sendJson(response, { error: 'other host' }, 403);
  // A request without an origin header passes, since browsers leave it out when a page is simply
  // opened.
  if (origin && origin !== `http://${host}`) return sendJson(response, { error: 'other origin' }, 403);
  const query = new URLSearchParams(request.url?.split('?')[1]);
  if (path === '/console') return sendPage(response, consolePage(platform, query.get('tab')));
  if (path === '/console/view') return sendJson(response, consoleView(platform, query.get('tab')));
  const name = path.replace('/console/api/', '');
  const list = request.method === 'GET' && platform.registry.consoleLists.get(name);
  // A missing or unreadable stationId gives 0, which stands for all stations.
  if (list) return sendJson(response, list(platform, Number(query.get('stationId')) || 0));
  const action = request.method === 'POST' && platform.registry.consoleActions.get(name);
  if (!action) return sendJson(response, { error: 'unknown' }, 404);
  try {
    // The body is awaited before the transaction begins, because the transaction's work runs
    // synchronously.
    const sent = new Request(platform, `http://${host}`, readFields(await readText(request)));
    platform.db.transaction(() => action(sent));
    sendJson(response, { ok: true });
  } catch (failure) {
    // A malformed body ends here too, as readFields throws a Refusal. Other failures go on to the
    // caller.
    if (!(failure instanceof Refusal)) throw failure;
    sendJson(response, { error: failure.message }, 400);
  }
}

/**
 * An empty body counts as no fields, and Object() turns a JSON null into an empty object, so
 * looking up a field finds undefined instead of throwing.
 */
function readFields(text: string) {
  try {
    return Object(JSON.parse(text || '{}')) as Record<string, unknown>;
  } catch {
    throw new Refusal('请求格式不正确');
  }
}
