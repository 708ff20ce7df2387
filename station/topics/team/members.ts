/*
 * Finds the member logins of a station and extends their paid time. Lookups go through membersOf,
 * so a login of another station, or one without a subName, counts as not found.
 */
import dayjs from 'dayjs';
import type { Call } from '@/station/plumbing/call';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';
import { endSessions, isExpired, loginsOf, type Login } from '@/station/topics/accounts/logins';

export const freeMembers = 2;

export const plans = [
  { id: 1, serviceCharge: 990, months: 1 },
  { id: 2, serviceCharge: 9900, months: 12 },
];

export const membersOf = (platform: Platform, stationId: number) =>
  loginsOf(platform, stationId).filter(({ subName }) => subName);

export function findMember(platform: Platform, stationId: number, id: number) {
  const member = membersOf(platform, stationId).find(login => login.id === id);
  if (!member) throw new Refusal('团队成员不存在');
  return member;
}

export const namedMember = (call: Call, field: string) => findMember(call.platform, call.stationId, call.number(field));

export function extendPeriod(platform: Platform, member: Login, months: number) {
  // Sessions from before the expiry must not come back to life.
  if (isExpired(member)) endSessions(platform, member);
  // A running period grows from its end, an expired one from now: one month bought 10 days before
  // the end adds to those 10 days, and bought 9 days after it, it runs a full month.
  const start = dayjs.unix(Math.max(now(), member.expireTime));
  platform.db.update('login', member.id, { expireTime: start.add(months, 'month').unix() });
}
