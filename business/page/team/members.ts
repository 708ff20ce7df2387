/*
 * Turns a member's record into the state and the status changes that its card shows, and the quota
 * into a sentence. Expiry goes before the status in both: an expired member reads as expired and
 * can just be deleted, whether enabled or not.
 */
import type { SubUserStatus } from '@/business/domain/account/teamApi';
import type { SubUser, SubUserQuota } from '@/business/domain/types/funds';

const isExpired = ({ expired }: SubUser) => String(expired) === '2';

export function stateOf(member: SubUser) {
  if (isExpired(member)) return { text: '已到期', color: '#FF6600' };
  return String(member.status) === '1' ? { text: '已启用', color: '#56C877' } : { text: '已禁用', color: '#FF4400' };
}

export interface StatusChange {
  title: string;
  question: string;
  status: SubUserStatus;
}

const enable: StatusChange = { title: '启用', question: '确定启用团队成员账号？', status: '1' };
const disable: StatusChange = { title: '禁用', question: '账号禁用后将无法登陆，确定禁用？', status: '2' };
const remove: StatusChange = { title: '删除', question: '删除账号后不可恢复，确定删除？', status: '3' };

/**
 * Leaves out the change to the present status: status 1 offers 禁用, status 2 offers 启用, and any
 * other value would offer both.
 */
export const changesOf = (member: SubUser) =>
  isExpired(member) ? [remove] : [enable, disable].filter(({ status }) => status !== String(member.status));

/**
 * With 3 free and 1 used, 2 are left; from 3 used onwards the text says none, so no negative count
 * appears.
 */
export function quotaText({ freeSubUserCount: free, useFreeSubUserCount: used }: SubUserQuota) {
  const rest = used < free ? `剩余${free - used}个免费名额` : '无剩余免费名额';
  return `您有${free}个免费账号名额,已使用${used}个,${rest}`;
}
