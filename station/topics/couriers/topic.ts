import type { Topic } from '@/station/plumbing/topic';
import { makeBills } from './bills';
import { consolePart } from './console';
import { addCouriers, settleMostBills } from './seeds';
import { stationCooperationApi } from './stationCooperationApi';
import { tables } from './tables';

/** Who brings the parcels, on what terms, and their bills. */
export const couriers: Topic = {
  tables,
  operations: [stationCooperationApi],
  seeds: {
    station({ platform, stationId, size, random }) {
      if (size) addCouriers(platform, stationId, random);
    },
    afterwards({ db, stationId }) {
      makeBills(db, stationId);
      settleMostBills(db, stationId);
    },
  },
  console: consolePart,
};
