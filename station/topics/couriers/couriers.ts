import type { Call, Request } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';

interface Courier {
  expId: number;
  expName: string;
}

/** The couriers who bring a company's parcels; the usual one is who brought the last. */
export function couriersOf({ db, stationId }: Call, companyId: number) {
  const expNames = db.all<Courier>(
    `SELECT expId, expName FROM courier JOIN courierBrand USING (expId)
     WHERE stationId = ? AND companyId = ? AND isWanted = 0 AND branchState = '0' ORDER BY expId`,
    stationId,
    companyId,
  );
  // The + has SQLite read the newest parcels first, where it would sort the whole history.
  const last =
    expNames.length > 1 &&
    db.one<number>(
      'SELECT expId FROM parcel WHERE +stationId = ? AND companyId = ? AND expId > 0 ORDER BY id DESC LIMIT 1',
      stationId,
      companyId,
    );
  const usual = expNames.find(({ expId }) => expId === last) ?? expNames[0];
  return { expNames, ...(usual && { expId: usual.expId }) };
}

/** The courier that a request names, 0 for none. One whose cooperation has ended may still have brought the parcel. */
export function namedCourier({ db, stationId }: Call, request: Request) {
  const expId = request.number('expId');
  if (expId && !db.one('SELECT 1 FROM courier WHERE expId = ? AND stationId = ?', expId, stationId))
    throw new Refusal('合作快递员不存在');
  return expId;
}

/** Who brought a parcel that comes in. Where the phone's batch of unsent scans names nobody, it is the company's usual courier. */
export function bringingCourier(call: Call, request: Request) {
  if (call.text('submitPoint') !== 'localBatch' || request.has('expId')) return namedCourier(call, request);
  return couriersOf(call, request.number('companyId')).expId ?? 0;
}
