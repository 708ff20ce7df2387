/*
 * Brings the team together as a topic: its operations, its answer to paid orders, its practice
 * members and its console card. An order paid at a provider arrives as payOrderPaid and ends in
 * extendPeriod, as a balance payment does. The console works across stations through listMembers
 * and writes to the login table directly.
 */
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import type { Seed } from '@/station/plumbing/scenarios';
import { now, timeText } from '@/station/plumbing/time';
import type { Topic } from '@/station/plumbing/topic';
import { addLogin, isExpired, loginStatus, loginType, mayWork } from '@/station/topics/accounts/logins';
import { practicePassword } from '@/station/topics/accounts/seeds';
import { payOrderPaid } from '@/station/topics/payments/events';
import { extendPeriod, findMember, membersOf } from './members';
import { payApi } from './payApi';
import { subUserApi } from './subUserApi';

/** Beside the member 01, whom every data set has. */
function addMembers({ platform, db, stationId, account, size }: Seed) {
  if (!size || account.userName !== 'station1') return;
  // Days may be negative: -9 gives a period that ended 9 days ago, which makes 04 an expired
  // member.
  const paidFor = (days: number) => ({ type: loginType.paid, expireTime: now() + days * 86_400 });
  const members = {
    '02': { subRealName: '周小芳', status: loginStatus.disabled },
    '03': { subRealName: '吴志强', ...paidFor(200) },
    '04': { subRealName: '郑佳怡', ...paidFor(-9) },
    '05': { subRealName: '孙浩', status: loginStatus.disabled, ...paidFor(20) },
  };
  for (const [subName, fields] of Object.entries(members))
    db.update('login', addLogin(platform, stationId, practicePassword, { subName }), fields);
}

const listMembers = (platform: Platform) =>
  platform.db.all<{ id: number }>('SELECT id FROM station').flatMap(({ id }) => membersOf(platform, id));

/** The members of a station's team. */
export const team: Topic = {
  operations: [subUserApi, payApi],
  reactions: [
    payOrderPaid.on((platform, { kind, stationId, loginId, months }) => {
      // The event also carries orders of other kinds, which must not touch a login.
      if (kind === 'member') extendPeriod(platform, findMember(platform, stationId, loginId), months);
    }),
  ],
  seeds: { station: addMembers },
  console: {
    title: '团队',
    actions: {
      expireMember(request) {
        const member = listMembers(request.platform).find(({ account }) => account === request.text('account'));
        // An unknown account gives undefined here, so it meets the same refusal as a free member.
        if (member?.type !== loginType.paid) throw new Refusal('没有这个付费的团队成员');
        // The minimum keeps an earlier end: a member who expired 9 days ago isn't moved forward to
        // now.
        request.db.update('login', member.id, { expireTime: Math.min(now(), member.expireTime) });
      },
    },
    cards: [
      {
        title: '团队成员',
        // Expiry goes before status, so a member who is both disabled and expired shows as 已到期.
        // The button is left out where there is no paid time to end.
        rows: platform =>
          listMembers(platform).map(member => {
            const { account, subRealName, type, expireTime } = member;
            const isPaid = type === loginType.paid;
            return {
              left: subRealName,
              right: isExpired(member) ? '已到期' : mayWork(member) ? '已启用' : '已禁用',
              big: account,
              text: isPaid ? `${timeText(expireTime)} 到期` : '免费账号',
              buttons:
                isPaid && !isExpired(member)
                  ? [{ title: '立即到期', action: 'expireMember', fields: { account } }]
                  : [],
            };
          }),
      },
    ],
  },
};
