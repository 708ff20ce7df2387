import type { Topic } from '@/station/plumbing/topic';
import { accountApi } from './accountApi';
import { tables } from './tables';

/** A station's balances, and the ledger that explains them. */
export const money: Topic = {
  tables,
  operations: [accountApi],
  seeds: {
    // Enough SMS for the notices of its whole history, then what is left of them.
    station({ db, stationId, size }) {
      if (size) db.update('station', stationId, { buyCount: 100_000 });
    },
    afterwards({ db, stationId, size }) {
      if (size) db.update('station', stationId, { buyCount: 2_386 });
    },
  },
  console: { title: '资金' },
};
