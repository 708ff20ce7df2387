import type { Platform } from '@/station/plumbing/platform';
import { now } from '@/station/plumbing/time';

export type Account = 'balance' | 'consumeMoney';

/** Moves money into (or, below zero, out of) one of a station's accounts. */
export function book({ db }: Platform, stationId: number, account: Account, amount: number, what: string, at = now()) {
  db.insert('ledger', { stationId, account, amount, what, at });
  db.run(`UPDATE station SET ${account} = ${account} + ? WHERE id = ?`, amount, stationId);
}
