/**
 * Declares the SQL tables that keep stock checks: checkOrder has a check's scope, state and times,
 * and checkParcel has its parcels, joined by checkId. Parcel details are copied, not looked up, so
 * a later change to a parcel leaves them as they were. No foreign key ties the rows, so deleting a
 * check leaves its parcels.
 */
export const tables = `
-- shelfCode is empty for the whole stock, layersNum for a whole shelf. state: open, saved, cancelled or settled.
CREATE TABLE checkOrder (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  shelfCode TEXT NOT NULL,
  layersNum TEXT NOT NULL,
  state TEXT NOT NULL DEFAULT 'open',
  openedAtMs INTEGER NOT NULL,
  savedAtMs INTEGER NOT NULL DEFAULT 0
);

-- The parcels of a check as they were when it was saved; the scanned ones in the order of their list.
CREATE TABLE checkParcel (
  id INTEGER PRIMARY KEY,
  checkId INTEGER NOT NULL,
  isScanned INTEGER NOT NULL,
  parcelId INTEGER NOT NULL,
  mailNo TEXT NOT NULL,
  companyId INTEGER NOT NULL,
  frameCode TEXT NOT NULL,
  num TEXT NOT NULL,
  takeCode TEXT NOT NULL,
  recipientName TEXT NOT NULL,
  recipientMobile TEXT NOT NULL,
  recipientTail TEXT NOT NULL,
  recipientType INTEGER NOT NULL,
  type INTEGER NOT NULL,
  comment TEXT NOT NULL,
  arriveTimestamp INTEGER NOT NULL
);
CREATE INDEX checkParcelByCheck ON checkParcel (checkId, isScanned);
`;
