/*
 * Takes a withdrawal from request to end. withdraw moves the amount from balance to
 * withdrawalsMoney and records it as waiting; endWithdrawal then lets it leave the station's
 * accounts or moves it back. The fee is settled at the request and stored in the row, so later
 * changes of the rule do not touch it.
 */
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';
import { fundOf, type FundRow } from './fundAccount';
import { book } from './ledger';

/**
 * Fen, the 50 yuan that the refusal names.
 */
const leastAmount = 5000;

export const withdrawalStates = { waiting: '提现中', paid: '已到账', rejected: '已驳回' };

export interface Withdrawal {
  id: number;
  stationId: number;
  amount: number;
  serviceCharge: number;
  isWaived: number;
  bankCard: string;
  state: keyof typeof withdrawalStates;
  at: number;
}

/**
 * A free time counts only while isFreeDate is 0; with any other value the fee applies even if free
 * times are left.
 */
const isWaived = ({ isFreeDate, surplusFreeTimes }: FundRow) => isFreeDate === 0 && surplusFreeTimes > 0;

/** Fen with their fraction. The rate is made whole first, so that half a fen is exactly that. */
export const feeOf = (fund: FundRow, amount: number) =>
  isWaived(fund) ? 0 : (Math.round(fund.serviceChargeRate * 10_000) * amount) / 1_000_000;

export const ruleText = (fund: FundRow) =>
  isWaived(fund)
    ? `您还有${fund.surplusFreeTimes}次免费提现，次月15号打款；用完后按${fund.serviceChargeRate}%收取服务费。`
    : `按提现金额的${fund.serviceChargeRate}%收取服务费，从提现金额中扣除，T+7个工作日到账。`;

/** Returns the id. */
export function withdraw(platform: Platform, stationId: number, amount: number, at = now()) {
  const fund = fundOf(platform, stationId);
  if (!fund.bankCard) throw new Refusal('请先绑定提现账号');
  if (amount < leastAmount) throw new Refusal('提现金额不得低于50元');
  // Comes before the other writes, because book refuses here when the balance is too small.
  book(platform, stationId, 'balance', -amount, '提现', at);
  book(platform, stationId, 'withdrawalsMoney', amount, '提现', at);
  if (isWaived(fund)) platform.db.update('fundAccount', stationId, { surplusFreeTimes: fund.surplusFreeTimes - 1 });
  // `fund` still holds the row as read before the free time was taken off, so the waiver is judged
  // the same way as above. At a rate of 0.6, 50,000 fen cost 6,000 * 50,000 / 1,000,000 = 300.
  return platform.db.insert('withdrawal', {
    stationId,
    amount,
    serviceCharge: Math.round(feeOf(fund, amount)),
    isWaived: isWaived(fund),
    bankCard: fund.bankCard,
    at,
  });
}

export function endWithdrawal(platform: Platform, id: number, state: 'paid' | 'rejected', at = now()) {
  const { db } = platform;
  // The condition on the state lets a withdrawal end only once; a second call finds no row, so
  // nothing is refunded twice.
  const withdrawal = db.get<Withdrawal>("SELECT * FROM withdrawal WHERE id = ? AND state = 'waiting'", id);
  if (!withdrawal) throw new Refusal('没有这笔待处理的提现');
  const { stationId, amount } = withdrawal;
  db.update('withdrawal', id, { state });
  book(platform, stationId, 'withdrawalsMoney', -amount, `提现${withdrawalStates[state]}`, at);
  if (state === 'paid') return;
  book(platform, stationId, 'balance', amount, '提现驳回，退回余额', at);
  // isWaived is 1 or 0, so a rejected withdrawal gives back a free time only if it had used one.
  db.run('UPDATE fundAccount SET surplusFreeTimes = surplusFreeTimes + ? WHERE id = ?', withdrawal.isWaived, stationId);
}

/** Newest first; of all stations for the id 0. */
export const listWithdrawals = ({ db }: Platform, stationId: number) =>
  db.all<Withdrawal & { stationName: string }>(
    `SELECT withdrawal.*, stationName FROM withdrawal JOIN station ON station.id = stationId
     WHERE ? IN (0, stationId) ORDER BY at DESC, withdrawal.id DESC`,
    stationId,
  );
