/*
 * Keeps the orders through which a station pays a provider. An order starts open under a random
 * secret and leaves that state through updates that match open rows only, so a settled order can't
 * be settled again here. Going to paid emits the order on payOrderPaid, where listeners act on
 * what was bought.
 */
import { randomUUID } from 'node:crypto';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';
import { payOrderPaid } from './events';

export const tables = `
-- What a station is about to pay through a provider. The secret is all that the checkout's address carries.
CREATE TABLE payOrder (
  id INTEGER PRIMARY KEY,
  secret TEXT NOT NULL UNIQUE,
  stationId INTEGER NOT NULL,
  kind TEXT NOT NULL,
  payType TEXT NOT NULL,
  title TEXT NOT NULL,
  amount INTEGER NOT NULL,
  loginId INTEGER NOT NULL DEFAULT 0,
  months INTEGER NOT NULL DEFAULT 0,
  state TEXT NOT NULL DEFAULT 'open',
  at INTEGER NOT NULL
);
`;

/** By `payType`. */
export const providers = {
  '1': { name: '支付宝', colour: '#1677FF', path: '/alipay/checkout' },
  '2': { name: '微信', colour: '#07A050', path: '/cgi-bin/mmpayweb-bin/checkmweb' },
};

export const orderStates = { open: '待支付', paid: '支付成功', cancelled: '已取消' };

interface Purchase {
  stationId: number;
  kind: 'fee' | 'topUp' | 'member';
  payType: keyof typeof providers;
  title: string;
  /**
   * In fen, a hundredth of a yuan: a top-up of 30 yuan is stored as 3000.
   */
  amount: number;
  /** Of a member's plan: whose period grows, and by how much. */
  loginId?: number;
  months?: number;
}

/**
 * Required fits because loginId and months fall back to the column default 0 when a purchase
 * leaves them out.
 */
export interface PayOrder extends Required<Purchase> {
  id: number;
  secret: string;
  state: keyof typeof orderStates;
  at: number;
}

export const openOrder = ({ db }: Platform, purchase: Purchase) =>
  db.insertRow<PayOrder>('payOrder', { ...purchase, secret: randomUUID(), at: now() });

export function endOrder(platform: Platform, id: number, state: 'paid' | 'cancelled') {
  // One statement tests and changes the state. Of two calls for the same order only the first gets
  // a row back; the second is refused before it could emit the event again.
  const order = platform.db.get<PayOrder>(
    "UPDATE payOrder SET state = ? WHERE id = ? AND state = 'open' RETURNING *",
    state,
    id,
  );
  if (!order) throw new Refusal('没有这笔待支付的订单');
  if (state === 'paid') payOrderPaid.emit(platform, order);
}

/** For what can't be delivered any more. */
export const cancelOrders = ({ db }: Platform, stationId: number, kind: Purchase['kind'], loginId = 0) =>
  db.run(
    "UPDATE payOrder SET state = 'cancelled' WHERE state = 'open' AND stationId = ? AND kind = ? AND loginId = ?",
    stationId,
    kind,
    loginId,
  );
