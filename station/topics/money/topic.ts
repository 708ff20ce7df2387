import type { Topic } from '@/station/plumbing/topic';
import { now } from '@/station/plumbing/time';
import { accountApi } from './accountApi';
import { book, held } from './ledger';
import { tables } from './tables';

/** A station's balances, and the ledger that explains them. */
export const money: Topic = {
  tables,
  operations: [accountApi],
  seeds: {
    // Enough SMS for the notices of its whole history, then what is left of them.
    station({ platform, stationId, size }) {
      if (size) book(platform, stationId, 'buyCount', 100_000, '活动赠送短信', now() - (size.days + 1) * 86_400);
    },
    afterwards({ platform, stationId, size }) {
      if (size) book(platform, stationId, 'buyCount', 2_386 - held(platform, stationId, 'buyCount'), '活动短信到期');
    },
  },
  console: { title: '资金' },
};
