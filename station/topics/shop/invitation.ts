/*
 * Builds one page with two faces. When invitationId names a station, the visitor reads who invites
 * and how to join; otherwise the station itself gets the steps for inviting and a button that
 * shares the address. The edition's name and colour come from the address.
 */
import type { Platform } from '@/station/plumbing/platform';
import { editionOf, escapeHtml, layout } from '@/station/plumbing/layout';

const style = `
a.main{display:block;margin-top:20px;padding:10px;border-radius:4px;background:var(--theme);color:#fff;font-size:16px;font-weight:700;text-align:center;text-decoration:none}`;

/** For the station that invites, and, with its id in the address, for those whom it has invited. */
export function invitationPage({ db }: Platform, address: URL) {
  const { name, colour } = editionOf(address);
  // A missing invitationId becomes 0 through Number(null), and without a matching station the
  // inviting side is shown.
  const inviter = db.one<string>(
    'SELECT stationName FROM station WHERE id = ?',
    Number(address.searchParams.get('invitationId')),
  );
  // Address, title and description form one text. It is encoded as a whole in the share: link, so
  // its & and = signs do not split it there.
  const shared = `${address.origin}/ShareActivities&title=邀请您一起开驿站&desc=包裹入库、通知、出库，一部手机就够了`;
  const body = inviter
    ? `<h1>${escapeHtml(inviter)}邀请您加入${escapeHtml(name)}</h1>
       <ol><li>在手机应用市场搜索并安装${escapeHtml(name)}。</li><li>在登录页点击“新用户注册”，填写店铺资料。</li><li>审核通过后即可开始收件。</li></ol>`
    : `<h1>邀请得奖励</h1><p>把${escapeHtml(name)}介绍给身边想开驿站的朋友。</p>
       <ol><li>点击下面的按钮，把邀请发给好友。</li><li>好友通过邀请注册并完成审核。</li><li>奖励发放到您的可消费账户。</li></ol>
       <a class="main" href="share:${encodeURIComponent(shared)}">立即邀请</a>`;
  return layout('邀请得奖励', `<main><article>${body}</article></main>`, { colour, extraStyle: style });
}
