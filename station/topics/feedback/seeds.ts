/*
 * Seeds the first demo account with feedback, some of it answered and some still waiting.
 * Insertion runs from oldest to newest, so ids rise with addTime and the lists, which sort by id,
 * come out newest first.
 */
import type { Seed } from '@/station/plumbing/scenarios';
import { now, timeText } from '@/station/plumbing/time';
import { shopPhotos } from '@/station/topics/shop/seeds';

/** Oldest first. */
const written: [type: number, content: string, reply?: string, pictures?: number][] = [
  [1, '客服电话中午不太好打通。', '<p>已增加午间坐席，服务时间为每天8:00至20:00。</p>'],
  [2, '希望取件码标签上的字再大一点，老人看不清。', '<p>可以在<b>入库设置</b>中更换标签样式。</p>'],
  [3, '想增加一家合作快递，需要什么手续？', '<p>在“我-快递管理”中添加即可，不需要额外手续。</p>'],
  [4, '门头招牌可以申请更换吗？', '<p>请联系您的上级代理登记，一般7天内安排。</p>', 1],
  [2, '晚上光线暗的时候扫码有点慢。', '<p>扫描时可以打开闪光灯。</p>'],
  [3, '大件包裹的派费能不能单独设置？'],
  [2, '货架多了以后，希望常用的排在前面。', '<p>建议已转给产品同事，谢谢。</p>', 2],
  [1, '上次反馈的问题处理得很快，谢谢。'],
  [3, '元旦期间各家快递的停发时间在哪里看？', '<p>请查看首页消息中心的通知。</p>'],
  [4, '标签纸可以开发票吗？', '<p>可以，下单时填写开票信息即可。</p>'],
  [2, '有客户说没有收到取件短信，请帮忙查一下。'],
  [
    3,
    '店里重新摆了货架，原来的包裹需要一个一个移库吗？高峰期包裹多，希望有更快的办法。',
    '<p>不需要，有两种办法：</p><ol><li>在首页打开<b>移库</b>，选好新货架后连续扫描。</li><li>在设置中选择“移库不改变提货码”，客户不会再收到新的通知。</li></ol>',
    3,
  ],
];

export function addFeedback({ db, account, stationId, size }: Seed) {
  if (!size || account.userName !== 'station1') return;
  // With 12 entries, index 0 is dated 12 steps of 200_000 back and index 11 one step back, so none
  // lies in the future. Answered entries are marked as read, which leaves queryNewReply false
  // until the platform answers again.
  written.forEach(([type, content, reply = '', pictures = 0], index) =>
    db.insert('feedback', {
      stationId,
      contact: account.station.userMobile,
      content,
      annex: shopPhotos.slice(0, pictures).join(','),
      type: String(type),
      addTime: timeText(now() - (written.length - index) * 200_000),
      reply,
      isReplyRead: Number(reply !== ''),
    }),
  );
}
