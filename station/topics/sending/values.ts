import dayjs from 'dayjs';
import type { Request } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';

/** A number with at most two decimals, in hundredths. */
function hundredths(text: string, refusal: string) {
  if (!/^\d{1,6}(\.\d{1,2})?$/.test(text.trim())) throw new Refusal(refusal);
  return Math.round(Number(text) * 100);
}

export const readFen = (request: Request, name = 'money') => hundredths(request.text(name), '金额不正确');

export function readGrams(request: Request, { mayBeZero = false } = {}) {
  const grams = hundredths(request.text('weight'), '重量不正确') * 10;
  if (!grams && !mayBeZero) throw new Refusal('重量必须大于0');
  return grams;
}

/** Unix seconds: from the first, up to but without the second. */
export type Span = [from: number, until: number];

export const spanOf = (first: dayjs.Dayjs, last = first): Span => [
  first.startOf('day').unix(),
  last.startOf('day').add(1, 'day').unix(),
];

export function readSpan(request: Request, format: string, names = ['startDate', 'endDate']) {
  const [first, last] = names.map(name => {
    const day = dayjs(request.text(name));
    if (!day.isValid() || day.format(format) !== request.text(name)) throw new Refusal('日期不正确');
    return day;
  });
  if (first!.isAfter(last)) throw new Refusal('开始日期不能晚于结束日期');
  return spanOf(first!, last);
}

/** Of a phone that holds two numbers, the first names the customer. */
export const firstNumber = (phone: string) => phone.trim().split(' ')[0]!;

export const isFixedLine = (text: string) =>
  /^(0\d{2,3}|85[236])\d{7,8}(\d{3,5})?$|^(\d{3,4})?[48]00(\d{3,4}){2}$/.test(text.replaceAll('-', ''));
