import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';

/** Columns of the table `station`, each the sum of its ledger rows. All count fen, but `buyCount` counts SMS. */
export const accountTitles = {
  /** What can be withdrawn; the app calls it `money`. */
  balance: '余额',
  withdrawalsMoney: '提现中金额',
  frozenAmount: '冻结金额',
  securityDeposit: '保证金',
  subsidy: '补贴',
  trialRevenue: '试运营收益',
  /** Pays for services. */
  consumeMoney: '账户余额',
  buyCount: '短信余额',
};

export type Account = keyof typeof accountTitles;

/** An account that a topic adds. It has no column: what it holds is the sum of its ledger rows. */
export interface TopicAccount {
  name: string;
  title: string;
}

export const held = ({ db }: Pick<Platform, 'db'>, stationId: number, account: Account | TopicAccount) =>
  (typeof account === 'string'
    ? db.one<number>(`SELECT ${account} FROM station WHERE id = ?`, stationId)
    : db.one<number>('SELECT sum(amount) FROM ledger WHERE stationId = ? AND account = ?', stationId, account.name)) ??
  0;

/** The only way into (or, below zero, out of) a station's account. Refuses to take more than it holds. */
export function book(
  platform: Platform,
  stationId: number,
  account: Account | TopicAccount,
  amount: number,
  what: string,
  at = now(),
) {
  const { name, title } = typeof account === 'string' ? { name: account, title: accountTitles[account] } : account;
  const remains = held(platform, stationId, account) + amount;
  if (!Number.isSafeInteger(remains)) throw new Refusal('金额不正确');
  if (remains < 0) throw new Refusal(`${title}不足`);
  platform.db.insert('ledger', { stationId, account: name, amount, what, at });
  if (typeof account === 'string') platform.db.update('station', stationId, { [account]: remains });
}
