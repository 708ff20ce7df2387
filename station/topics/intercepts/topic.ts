/*
 * Joins the intercept table and operations into a topic and seeds sample entries from the
 * station's newest announced waybills, which therefore have to exist before the seeding runs.
 */
import { now } from '@/station/plumbing/time';
import type { Topic } from '@/station/plumbing/topic';
import { intercept } from './intercept';
import { tables } from './tables';

/** Waybills that a station wants to be warned of. */
export const intercepts: Topic = {
  tables,
  operations: [intercept],
  seeds: {
    afterwards({ db, stationId, size, random }) {
      if (!size) return;
      const waybills = db.all<object>(
        'SELECT mailNo, companyId FROM announced WHERE stationId = ? ORDER BY id DESC LIMIT 18',
        stationId,
      );
      // Six hours apart: the eighteenth is 17 * 6 = 102 hours old, still within the seven days
      // that the queries look back.
      waybills.forEach((waybill, index) =>
        db.insert('intercept', {
          stationId,
          ...waybill,
          interceptType: random.pick([1, 2, 3, 3, 3, 7, 8]),
          createdAt: now() - index * 6 * 3600,
        }),
      );
    },
  },
};
