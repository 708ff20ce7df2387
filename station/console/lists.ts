/*
 * Reads the console's lists from the platform it is handed. No query filters by station, so the
 * rows of all stations come together, and each stops at 200 or 500 rows. Only the captchas come
 * from outside the database, with no limit set here.
 */
import { companyName } from '../catalogue';
import type { Platform } from '../platform';

/** What people received, newest first. */
export const listSms = ({ db }: Platform) =>
  db.all('SELECT id, stationId, mobile, content, code, noticeStatus, errorMsg, sentAt FROM message WHERE type = 2 ORDER BY sentAt DESC, id DESC LIMIT 200');

export const listCaptchas = ({ captchas }: Platform) => captchas.list();

export const listPrints = ({ db }: Platform) => db.all('SELECT * FROM print ORDER BY id DESC LIMIT 200');

/** The parcels changed last. */
export const listParcels = ({ db }: Platform) =>
  db.all('SELECT id AS parcelId, * FROM parcel ORDER BY lastTimestamp DESC, id DESC LIMIT 500');

/**
 * Higher ids come first, so beyond 200 rows the lowest ids fall away.
 */
export const listFeedback = ({ db }: Platform) => db.all('SELECT * FROM feedback ORDER BY id DESC LIMIT 200');

/** What couriers are bringing: these waybills are known to their companies. */
export const listArrivals = ({ db }: Platform) =>
  db
    .all<{ companyId: number }>('SELECT stationId, mailNo, companyId, recipientName, recipientMobile, type FROM announced ORDER BY stationId, id LIMIT 500')
    .map(parcel => ({ ...parcel, companyName: companyName(parcel.companyId) }));
