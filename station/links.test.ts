/*
 * Crawls the links that the station offers. It gathers menu, banner and tip links and the
 * registered pages, signs those on the station and follows each once; links found in a served page
 * join the same set, so the walk ends when no new ones turn up. Faults are collected and compared
 * at the end, so that one run names all of them.
 */
import { readFileSync } from 'node:fs';
import { settings } from '@/settings';
import { categories } from '@/station/topics/learning/articles';
import { call, station } from './demoStation';

/**
 * Takes the names from the source text: words indented by exactly two spaces and followed by a
 * colon. Another layout of that file would leave names out and make their links fail.
 */
const routeNames: string[] = readFileSync('shell/routeDescriptions.ts', 'utf8').match(/(?<=^ {2})\w+(?=:)/gm) ?? [];

/** Addresses that never load: the app or the phone acts on them. */
const appLinks = [
  ...['share:', 'weixin://dl/business/', 'http://feedback/', 'DiscoverViewController'],
  ...Object.values(settings.statisticsLinks).map(host => `https://${host}/`),
];

/** Empty until its script has fetched "/Management/report". */
const scriptedPage = '/Management/index.html';

/** Pages that are about one thing, which the address names. */
const subjects: Record<string, string> = { '/index.php?a=articleDetail': '&id=1' };

type Entry = {
  page?: string;
  functionUrl?: string;
  appid?: string;
  icon?: string;
  url?: string;
  bannerPicUrl?: string;
};

async function offeredLinks() {
  const menus = [2, 3].flatMap(position =>
    ['tvkf', 'sendQuorvel'].map(appType =>
      call<{ subList: Entry[] }[]>('configApi/queryFunctionList.do', { position, appType }).then(groups =>
        groups.flatMap(({ subList }) => subList),
      ),
    ),
  );
  const banners = [{ cateId: '-2' }, ...categories].map(({ cateId }) =>
    call<Entry[]>('commonApi/queryAd.do', { cateId }),
  );
  const tips = call<Entry[]>('pushRecordApi/getRotationPushRecordById');
  return (await Promise.all([...menus, ...banners, tips]))
    .flat()
    .flatMap(({ page, functionUrl, appid, icon, url, bannerPicUrl }) => [
      page && `rnpage:${page}`,
      appid ? '' : functionUrl, // a mini program's is a path inside WeChat
      icon,
      url,
      bannerPicUrl,
    ]);
}

const withoutCode = (html: string) => html.replace(/<(script|style|title)>[^]*?<\/\1>/g, '');

/** What is wrong with a link, and the links of the page behind it. */
async function follow(link: string): Promise<{ fault?: string; links?: string[] }> {
  if (link.startsWith('rnpage:'))
    return routeNames.includes(link.split(/[:&]/)[1]!) ? {} : { fault: 'the app has no such page' };
  // Must come before the next check, which would report most of these as leaving the station.
  if ([...appLinks, `${station.address}/parceldetail?`].some(start => link.startsWith(start))) return {};
  if (!link.startsWith(station.address)) return { fault: 'it leaves the station' };
  const response = await fetch(link);
  if (!response.ok) return { fault: `status ${response.status}` };
  if (!response.headers.get('content-type')?.includes('html')) return {};
  const html = withoutCode(await response.text());
  // Tags and white space go, and titles went before. A page that shows no text is a fault, and so
  // is the notice of an expired login, which the status check above has let through.
  const text = html.replace(/<[^>]*>|\s/g, '');
  if (!text || text.includes('登录已失效')) return { fault: `it says "${text}"` };
  const found = [...html.matchAll(/ (?:href|src)="([^"#][^"]*)"/g)].map(([, target]) =>
    target!.replaceAll('&amp;', '&'),
  );
  // "?a=2" found on "/index.php?a=1" becomes "/index.php?a=2" on the same host. Targets that don't
  // start with / or ? stay as written, so "a.html" would be reported as leaving the station.
  return { links: found.map(target => (/^[/?]/.test(target) ? new URL(target, link).href : target)) };
}

test('every link in menus, banners, tips and served pages leads somewhere', async () => {
  // The app signs what it opens; a page must pass the signature on by itself.
  const signed = (link: string) =>
    link.startsWith(station.address) ? station.signedAddress(link.slice(station.address.length)) : link;
  const pages = [...station.platform.registry.pages.keys()]
    .filter(path => path !== scriptedPage)
    .map(path => station.address + path + (subjects[path] ?? ''));
  const links = new Set([...(await offeredLinks()), ...pages].flatMap(link => (link ? signed(link) : [])));
  const faults: string[] = [];
  // The loop also reaches links added while it runs, and a Set holds each once, so pages that link
  // to each other don't keep it going for ever.
  for (const link of links) {
    const { fault, links: further = [] } = await follow(link);
    if (fault) faults.push(`${link}: ${fault}`);
    for (const next of further) links.add(next);
  }
  expect(faults).toEqual([]);
});
