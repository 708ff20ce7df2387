/*
 * Answers with a script that sets globalThis.buildSettings in the browser, so the app sends its
 * requests back to the host that served it. Settings already present in the station's own process
 * are laid over these defaults.
 */
import type { ServerResponse } from 'node:http';
import { toMerged } from 'es-toolkit/object';
import type { HostTable } from '@/settings';
import { shopAddresses } from '@/settings/shopAddresses';

/** The app's build settings for a browser: every host is the address under which it asked for this script. */
export function settingsScript(host: string, response: ServerResponse) {
  const hosts: HostTable = { api: host, kdg: host, gp: host, h5: host, newH5: host, pdqj: `http://${host}`, ws: host };
  const ownSettings = {
    hosts: { release: hosts, test: hosts },
    wechatH5: `http://${host}/share/`,
    ...shopAddresses(`http://${host}`),
    echoService: `http://${host}/ip`,
    webEdition: `http://${host}/`,
    parcelDetailLinkPrefix: `http://${host}/parceldetail`,
    weChatPayCheckUrl: `http://${host}/cgi-bin/mmpayweb-bin/checkmweb`,
    payReferer: `http://${host}`,
    pinduoduo: { waybillSite: `http://${host}/waybillSite/`, merchantLogin: `http://${host}/merchant/login` },
    stickerPaperShop: `http://${host}/paperShop/`,
    mapWebService: { host: `http://${host}` },
  };
  // A deep merge in which the second argument wins: a preset hosts.release.api replaces that one
  // host and leaves h5 and the others as they are.
  const settings = toMerged(ownSettings, globalThis.buildSettings ?? {});
  // The text depends on the host asked for, so a stored copy could point to an old port.
  response.writeHead(200, { 'content-type': 'text/javascript; charset=utf-8', 'cache-control': 'no-store' });
  response.end(`globalThis.buildSettings = ${JSON.stringify(settings)};\n`);
}
