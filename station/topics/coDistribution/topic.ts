import type { Topic } from '@/station/plumbing/topic';
import { parcelTakenIn } from '@/station/topics/parcels/events';
import { accountApi } from './accounts';
import { consolePart } from './console';
import { helpPage, riskPage } from './pages';
import { recordApi, recordParcel } from './records';
import { seeds } from './seeds';
import { tables } from './tables';

/** Couriers' co-distribution accounts, and the records uploaded for them. */
export const coDistribution: Topic = {
  tables,
  operations: [accountApi, recordApi],
  pages: { '/gongpei/index.html': helpPage, '/index.php?a=risk_statement': riskPage },
  reactions: [parcelTakenIn.on(({ db }, { parcel, at }) => recordParcel(db, parcel, at))],
  seeds,
  console: consolePart,
};
