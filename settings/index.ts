import { mergeWith } from 'es-toolkit/object';
import { placeholderCaptcha } from './placeholderCaptcha';
import { shopAddresses } from './shopAddresses';

/**
 * What is fixed for a build. The defaults belong to the practice station; a build for a real platform lays its own
 * values in front of the script as `globalThis.buildSettings` (see the table in the README).
 */
export type AppType = 'tvkf' | 'mrvs' | 'sendQuorvel';
export type HostType = 'release' | 'test';
export type HostKey = 'api' | 'kdg' | 'gp' | 'h5' | 'newH5' | 'pdqj' | 'ws';

/** Host names with their port. A scheme in front ("https://…") replaces the key's usual one. */
export type HostTable = Record<HostKey, string>;

export interface Settings extends ReturnType<typeof shopAddresses> {
  appType: AppType;
  hostType: HostType;
  hosts: Record<HostType, HostTable>;
  /** Version name shown where no phone package tells one. */
  version: string;
  /** How the addresses begin on which a station authorises its Pinduoduo waybills. */
  pinduoduo: { waybillSite: string; merchantLogin: string };
  /** An outside shop that sells the paper for stickers. */
  stickerPaperShop: string;
  /** Base address of the share pages, ending in "/". */
  wechatH5: string;
  /** The two outside services that recognise an express company, ending in "/". */
  aichaService: string;
  kuaidiService: string;
  /** How a scanned code begins that signs another device in: scheme, host and "/". */
  authLoginCodePrefix: string;
  /** Nine digits that name this app when a scanned code signs another device in. */
  scanAppId: string;
  /** Shared with the server: enciphers replies and the client proof. */
  transportKey: string;
  /** What a captcha's place shows until the first one arrives: a JPEG in Base64. */
  placeholderCaptcha: { validateCodeImage: string; validateCodeImageId: string };
  /** Names of the payout channels, enciphered with the transport key in its passphrase form. */
  payoutChannels: { typeOne: string; typeTwo: string };
  /** The app's ids at Tencent's open platform. */
  tencentAppIds: { android: string; ios: string };
  /** Answers a plain GET with the caller's public address. */
  echoService: string;
  /** Five more test servers that a tester can choose beside the one of the test host table. */
  otherTestApiHosts: string[];
  /** A script package may replace the app's own script only when it's signed with the key that belongs to this one. */
  scriptPublicKey: string;
  adAppId: string;
  splashSlotId: string;
  fullScreenSlotId: string;
  rewardSlotId: string;
  /** Further hosts whose pages may learn who the user is when an advert or a pop-up leads there. */
  signedHosts: string[];
  /** Where the app runs in a computer's browser. */
  webEdition: string;
  customerServicePhone: string;
  /** The same number as it is written, with dashes. */
  customerServicePhoneText: string;
  /** Stands for the station's phone in the previews of notice templates. */
  sampleMobile: string;
  /** How the links begin with which the server's web pages ask for a parcel's detail page. */
  parcelDetailLinkPrefix: string;
  /** Shared with the page of a brand's docking agreement: what its address is signed with, and the app's account there. */
  dockingSignKey: string;
  dockingAccountName: string;
  /** The outside service that names addresses and places. Its host is reached over TLS unless it carries a scheme. */
  mapWebService: { host: string; key: string };
  /** Scheme and host of the addresses by which the registration pages ask for a photo or a position. */
  pageHookOrigin: string;
  /** The same for their way back to the login page. */
  loginHookOrigin: string;
  /** How the address of WeChat Pay's web checkout begins. */
  weChatPayCheckUrl: string;
  /** The platform's web origin, which a checkout wants as its `Referer`. */
  payReferer: string;
  /** Hosts that don't exist: by loading them the statistics pages ask for pages of the app. */
  statisticsLinks: { smsRecord: string; management: string; otherManagement: string; sendStatistics: string };
}

const practiceStation = '127.0.0.1:8080';
const practiceHosts: HostTable = {
  api: practiceStation,
  kdg: practiceStation,
  gp: practiceStation,
  h5: practiceStation,
  newH5: practiceStation,
  pdqj: `http://${practiceStation}`,
  ws: practiceStation,
};

const defaults: Settings = {
  appType: 'tvkf',
  hostType: 'release',
  hosts: { release: { ...practiceHosts }, test: { ...practiceHosts } },
  version: '6.8.12',
  pinduoduo: {
    waybillSite: `http://${practiceStation}/waybillSite/`,
    merchantLogin: `http://${practiceStation}/merchant/login`,
  },
  stickerPaperShop: `http://${practiceStation}/paperShop/`,
  wechatH5: `http://${practiceStation}/share/`,
  aichaService: 'https://127.0.0.1/',
  kuaidiService: 'https://127.0.0.1/',
  authLoginCodePrefix: 'https://device-login.invalid/',
  scanAppId: '100200300',
  transportKey: 'sta20268',
  placeholderCaptcha,
  payoutChannels: {
    typeOne: 'U2FsdGVkX18JyHNrhea5aHqgFPlFXVtrSvgWuGz+3+8=', // 支付宝
    typeTwo: 'U2FsdGVkX19f/T+neJERReci4xlNKIV5YpZ+pWdToDE=', // 微信
  },
  tencentAppIds: { android: '', ios: '' },
  echoService: `http://${practiceStation}/ip`,
  otherTestApiHosts: [8081, 8082, 8083, 8084, 8085].map(port => `127.0.0.1:${port}`),
  scriptPublicKey: 'practice-station',
  adAppId: '',
  splashSlotId: '',
  fullScreenSlotId: '',
  rewardSlotId: '',
  ...shopAddresses(`http://${practiceStation}`),
  signedHosts: [],
  webEdition: `http://${practiceStation}/`,
  customerServicePhone: '4008000000',
  customerServicePhoneText: '400-800-0000',
  sampleMobile: '13800000000',
  parcelDetailLinkPrefix: `http://${practiceStation}/parceldetail`,
  dockingSignKey: 'Practice2026Dock',
  dockingAccountName: 'practice1',
  mapWebService: { host: `http://${practiceStation}`, key: 'PRACT-ICE00-STATI-ON000-MAP00-KEY00' },
  pageHookOrigin: 'https://page-hook.invalid',
  loginHookOrigin: 'https://login-hook.invalid',
  weChatPayCheckUrl: `http://${practiceStation}/cgi-bin/mmpayweb-bin/checkmweb`,
  payReferer: `http://${practiceStation}`,
  statisticsLinks: {
    smsRecord: 'sms-record.invalid',
    management: 'management.invalid',
    otherManagement: 'other-management.invalid',
    sendStatistics: 'send-statistics.invalid',
  },
};

declare global {
  var buildSettings: object | undefined;
}

/** A build's list replaces ours whole; on the command line it is one text with commas. */
function wholeList(ours: unknown, given: unknown) {
  if (!Array.isArray(ours)) return undefined;
  return typeof given === 'string' ? given.split(',').filter(Boolean) : given;
}

export const settings: Settings = mergeWith(defaults, globalThis.buildSettings ?? {}, wholeList);
