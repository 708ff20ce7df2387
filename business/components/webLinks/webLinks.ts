import { handToWeChat } from '@/app/device/weChat';
import { serverTarget, type Target } from '@/app/navigation/targets';

/** "key=value" pieces as a record. Nothing is decoded; what follows a second "=" is dropped. */
const readPairs = (pieces: string[]): Record<string, string | undefined> =>
  Object.fromEntries(pieces.map(piece => piece.split('=')).map(([key, value]) => [key, value]));

export const isPageLink = (link: string) => link.startsWith('rnpage:');

/** "rnpage:SettingPage&tab=2" names a page of the app and its params. */
export function readPageLink(link: string) {
  const [page = '', ...pairs] = link.replace('rnpage:', '').split('&');
  return serverTarget(page, readPairs(pairs));
}

export interface SharedPage {
  address: string;
  title?: string;
  desc?: string;
}

/** The page's address, then pairs that describe it. */
export function readSharedPage(text: string): SharedPage {
  const [address = '', ...pairs] = text.split('&');
  const { title, desc } = readPairs(pairs);
  return { address, title, desc };
}

/** Opens a mini program of WeChat. */
export const openMiniProgram = (appId: string, url: string) => handToWeChat({ platform: 'MiniProgram', appId, url });

const textAfter = (text: string, mark: string) =>
  text.includes(mark) ? text.slice(text.indexOf(mark) + mark.length) : '';

function decode(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return '';
  }
}

interface LinkActions {
  open: (page: Target) => void;
  close: () => void;
  share: (text: string) => void;
}

/** How a web page calls the app: by loading addresses that only the app understands. True for an ordinary address, which loads. */
export function mayLoad(url: string, { open, close, share }: LinkActions) {
  if (url.startsWith('tel:')) return false;
  if (url.startsWith('share:')) {
    const text = decode(url.slice('share:'.length));
    if (text) share(text);
    return false;
  }
  if (isPageLink(url)) {
    open(readPageLink(url));
    return false;
  }
  if (url.startsWith('wxminiprogram:')) {
    const [appId = ''] = textAfter(url, 'ghid=').split('&');
    void openMiniProgram(appId, textAfter(url, 'path='));
    return false;
  }
  if (url.startsWith('weixin://dl/business/') || url.startsWith('http://gobacktolistvc')) {
    close();
    return false;
  }
  return true;
}
