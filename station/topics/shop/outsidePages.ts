/*
 * Holds the pages that open outside the app, keyed by address. Most are fixed paragraphs turned
 * into a page once, when the module loads. Two look at the address of each request: the materials
 * shop, for an order link, and the download page, which picks the courier app for type 2 and the
 * station app for any other type.
 */
import { escapeHtml, layout } from '@/station/plumbing/layout';
import { reportStyle, table } from '@/station/plumbing/reports';
import { textPage } from '@/station/plumbing/textPage';
import type { Page } from '@/station/plumbing/topic';

/**
 * The paragraphs go into the markup as they stand, so a < or & in them has to be written as an
 * entity.
 */
const paragraphsPage = (title: string, ...paragraphs: string[]) =>
  textPage(title, paragraphs.map(text => `<p>${text}</p>`).join(''));

const stationApp = paragraphsPage(
  '下载驿站APP',
  '包裹入库、通知、出库、寄件，一部手机就够了。',
  '在手机应用市场搜索应用名称即可安装，注册并通过审核后开始收件。',
);
const courierApp = paragraphsPage(
  '下载快递员APP',
  '派件到驿站、查看账单，都在手机上完成。',
  '在手机应用市场搜索并安装快递员APP，扫描门店的合作码即可申请合作。',
);

const goods = [
  { 商品: '取件码标签纸', 规格: '10卷', 价格: '¥39' },
  { 商品: '电子面单纸', 规格: '500张', 价格: '¥28' },
  { 商品: '蓝牙标签打印机', 规格: '1台', 价格: '¥199' },
  { 商品: '四层货架', 规格: '1组', 价格: '¥168' },
  { 商品: '防水快递袋', 规格: '100个', 价格: '¥19' },
  { 商品: '封箱胶带', 规格: '6卷', 价格: '¥24' },
];

/**
 * The goods are the same for every station; only the order link depends on the request.
 */
const materialsShop: Page = (_, { searchParams }) => {
  const url = searchParams.get('url') ?? '';
  // Only an address that begins with this WeChat prefix becomes a link. With an https address, or
  // none, the page shows the goods without a way to order. Escaping keeps a quotation mark in the
  // address from ending the href.
  const order = url.startsWith('weixin://dl/business/')
    ? `<article><a href="${escapeHtml(url)}">去微信下单</a></article>`
    : '';
  return layout('物料商城', `<main>${table('驿站常用物料', goods)}${order}</main>`, { extraStyle: reportStyle });
};

/** Where the shop's codes and links lead outside the app. */
export const outsidePages: Record<string, Page> = {
  '/m/wx-auth/index.html': materialsShop,
  '/appStore': stationApp,
  '/courierApp': courierApp,
  '/index.php?a=closeUpDownload': (platform, address) =>
    (address.searchParams.get('type') === '2' ? courierApp : stationApp)(platform, address),
  '/officialAccount': paragraphsPage(
    '驿站公众号',
    '寄件、取件、查件超方便。',
    '请到店扫描店铺码，关注后即可收到微信取件通知。',
  ),
  '/multiStore': paragraphsPage(
    '多店管理',
    '每家门店有自己的账号，包裹、账单和余额分别计算。',
    '开新店：在登录页点“新用户注册”，用另一个手机号入驻。',
    '在一部手机上管理几家店：进入“我 - 设置 - 切换账号”，选择要管理的门店。',
  ),
  '/SaveMoney/index.html': paragraphsPage(
    '二维码省钱赚钱小妙招',
    '把店铺码贴在门口和取件台：客户关注后改收微信通知，不花短信费。',
    '创建“关注店铺后领取”的优惠券，客户更愿意扫码，也更常来寄件。',
    '把合作码发给附近的快递员，到店的包裹越多，收入越高。',
  ),
};
