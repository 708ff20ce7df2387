/*
 * Probes the network in three ways: the public address from an echo service, name resolution
 * through the native module, and a request to the listed remotes. Findings aren't returned but go
 * out through the setter that the caller passes. Changes are computed from the latest state, so
 * probes that run side by side don't overwrite one another's entries. A probe logs its steps as
 * status lines and turns a failed request into a warning.
 */
import dayjs from 'dayjs';
import { safeParseJSON } from '@/app/format/json';
import { timeout } from '@/app/navigation/actions';
import { fetchAPI } from '@/app/request/transport';
import type { ApiEnvelope } from '@/app/request/types';
import { CookieUtils } from '@/native/modules';
import { settings } from '@/settings';

export interface NetworkCheck {
  /** The three probes that have finished. */
  networkChecked: boolean;
  dnsChecked: boolean;
  responseChecked: boolean;
  /** The public address as the echo service tells it. */
  networkAddr: string;
  probedDNSs: { domain: string; dns: unknown }[];
  /**
   * Holds replies only, with the milliseconds they took; a request that failed is told in warns
   * together with its time.
   */
  probedResponse: { remote: string; response?: ApiEnvelope; lapse: number }[];
  /** Oldest first. */
  warns: string[];
  /** Newest first. */
  status: string[];
}

export const untested: NetworkCheck = {
  networkChecked: false,
  dnsChecked: false,
  responseChecked: false,
  networkAddr: '',
  probedDNSs: [],
  probedResponse: [],
  warns: [''],
  status: [],
};

const echoLimit = 12000;
const domains = [''];
/** The empty address is the main API's own. */
const remotes = [''];

type Update = (change: (check: NetworkCheck) => Partial<NetworkCheck>) => void;

/** Runs the three probes side by side; a failure of one is a warning and stops no other. */
export function checkNetwork(setCheck: (change: (check: NetworkCheck) => NetworkCheck) => void) {
  // Merges a partial change into the state that is current when the setter runs, not into one
  // captured when the probe began.
  const update: Update = change => setCheck(check => ({ ...check, ...change(check) }));
  const stamp = () => `[${dayjs().format('HH:mm:ss')}]  `;
  const tell = (text: string) => update(({ status }) => ({ status: [stamp() + text, ...status] }));
  const warn = (text: string) => update(({ warns }) => ({ warns: [...warns, `${stamp()}${text}\n`] }));

  async function findAddress() {
    tell('获取当前ip开始');
    try {
      // The limit covers both the wait for the response and the reading of its body, since
      // readText awaits both.
      const networkAddr = await timeout(echoLimit)(readText(settings.echoService));
      update(() => ({ networkAddr }));
    } catch (error) {
      warn(`获取当前ip异常:${(error as Error).message}`);
    }
    tell('获取当前ip结束\n');
    update(() => ({ networkChecked: true }));
  }

  async function resolveNames() {
    if (!CookieUtils) return warn('当前版本不支持DNS解析');
    for (const domain of domains) {
      tell(`DNS检测 [${domain}] 开始`);
      // The try stands inside the loop, so a domain that fails doesn't keep the next one from
      // being looked up.
      try {
        // A reply object without a parsed field is still listed, with dns undefined.
        const { parsed: dns } = safeParseJSON<{ parsed?: unknown }>(await CookieUtils.parseDNS({ domain }));
        update(({ probedDNSs }) => ({ probedDNSs: [...probedDNSs, { domain, dns }] }));
      } catch (error) {
        warn(`DNS检测异常 [${domain}]${(error as Error).message}`);
      }
      tell(`DNS检测 [${domain}] 结束\n`);
    }
    update(() => ({ dnsChecked: true }));
  }

  async function askServers() {
    for (const remote of remotes) {
      // Remotes are asked one after another and the clock starts anew for each, so a lapse
      // measures a single request.
      const start = Date.now();
      tell(`请求[${remote}]开始`);
      try {
        // An envelope that arrives is listed whatever its code, for example e '404'; only a
        // rejection becomes a warning.
        const response = await fetchAPI({ url: remote, shouldHandleError: false });
        const lapse = Date.now() - start;
        update(({ probedResponse }) => ({ probedResponse: [...probedResponse, { remote, response, lapse }] }));
      } catch (error) {
        warn(` [${remote}]${(error as Error).message},用时:${Date.now() - start}`);
      }
      tell(`请求[${remote}]结束,用时:${Date.now() - start}\n`);
    }
    update(() => ({ responseChecked: true }));
  }

  // Each function runs up to its first await before the next one is called, so the start of the
  // address probe is the oldest status line.
  return Promise.all([findAddress(), resolveNames(), askServers()]);
}

async function readText(address: string) {
  const response = await fetch(address);
  // fetch also resolves for HTTP error statuses. Without this check the body of an error page
  // would be shown as the address.
  if (!response.ok) throw new Error(`响应码:${response.status}`);
  return response.text();
}
