/*
 * Holds the type names, form checks and annex parsing that the feedback pages share, free of any
 * user interface.
 */
import { checkIsPhoneNum } from '@/app/format/phones';
import type { FeedBack } from '@/business/domain/feedbackApi';

export const feedbackType: Record<string, string> = {
  1: '客服问题',
  2: '产品问题',
  3: '业务问题',
  4: '其他问题',
} satisfies Record<FeedBack['type'], string>;

/** Why a form with a type can't be sent. */
export function objectionTo({ content, contact }: Pick<FeedBack, 'content' | 'contact'>) {
  // The first failing check wins, so an entirely empty form hears about its content. Falling
  // through returns undefined, meaning nothing objects.
  if (!content) return '请输入投诉建议内容~';
  if (!contact) return '请输入手机号~';
  if (!checkIsPhoneNum(contact)) return '请输入合法的手机号~';
}

/**
 * Accepts an array, a JSON-like string or a comma-separated one: '["a","b"]' loses brackets and
 * quotes, becomes 'a,b' and splits into two. The filter turns an empty annex into [] instead of
 * [''].
 */
export const picturesOf = (annex: string | string[] = '') =>
  String(annex)
    .replace(/["[\]]/g, '')
    .split(',')
    .filter(Boolean);
