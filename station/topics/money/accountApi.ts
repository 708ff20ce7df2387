import type { Call } from '@/station/plumbing/call';

export const accountApi = {
  /** What the station can withdraw, in fen. */
  'accountApi/myAccountBalance.do': ({ db, stationId }: Call) => ({
    money: db.one('SELECT balance FROM station WHERE id = ?', stationId),
  }),
};
