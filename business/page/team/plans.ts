/*
 * Works out price and period of a plan, and whether a paid period has moved on. Times are unix
 * seconds.
 */
import dayjs from 'dayjs';
import type { SubUserPayMeal } from '@/business/domain/types/funds';

export const isMonthly = (plan?: SubUserPayMeal) => plan?.id === 1;

/**
 * Three months at a charge of 30 give count 3 and amount 90. A plan that isn't monthly ignores
 * `months` and counts once.
 */
export function purchaseOf(plan: SubUserPayMeal, months: number) {
  const count = isMonthly(plan) ? months : 1;
  return { selMeal: plan.id, count, amount: plan.serviceCharge * count };
}

/**
 * A month is a calendar month: one month from 31 January ends on the last day of February.
 */
export function periodText(startTime: number, plan: SubUserPayMeal | undefined, months: number) {
  const start = dayjs.unix(startTime);
  const end = isMonthly(plan) ? start.add(months, 'month') : start.add(1, 'year');
  return `${start.format('YYYY.MM.DD')}-${end.format('YYYY.MM.DD')}`;
}

const day = 24 * 60 * 60;

/** Whether a period has been paid beyond that time. Every plan lasts longer than clocks differ. */
export const isExtended = (expireTime: number | undefined, startTime: number) => Number(expireTime) > startTime + day;
