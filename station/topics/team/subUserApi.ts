/*
 * Lets the owner list, add, change and delete the members of the team. The operations in ownersApi
 * are wrapped by forOwner, while getSubUserCount stands outside it, so a member's own session can
 * call it too. Adding a member compares the free ones in use with freeMembers to decide whether
 * the new one must be paid for.
 */
import type { SubUser, SubUserPayMeal, SubUserQuota } from '@/business/domain/types/funds';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';
import {
  endSessions,
  isExpired,
  keptPassword,
  loginStatus,
  loginType,
  type Login,
} from '@/station/topics/accounts/logins';
import { forOwner } from '@/station/topics/accounts/owner';
import { readNewPassword } from '@/station/topics/accounts/typed';
import { cancelOrders } from '@/station/topics/payments/orders';
import { freeMembers, membersOf, namedMember, plans } from './members';

const deleted = 3;

const ownMembers = ({ platform, stationId }: Call) => membersOf(platform, stationId);

const freeInUse = (call: Call) => ownMembers(call).filter(({ type }) => type === loginType.free).length;

const newPassword = (call: Call) => keptPassword(call.platform, readNewPassword(call, 'subPwd'));

/**
 * Disabling and deleting both end the member's sessions first. Status 3 isn't stored but removes
 * the row.
 */
function changeStatus(call: Call, member: Login) {
  const { platform, db } = call;
  const status = Number(call.choice('status', '1', '2', '3'));
  if (status !== loginStatus.enabled) endSessions(platform, member);
  if (status !== deleted) return db.update('login', member.id, { status });
  // Open orders must go with the login: one paid later would look for a member who no longer
  // exists, and findMember would throw.
  cancelOrders(platform, member.stationId, 'member', member.id);
  db.run('DELETE FROM login WHERE id = ?', member.id);
}

const ownersApi = forOwner({
  'subUserApi/getSubUserList.do': (call: Call): SubUser[] =>
    ownMembers(call).map(member => {
      const { id, account, subRealName, status, type, expireTime } = member;
      return { id, subName: account, subRealName, status, type, expireTime, expired: isExpired(member) ? 2 : 1 };
    }),

  'subUserApi/getFreeSubUserCount.do': (call: Call): SubUserQuota => ({
    freeSubUserCount: freeMembers,
    useFreeSubUserCount: freeInUse(call),
  }),

  'subUserApi/getSubUserPayMeal.do': (): SubUserPayMeal[] =>
    plans.map(({ id, serviceCharge }) => ({ id, serviceCharge })),

  'subUserApi/addSubUser.do'(call: Call) {
    // "station1-06" splits into the owner "station1" and the subName "06". Text that doesn't fit
    // leaves both undefined, so the next line refuses it as it does another owner's name.
    const [, owner, subName] = /^(.*)-(\d\d)$/.exec(call.text('subName')) ?? [];
    if (owner !== call.login.account) throw new Refusal('账号须为主账号加“-”和两位数字');
    if (ownMembers(call).some(member => member.subName === subName)) throw new Refusal('该账号已存在，请换两位数字');
    // While fewer than freeMembers are free, the spread adds nothing and the type is left to the
    // column's default. After that the new member is of the paid type with a period that ends now,
    // so time has to be bought.
    const subUserId = call.db.insert('login', {
      stationId: call.stationId,
      subName,
      subRealName: call.text('subRealName').trim(),
      ...newPassword(call),
      ...(freeInUse(call) >= freeMembers && { type: loginType.paid, expireTime: now() }),
    });
    return { subUserId };
  },

  'subUserApi/updateSubUser.do'(call: Call) {
    const member = namedMember(call, 'id');
    // A request with a status changes nothing else; a name or password sent along is ignored.
    if (call.has('status')) return changeStatus(call, member);
    // A blank name keeps the old one.
    const subRealName = call.text('subRealName').trim() || member.subRealName;
    call.db.update('login', member.id, { ...newPassword(call), subRealName });
    endSessions(call.platform, member);
  },
});

export const subUserApi = {
  ...ownersApi,
  'subUserApi/getSubUserCount.do': (call: Call) => ({ subUserCount: ownMembers(call).length }),
};
