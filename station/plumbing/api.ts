/*
 * Turns a phone's HTTP request into one operation, and its result into the reply's envelope.
 * `answerOperation` reads the body and gives `platform.faults` two ways to answer: the real `run`
 * or a busy refusal. Within one database transaction `run` takes an open operation, which needs no
 * login, or proves the login and takes one of the others. Failures become envelopes too, and
 * payloads are encrypted except on the paths in `plainPayloads`.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { encryptByDES } from '@/app/request/cipher';
import { signRequest } from '@/app/request/signature';
import { findSession } from '@/station/topics/accounts/logins';
import { Call, Request, textOf } from './call';
import { readText } from './http';
import type { Platform } from './platform';
import { Refusal } from './refusal';
import { Reply } from './reply';
import { sameText } from './secrets';

const plainPayloads = [
  'NotePrintApi/noteprint.do',
  'OrderInfoPrintApi/orderinfoprint.do',
  'ShelfNumberPrintApi/shelfnumberprint.do',
];
const stationFields = ['stationId', 'userId', 'templateCreateUser', 'relationId'];

export async function answerOperation(
  platform: Platform,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const bodyText = await readText(request);
  const body = parseBody(bodyText);
  const names = [path, textOf(body?.actionName)];
  await platform.faults.answer(
    names,
    response,
    () => run(platform, path, request, bodyText, body),
    () => refusalEnvelope(new Refusal('系统繁忙，请稍后再试'), path),
  );
}

function run(
  platform: Platform,
  path: string,
  request: IncomingMessage,
  bodyText: string,
  body?: Record<string, unknown>,
) {
  try {
    if (!body) throw new Refusal('请求格式不正确', '400');
    const read = new Request(platform, `http://${request.headers.host}`, body);
    // The catch stands outside the transaction, so a failure leaves the callback as an exception.
    // Caught inside, it would look to the transaction like a success.
    const result = platform.db.transaction(() => {
      const open = platform.registry.openOperations.get(path);
      if (open) return open(read);
      // The login is proved before the path is looked up, so an unknown path without a valid login
      // gets 401, not 404.
      const call = signedCall(read, request, bodyText);
      const operation = platform.registry.operations.get(path);
      if (!operation) throw new Refusal('练习驿站暂不支持此功能', '404');
      return operation(call);
    });
    const { payload, beside } = result instanceof Reply ? result : new Reply(result, {});
    // `beside` comes after the code and message and can replace them.
    return { e: '200', m: '操作成功', ...beside, ...payloadField(payload, path) };
  } catch (failure) {
    if (failure instanceof Refusal) return refusalEnvelope(failure, path);
    console.error(path, failure);
    return refusalEnvelope(new Refusal('系统出错，请稍后再试'), path);
  }
}

/**
 * An empty body counts as an empty record. Broken JSON, a list or a bare value gives undefined,
 * which `run` refuses with 400.
 */
export function parseBody(text: string) {
  try {
    const body: unknown = JSON.parse(text || '{}');
    return typeof body === 'object' && body && !Array.isArray(body) ? (body as Record<string, unknown>) : undefined;
  } catch {
    return undefined;
  }
}

/** Account, token and signature must belong together, and no other station may be named. */
function signedCall(read: Request, { headers }: IncomingMessage, bodyText: string) {
  const { platform } = read;
  // Node reads header bytes as Latin-1; the app sends UTF-8.
  const header = (name: string) => Buffer.from(String(headers[name.toLowerCase()] ?? ''), 'latin1').toString('utf8');
  const login = findSession(platform, header('token'));
  // The signature covers the body's text as received. Writing the parsed body out again could
  // change spacing and break the match.
  const isSigned =
    login &&
    header('accountNumber') === String(login.stationId) &&
    header('loginAccount') === login.account &&
    sameText(header('sign'), signRequest(platform.seal.open(login.sealedDigest), header('appTimeStamp'), bodyText));
  if (!isSigned) throw new Refusal('登录已失效，请重新登录', '401');
  const call = new Call(read, login, header('token'), header('appVersion'));
  if (stationFields.some(name => call.has(name) && call.text(name) !== String(login.stationId))) {
    throw new Refusal('无权访问其他驿站的数据', '403');
  }
  return call;
}

function refusalEnvelope({ message, code, payload }: Refusal, path: string) {
  return { e: code, m: message, msg: message, message, ...payloadField(payload, path) };
}

function payloadField(payload: unknown, path: string) {
  // Null differs from undefined: it is sent as a payload.
  if (payload === undefined) return {};
  return { d: plainPayloads.includes(path) ? payload : encryptByDES(JSON.stringify(payload)) };
}
