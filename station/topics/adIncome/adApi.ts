import type { Call } from '@/station/plumbing/call';
import { today } from '@/station/plumbing/time';

export const adApi = {
  'adApi/saveAdViewNum.do': ({ db, stationId }: Call) =>
    void db.run(
      `INSERT INTO setting (stationId, name, value) VALUES (?, 'adViews:' || ?, '1')
       ON CONFLICT DO UPDATE SET value = CAST(value + 1 AS TEXT)`,
      stationId,
      today(),
    ),
};
