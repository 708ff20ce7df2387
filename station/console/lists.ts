import type { Platform } from '../platform';

/** What people received, newest first. */
export const listSms = ({ db }: Platform) =>
  db.all('SELECT id, stationId, mobile, content, code, noticeStatus, errorMsg, sentAt FROM message WHERE type = 2 ORDER BY sentAt DESC, id DESC LIMIT 200');

export const listCaptchas = ({ captchas }: Platform) => captchas.list();

export const listPrints = ({ db }: Platform) => db.all('SELECT * FROM print ORDER BY id DESC LIMIT 200');

/** The parcels changed last. */
export const listParcels = ({ db }: Platform) =>
  db.all('SELECT id AS parcelId, * FROM parcel ORDER BY lastTimestamp DESC, id DESC LIMIT 500');
