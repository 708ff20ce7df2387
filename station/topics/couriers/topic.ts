/*
 * Plugs the courier tables, API, console part and seeds into the station. Bills follow the parcels
 * through events: an intake puts the parcel on a bill, an edit passes the state before it so that
 * the bill can be corrected. A timer calls passMidnight every 60 seconds, so that work must bear
 * being repeated within a day.
 */
import type { Topic } from '@/station/plumbing/topic';
import { parcelEdited, parcelTakenIn } from '@/station/topics/parcels/events';
import { billParcel, correctBill, passMidnight } from './bills';
import { consolePart } from './console';
import { addAgentCases, addSpecialCases, settleMostBills } from './history';
import { addCouriers } from './seeds';
import { stationCooperationApi } from './stationCooperationApi';
import { tables } from './tables';

/** Who brings the parcels, on what terms, and their bills. */
export const couriers: Topic = {
  tables,
  operations: [stationCooperationApi],
  reactions: [
    parcelTakenIn.on(({ db }, { parcel, at }) => billParcel(db, parcel, at)),
    parcelEdited.on(({ db }, { parcel, before }) => correctBill(db, parcel, before)),
  ],
  timers: [{ seconds: 60, work: ({ db }) => passMidnight(db) }],
  seeds: {
    station({ platform, stationId, size, random }) {
      if (size) addCouriers(platform, stationId, random);
    },
    afterwards({ platform, dataSet, account, stationId, size }) {
      if (!size) return;
      // Comes before settleMostBills, so what it adds is already there when bills are settled.
      if (dataSet === 'demo' && account.userName === 'station2') addAgentCases(platform, stationId);
      settleMostBills(platform, stationId);
      // Comes after settleMostBills, which therefore doesn't see what is added here.
      if (dataSet === 'demo' && account.userName === 'station1') addSpecialCases(platform, stationId);
    },
  },
  console: consolePart,
};
