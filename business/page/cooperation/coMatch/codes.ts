/*
 * Holds the codes, brand choices and date rules that the cooperation pages share. Both brand lists
 * come from one array, so a brand is added in one place.
 */
import dayjs, { type ConfigType } from 'dayjs';
import type { DateRange } from '@/common/components/pickers/Days';

/** Arrival records, dispatch records, and those whose upload failed. */
export type MailType = 'arr' | 'disp' | 'abnormal';

/**
 * Codes other than 1 and 2 give 无.
 */
export const getTypeName = (opreationType: number) => ({ 1: '到派', 2: '派' })[opreationType] ?? '无';

/**
 * The null entry comes first on purpose: the filter menu falls back to the first choice.
 */
export const coMatchBrandList = [
  { companyId: null, companyName: '全部品牌', shortName: '全部快递' },
  { companyId: 125, companyName: '中通快递', shortName: '中通' },
  { companyId: 108, companyName: '圆通快递', shortName: '圆通' },
  { companyId: 133, companyName: '申通快递', shortName: '申通' },
  { companyId: 109, companyName: '韵达快递', shortName: '韵达' },
  { companyId: 5, companyName: '百世快递', shortName: '百世' },
  { companyId: 190, companyName: '极兔快递', shortName: '极兔' },
  { companyId: 181, companyName: '中国邮政/平邮', shortName: '中国邮政/平邮' },
  { companyId: 196, companyName: '丰网快递', shortName: '丰网' },
];

export interface Choice<Code> {
  code: Code | null;
  name: string;
}

export const brandChoices: Choice<number>[] = coMatchBrandList.map(({ companyId, companyName }) => ({
  code: companyId,
  name: companyName,
}));

/**
 * Without an argument it gives today; '2027-06-30' gives '20270630'.
 */
export const dayText = (day?: ConfigType) => dayjs(day).format('YYYYMMDD');

/** Why statistics can't be had for a chosen range. */
export function rangeProblem({ startDate, endDate }: DateRange, now = dayjs()) {
  // diff leaves out the first day, so 30 means 31 days: 1 to 31 March passes, 1 March to 1 April
  // doesn't.
  if (dayjs(endDate).diff(startDate, 'day') > 30) return '日期跨度最大为31天哦~';
  // In the same way 59 makes 60 days with today, and part days are cut off.
  return now.diff(startDate, 'day') > 59 ? '只能查询近60天的数据~' : undefined;
}
