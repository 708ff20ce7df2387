/*
 * Pins what codes turn into: status names with their colours, courier badges, and the addresses of
 * server pages. The status functions are called by name through the module's namespace, so one
 * table covers them all. The addresses depend on the clock, on `apiDeps` and on the native digest,
 * which are all fixed here to make the results exact.
 */
import { apiDeps } from '@/app/request/apiDeps';
import { courierCodes } from '@/common/components/media/CourierBadge';
import { getBrandLogo } from './companyLogo';
import * as names from './statusNames';
import { getH5CopyUrl, getH5Url, getH5UrlNoServer } from './webAddresses';

// Puts the text in brackets instead of digesting it, so that the expected addresses show what gets
// signed.
jest.mock('@/native/modules', () => ({
  PublicMethodUtils: { encryptMD5AndBase64WithString: async (text: string) => `[${text}]` },
}));

const theme = '#FF5E24';

// The type of a code matters to some functions: `getSmsNoticeStatus` tells 1 from '1', and
// `getCompanyStatusColor` tells 0 from '0'. Unknown codes such as 9 give an empty name, not an
// error.
test.each<[keyof typeof names, unknown, object | string]>([
  ['getParcelStatus', 1, { name: '已提货', color: theme }],
  ['getParcelStatus', 9, { name: '', color: 'gray' }],
  ['getPracelStatusType', 5, { name: '待出库', color: theme }],
  ['getPracelStatusType', 1, { name: '已出库', color: '#858585' }],
  ['getPracelStatusType', 6, { name: '拒收出库', color: theme }],
  ['getParcelTime', 2, { name: '待出库' }],
  ['getParcelTime', 7, { name: '问题件' }],
  ['getParcelTime', 9, { name: '' }],
  ['getParcelStatusName', '1', '已提货'],
  ['getParcelStatusName', 0, '已到站'],
  ['getParcelStatusName', '', ''],
  ['getSmsNoticeStatus', 1, { name: '已发送', color: '#007EFF' }],
  ['getSmsNoticeStatus', '1', { name: '通知未发送', color: '#CCCCCC' }],
  ['getNoticeStatus', 0, { name: '已通知', color: theme }],
  ['getOutWayStatus', 7, { name: '微信' }],
  ['getOutSourceStatus', '', { name: '扫码' }],
  ['getOutSourceStatus', 0, { name: '扫码' }],
  ['getParcelType', 4, { name: '生鲜件' }],
  ['getSignNoOutputStatus', 3, { status: '' }],
  ['getCompanyStatusColor', '0', { color: theme }],
  ['getCompanyStatusColor', 0, { color: '#858585' }],
])('%s of %p', (name, code, shown) => {
  expect(names[name](code)).toEqual(shown);
});

test('every company code has a badge that can be rendered', () => {
  const codes =
    'annengwuliu baishiwuliu baishi huitongkuaidi pingyou youzhengguonei gnxb d2d debangwuliu ems guotongkuaidi guotong huitong huitongkuaidi_2 jd jt kuaijiesudi lianbao quanfengkuaidi quanyikuaidi rufengda rufeng saiaodi shengbang nanjingshengbang shentong shunfeng suer suning tiantian vip yousuwuliu yuantong yunda zhaijisong zhongtong zyo wxwl wanxiang weipinhui menduimen tianmaocaoshi jianhuakuaidi danniao dangdang pinjun fw';
  // Compares the codes left without a badge to an empty list, so a failure names them.
  expect(codes.split(' ').filter(code => !courierCodes.includes(getBrandLogo(code)))).toEqual([]);
  // A code in capitals, a missing one, and 'constructor', which every plain object inherits, all
  // give the empty text.
  expect([
    getBrandLogo('huitongkuaidi'),
    getBrandLogo('huitong'),
    getBrandLogo('JD'),
    getBrandLogo('constructor'),
    getBrandLogo(),
  ]).toEqual(['baishi', 'huitong', '', '', '']);
});

test('addresses of server pages carry the user, the time and a signature', async () => {
  // The 999 milliseconds show that seconds are cut off, not rounded: 1790000000999 becomes
  // 1790000000.
  jest.useFakeTimers({ now: 1_790_000_000_999 });
  Object.assign(apiDeps, { userPwd: 'digest', appVersion: 'Android6812', versionCode: '6812' });
  // The signed text is the user 7, the seconds 1790000000 and `userPwd`, joined without
  // separators.
  const signed =
    'appSign=[71790000000digest]&appTimeStamp=1790000000&appVersionCode=Android6812&versionCode=6812&appType=tvkf';
  expect(await getH5Url({ url: 'http://h/p', userId: 7 })).toBe(`http://h/p?stationId=7&userId=7&uid=7&Id=7&${signed}`);
  expect(await getH5Url({ url: 'http://h/p?a=1', userId: 7 })).toBe(
    `http://h/p?a=1&stationId=7&userId=7&uid=7&Id=7&${signed}`,
  );
  // This address gets `userId` alone before the signature, and an "&" although it has no "?".
  expect(await getH5Url({ url: 'http://h/a=payment', userId: 7 })).toBe(`http://h/a=payment&userId=7&${signed}`);
  // A shared link carries no signature, and names the user as `invitationId` only.
  expect(await getH5Url({ url: 'http://h/p', userId: 7, type: 'shareCopy' })).toBe(
    'http://h/p?invitationId=7&appTimeStamp=1790000000&appType=tvkf',
  );
  const page = 'http://127.0.0.1:8080/index.php?m=Home&c=Static&a=';
  // A pattern, because only the form of `sign` is checked: 64 hexadecimal digits. The "?" of the
  // address is escaped, or it would make the "p" before it optional.
  expect(await getH5UrlNoServer({ type: 'about', userId: 7 })).toMatch(
    new RegExp(
      `^${page.replace('?', '\\?')}about&stationId=7&accountNumber=7&appVersion=Android6812&appTimeStamp=1790000000&sign=[0-9a-f]{64}&userId=7&Id=7&appType=tvkf$`,
    ),
  );
  // Here `num` goes out as `type`, while the given `type` ends the page's address.
  expect(await getH5CopyUrl({ type: 'closeUpDownload', num: '1' })).toBe(`${page}closeUpDownload&type=1&appType=tvkf`);
  jest.useRealTimers();
});
