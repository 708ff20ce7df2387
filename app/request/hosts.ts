import { settings, type HostKey, type HostType } from '@/settings';
import { apiDeps } from './apiDeps';

export const { appType, hostType } = settings;

const prefixes: Record<HostKey, string> = {
  api: appType === 'sendQuorvel' ? '/sqvApp/' : '/tvbg/api/',
  kdg: '/tvkdg/api/',
  gp: '/tvgpApp/',
  h5: '',
  newH5: '',
  pdqj: '/',
  ws: '/smartStation',
};

/** Built afresh on each look-up: the test host of the main API can change while the app runs. */
export const hostMapping = () => ({
  release: settings.hosts.release,
  test: { ...settings.hosts.test, api: apiDeps.testUrl },
});

/** What a tester can choose from; the third is in use after a start. */
export const testApiHosts = [...settings.otherTestApiHosts];
testApiHosts.splice(2, 0, settings.hosts.test.api);

export function chooseTestHost(host: string) {
  apiDeps.testUrl = host;
}

const usualScheme = (key: HostKey) => {
  if (key === 'ws') return 'ws';
  return key === 'pdqj' && hostType === 'release' ? 'https' : 'http';
};

function locate(key: HostKey, type: HostType = hostType) {
  const [host = '', scheme] = hostMapping()[type][key].split('://').reverse();
  return { host, scheme: scheme ?? usualScheme(key) };
}

export const getTargetHost = (key: HostKey) => locate(key).host;

export const getTargetApi = (key: HostKey) => prefixes[key];

/** `type`: for the few addresses that are those of the release in every build. */
export function getTargetHostUrl(key: HostKey, type?: HostType) {
  const { scheme, host } = locate(key, type);
  return `${scheme}://${host}${getTargetApi(key)}`;
}

export const hostBase = (key: HostKey = 'api') => getTargetHost(key);

export const hostURL = (key: HostKey = 'api', path = '') => getTargetHostUrl(key) + path;

/** @public */
export const {
  wechatH5,
  aichaService: BASE_SERVICE_AICHA_POSTER,
  kuaidiService: BASE_SERVICE_KUAIDI_100,
  scanAppId,
} = settings;

/** Whether an address lies on a host of the host table or of `signedHosts`. */
export function isOwnHost(url: string) {
  const host = /^https?:\/\/([^/?#]+)/i.exec(url)?.[1]?.toLowerCase();
  const keys = Object.keys(hostMapping()[hostType]) as HostKey[];
  return [...keys.map(getTargetHost), ...settings.signedHosts].some(own => own.toLowerCase() === host);
}
