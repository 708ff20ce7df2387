import type { Call } from './call';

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
  const last = db.one<number>(
    'SELECT expId FROM parcel WHERE stationId = ? AND companyId = ? AND expId > 0 ORDER BY id DESC LIMIT 1',
    stationId,
    companyId,
  );
  const usual = expNames.find(({ expId }) => expId === last) ?? expNames[0];
  return { expNames, ...(usual && { expId: usual.expId }) };
}
