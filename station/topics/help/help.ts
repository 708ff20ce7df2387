/*
 * Holds the help texts and renders them as pages in the colours of the edition that the address
 * names. The keys of pages drive everything: helpAddress writes a key into a link, helpPages turns
 * each key into a route, and helpPage looks the text up when the page is requested.
 */
import { settings } from '@/settings';
import { editionOf, escapeHtml, layout } from '@/station/plumbing/layout';
import type { Page } from '@/station/plumbing/topic';

interface HelpPage {
  title: string;
  /**
   * Put into the page as markup without escaping, so tags work and a literal angle bracket or
   * ampersand needs an entity.
   */
  paragraphs: string[];
  /** A link to a page of the app. Only what the home tab opens may call the app, so its addresses say `from=home`. */
  appLink?: string;
}

/**
 * A key is part of the page's address and is also named in other topics, such as savingTips on the
 * home screen, so renaming one means changing those places too.
 */
const pages: Record<string, HelpPage> = {
  about: {
    title: '关于我们',
    paragraphs: [
      '我们为快递驿站提供包裹入库、通知、出库、寄件和门店管理的一站式工具，让每天的忙碌更有条理。',
      '使用中遇到问题或有好的建议，请告诉我们，我们会尽快处理。',
      '<a href="http://feedback/">意见反馈</a>',
      `客服电话：${settings.customerServicePhoneText}`,
    ],
  },
  instructions: {
    title: '入库拦截使用说明',
    paragraphs: [
      '把需要拦截或提醒的运单号加入名单，并选择标签，例如到付件、代收货款、拦截件。',
      '入库扫描到名单中的运单时，应用会语音提醒并弹出提示，可以剔除该包裹或继续入库；拦截件只能剔除。',
      '名单保留7天，到期自动删除，也可以手动删除。',
      '已经入库的包裹不受名单影响，可以在首页找到包裹后处理。',
    ],
    appLink: '<a href="rnpage:TovikSearchPage">搜索运单号</a>',
  },
  savingTips: {
    title: '短信省钱小窍门',
    paragraphs: [
      '请客户扫描店铺二维码关注公众号，微信通知不收费。',
      '通知方式选择“微信/短信”，微信发送成功后不再发送短信。',
      '短信内容（含签名）不超过70个字按1条计费，超过后按每70个字1条计费。',
      '开启“合并短信通知”，同一客户的多个包裹只发一条短信。',
    ],
  },
  cloudPrint: {
    title: '云打印使用帮助',
    paragraphs: [
      '第一步：用网线把云盒连到路由器，再接上打印机和电源，指示灯常亮即表示已联网。',
      '第二步：在打印机列表选择“云打印”，点“添加云打印机”，扫描机身上的二维码完成绑定。',
      '第三步：点一下绑定的云打印机，之后的取件码标签和快递面单都由它打印，手机不必在旁边。',
      '想用无线网时，点“设置wifi”填写无线网名称和密码，拔掉网线后重启云盒。',
    ],
  },
  rechargeProtocol: {
    title: '充值协议',
    paragraphs: [
      '充值的金额进入可消费账户，支付成功后立即到账，用于短信通知等服务，不能提现。',
      '短信先使用免费条数，用完后从可消费账户按条扣费。发送失败的短信不扣费。',
      '每一笔充值和消费都可以在“资金明细”中查看，如有疑问请联系客服。',
    ],
  },
  subRechargeProtocol: {
    title: '团队账号服务协议',
    paragraphs: [
      '每家门店有免费的团队账号名额，超出的账号按所选时长付费，付款后立即生效。',
      '账号到期后成员不能登录，续费后恢复，原有操作记录不受影响。',
      '团队账号仅限本店工作人员使用，成员的操作由门店负责。已付费用不因提前停用而退还。',
    ],
  },
  consulting: {
    title: '在线客服',
    paragraphs: [
      '客户没有收到取件通知：在包裹详情里查看通知状态。通知失败时先核对手机号，再重新发送。',
      '入库提示运单号重复：该包裹已经在库，请在包裹列表里搜索运单号，核对后再处理。',
      '包裹交错了人：在已出库列表里找到包裹，重新入库后联系收件人。',
      '余额和提现：可提现金额来自寄件收款，在资金账户里提现；可消费账户用于短信、语音通知和电子面单。',
      '没有找到答案？点击“我”页面右上角的电话图标，直接联系客服，服务时间每天8:00至22:00。',
    ],
  },
};

/** Where the app finds one. */
export const helpAddress = (origin: string, name: string) => `${origin}/index.php?m=Home&c=Static&a=${name}`;

/**
 * The name is fixed when the routes are built, the address is read on each request. A name that
 * isn't in pages throws only when the page is opened.
 */
export const helpPage =
  (name: string): Page =>
  (_, address) => {
    const { title, paragraphs, appLink } = pages[name]!;
    const { name: edition, colour } = editionOf(address);
    // Without from=home the page simply leaves the link out; the rest of the text stays the same.
    const links = appLink && address.searchParams.get('from') === 'home' ? [appLink] : [];
    const text = [...paragraphs, ...links].map(paragraph => `<p>${paragraph}</p>`).join('');
    return layout(
      title,
      `<main><article><h1>${title}</h1><small>${escapeHtml(edition)}</small><p></p>${text}</article></main>`,
      { colour },
    );
  };

/**
 * A new entry in pages gets its route here without further work. The route names only the
 * parameter a, while helpAddress also writes m and c.
 */
export const helpPages = Object.fromEntries(Object.keys(pages).map(name => [`/index.php?a=${name}`, helpPage(name)]));
