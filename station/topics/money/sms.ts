/*
 * Pays for SMS with the free ones first and with money for the rest. canPaySms and paySms split
 * the count by the same freeOf, so they agree as long as nothing is booked in between.
 */
import type { Platform } from '@/station/plumbing/platform';
import { book, held } from './ledger';

/** Fen, once the free ones are used up. */
export const smsPrice = 5;

type Data = Pick<Platform, 'db'>;

const freeOf = (data: Data, stationId: number, count: number) => Math.min(count, held(data, stationId, 'buyCount'));

export const canPaySms = (data: Data, stationId: number, count: number) =>
  (count - freeOf(data, stationId, count)) * smsPrice <= held(data, stationId, 'consumeMoney');

/**
 * For 10 SMS with 4 free it books -4 in buyCount and (4 - 10) * 5 = -30 fen in consumeMoney. A
 * part that is zero leaves no row.
 */
export function paySms(platform: Platform, stationId: number, count: number, what: string, at: number) {
  const free = freeOf(platform, stationId, count);
  if (free) book(platform, stationId, 'buyCount', -free, what, at);
  if (count > free) book(platform, stationId, 'consumeMoney', (free - count) * smsPrice, what, at);
}
