import { Toast } from '@/common/base/toast';
import { headerText } from '@/native/headerText';
import { isIos } from '@/native/platform';
import type { HostKey } from '@/settings';
import { parseJson } from '../format/json';
import { apiDeps } from './apiDeps';
import { decryptReply, encryptByDES } from './cipher';
import { appType, hostBase, hostURL } from './hosts';
import { setServerClock } from './serverClock';
import { signRequest } from './signature';
import { tidyReply } from './tidyReply';
import type { ApiEnvelope, ApiRequestBody, ApiRequestHeaders } from './types';

export type Params = Record<string, unknown>;

export interface TransportOptions {
  /** False: a refusal is no toast, the caller judges `e` itself. */
  shouldHandleError?: boolean;
  requestTimeout?: number;
  /** Shows the user why the request failed; a toast unless the caller knows better. */
  tell?: (message: string) => void;
}

export interface ApiRequest extends TransportOptions {
  /** A path behind the host of `env`, or a full web address. */
  url?: string;
  params?: Params;
  env?: HostKey;
}

interface PreparedRequest extends TransportOptions {
  url: string;
  configs?: RequestInit;
}

export const tellUser = (message: string) => Toast.showLongCenter(message);

const noConnection = '无法连接网络，请检查WiFi或移动网络是否可用。';
const plainPayloadPaths = [
  'NotePrintApi/noteprint.do',
  'OrderInfoPrintApi/orderinfoprint.do',
  'ShelfNumberPrintApi/shelfnumberprint.do',
];

/** Here `lat` and `lng` are what is saved, not where the phone is. */
const positionPath = 'userApi/updateUserLngLat.do';

function buildBody(params: Params, path: string): ApiRequestBody {
  const { versionCode, deviceNumber, deviceName, lat, lng, userName } = apiDeps;
  const body = {
    source: isIos() ? 'ios' : 'android',
    ...params,
    version: params.version || versionCode,
    versionCode,
    deviceNumber,
    deviceName: deviceName || '',
    lat,
    lng,
    ...(path === positionPath && { lat: String(params.lat), lng: String(params.lng) }),
    appType,
  };
  const sign = params.sign || (userName ? encryptByDES(userName) : params.sign);
  return sign === undefined ? body : { ...body, sign };
}

function buildHeaders(host: string, bodyText: string): ApiRequestHeaders {
  const { userPwd, userName, subName, token, accountNumber, versionCode } = apiDeps;
  const appTimeStamp = String(Math.floor(Date.now() / 1000));
  return {
    'Content-Type': 'application/json',
    Pragma: 'no-cache',
    'Cache-Control': 'no-cache',
    'User-Agent': 'Mozilla/5.0 (Windows NT 10.0; Win64; x64; rv:68.0) Gecko/20100101 Firefox/68.0',
    appTimeStamp,
    appVersion: (isIos() ? 'iOS' : 'android') + versionCode,
    Host: host,
    token,
    loginAccount: headerText(subName ? `${userName}-${subName}` : userName),
    accountNumber,
    sign: signRequest(userPwd, appTimeStamp, bodyText),
    resultNoSign: '1',
  };
}

export async function fetchAPI<Payload = unknown>({ url = '', params = {}, env = 'api', ...options }: ApiRequest) {
  const isFullAddress = url.startsWith('http');
  const host = isFullAddress ? (/^https?:\/\/([^/?#]+)/.exec(url)?.[1] ?? '') : hostBase(env);
  const body = JSON.stringify(buildBody(params, url));
  return fetchRequest<Payload>({
    ...options,
    url: isFullAddress ? url : hostURL(env, url),
    configs: { method: 'POST', headers: buildHeaders(host, body), body },
  });
}

/** Returns the envelope, or undefined after a refusal that was shown as a toast. */
export async function fetchRequest<Payload = unknown>({
  url,
  configs,
  shouldHandleError = true,
  requestTimeout = 15000,
  tell = tellUser,
}: PreparedRequest): Promise<ApiEnvelope<Payload> | undefined> {
  const { response, text } = await send(url, configs, requestTimeout);
  const statusText = response ? `系统繁忙，请稍后再试。(响应码:${response.status})` : '网络连接异常，请检查网络';
  let envelope: ApiEnvelope<Payload>;
  try {
    if (!response?.ok) throw new Error(noConnection);
    envelope = await decode<Payload>(JSON.parse(text) as ApiEnvelope<Payload>, url);
  } catch (failure) {
    tell((failure as Error).message);
    throw new Error(statusText, { cause: failure });
  }
  if (shouldHandleError && envelope.e !== '200') {
    tell((typeof envelope.m === 'string' && envelope.m) || statusText);
    return undefined;
  }
  return envelope;
}

/** The time limit holds until the whole reply has arrived. */
async function send(
  url: string,
  configs: RequestInit | undefined,
  limit: number,
): Promise<{ response?: Response; text: string }> {
  const control = new AbortController();
  const timer = setTimeout(() => control.abort(), limit);
  const askedAt = Date.now();
  try {
    const response = await fetch(url, { ...configs, signal: control.signal });
    if (url.startsWith(hostURL('api'))) setServerClock(response.headers, askedAt); // other hosts have their own
    return { response, text: await response.text() };
  } catch {
    return { text: '' };
  } finally {
    clearTimeout(timer);
  }
}

async function decode<Payload>(envelope: ApiEnvelope<Payload>, url: string): Promise<ApiEnvelope<Payload>> {
  if (!('d' in envelope)) return tidyReply(envelope) as ApiEnvelope<Payload>;
  const sent: unknown = envelope.d;
  const isPlain = plainPayloadPaths.some(path => url.includes(path));
  const text = typeof sent === 'string' && !isPlain ? await decryptReply(sent) : sent;
  const payload = tidyReply(parseJson(text)) as Payload;
  return { ...envelope, d: payload, data: payload };
}

/** Fields as name=value pairs joined by "&", in their order. Callers encode what a user typed. */
export const getParamsString = (params: Params) =>
  Object.entries(params)
    .map(([name, value]) => `${name}=${String(value)}`)
    .join('&');

/** A GET to an outside service, read through the same steps. */
export function getThirdApi<Reply>({
  url,
  params = {},
  ...options
}: TransportOptions & { url: string; params?: Params }) {
  const join = url.includes('?') ? '&' : '?';
  return fetchRequest({ ...options, url: url + join + getParamsString(params) }) as Promise<Reply | undefined>;
}
