/*
 * Answers the app's calls for everything on the home screen but the counts. Messages and pop-ups
 * come from rows that the console writes, the banner is a fixed list, and the functions are
 * gathered from the registry, to which other topics contribute. Addresses are built on the
 * caller's origin, so they lead back to the host that was asked.
 */
import { groupBy } from 'es-toolkit';
import type { Call } from '@/station/plumbing/call';
import { editionNamed, iconPath } from '@/station/plumbing/layout';
import { helpAddress } from '@/station/topics/help/help';
import { learningAds } from '@/station/topics/learning/discoverApi';
import { setChoice } from '@/station/topics/settings/settings';

/** What the home screen shows beside the counts: messages, pop-ups, the banner and the platform's functions. */
export const homeScreen = {
  'pushRecordApi/getNotReadCount': ({ db, stationId }: Call) => ({
    notReadCount: db.one('SELECT count(*) FROM pushRecord WHERE stationId = ? AND isRead = 0', stationId),
  }),
  'pushRecordApi/getRotationPushRecordById': ({ db, stationId, origin }: Call) => [
    // Without an address a tip leads to the message centre.
    ...db.all(
      "SELECT title, '' AS url FROM pushRecord WHERE stationId = ? AND rotates = 1 ORDER BY sentAt DESC",
      stationId,
    ),
    { title: '短信通知省钱小窍门', url: helpAddress(origin, 'savingTips') },
  ],

  'appIndexPopupApi/getAppIndexPopup.do': (call: Call) =>
    call.db.all('SELECT * FROM popup WHERE location = ? ORDER BY id DESC', call.text('location')),

  'commonApi/queryAd.do': (call: Call) => (call.text('cateId') === '-2' ? homeAds(call.origin) : learningAds(call)),

  'configApi/queryFunctionList.do': (call: Call) => functionGroups(call),

  /** A scanner terminal names itself. */
  'pda/getPDAToken.do'(call: Call) {
    setChoice(call.db, call.stationId, 'terminal', call.needed('deviceCode', '设备编号'), call.text('deviceName'));
  },
};

/**
 * The address of the intercept help carries from=home, since helpPage shows its link into the app
 * only then. An address starting with rnpage opens a screen of the app instead of a web page.
 */
const homeAds = (origin: string) => [
  { title: '标签纸年终补货', url: 'rnpage:ShopPage&title=物料商城', bannerPicUrl: `${origin}/banners/labels.png` },
  { title: '微信通知不花短信费', url: helpAddress(origin, 'savingTips'), bannerPicUrl: `${origin}/banners/wechat.png` },
  {
    title: '入库拦截，一扫就提醒',
    url: `${helpAddress(origin, 'instructions')}&from=home`,
    bannerPicUrl: `${origin}/banners/intercept.png`,
  },
];

/** What the topics add to the app's own menus at the place that is asked for. */
function functionGroups(call: Call) {
  // The asking app's edition decides the colour of the icons.
  const { colour } = editionNamed(call.text('appType'));
  const entries = call.platform.registry
    .functionList(call.origin)
    .filter(({ position }) => position === call.number('position'));
  // Position and group have done their work and are left out of the answer. The order of the
  // fields matters: an entry may replace the empty appid, while the icon's name is always replaced
  // by its full address. With no entry at the position the answer is an empty list.
  return Object.entries(groupBy(entries, ({ group }) => group)).map(([labelName, members]) => ({
    labelName,
    subList: members.map(({ position: _position, group: _group, icon, ...entry }) => ({
      appid: '',
      ...entry,
      icon: call.origin + iconPath(icon, colour),
    })),
  }));
}
