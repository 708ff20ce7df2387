import type { Topic } from '@/station/plumbing/topic';
import { stationCreated } from '@/station/topics/accounts/events';
import { accountApi } from './accountApi';
import { consolePart } from './console';
import { recordPages } from './recordPages';
import { seeds } from './seeds';
import { tables } from './tables';

/** A station's balances, the ledger that explains them, and withdrawals. */
export const money: Topic = {
  tables,
  operations: [accountApi],
  pages: recordPages,
  reactions: [stationCreated.on(({ db }, { stationId }) => db.insert('fundAccount', { id: stationId }))],
  seeds,
  console: consolePart,
};
