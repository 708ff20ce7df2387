import { fenOf, fullYuan } from '@/app/format/money';
import type { Id } from '@/business/domain/types/ids';

const fenIn = (amount: Id = '') => fenOf(String(amount)) ?? 0;

/** Amounts in yuan, added in whole fen and written with two decimals. A missing one counts as 0. */
export const sumYuan = (...amounts: (Id | undefined)[]) =>
  fullYuan(amounts.reduce<number>((sum, amount) => sum + fenIn(amount), 0));

export const afterCoupon = (money: Id, couponMoney?: Id) => fullYuan(Math.max(0, fenIn(money) - fenIn(couponMoney)));

/** The freight that a reply names. One that names none must not make the parcel free. */
export function freightOf(reply?: { money?: Id }) {
  const fen = fenOf(String(reply?.money ?? ''));
  return fen === undefined ? undefined : fullYuan(fen);
}

/** A press takes the focus from a field a moment before it counts. A value refused that recently was refused by it. */
export const pressTime = 500;
