export const tables = `
-- Couriers of the shared warehouses. stationId is 0 while unbound; refusal is why the warehouse takes no uploads.
CREATE TABLE coMatchAccount (
  expId INTEGER PRIMARY KEY,
  cooperationCode TEXT NOT NULL UNIQUE,
  expName TEXT NOT NULL,
  expMobile TEXT NOT NULL,
  siteName TEXT NOT NULL,
  stationId INTEGER NOT NULL DEFAULT 0,
  bindTime INTEGER NOT NULL DEFAULT 0,
  bindOrder INTEGER NOT NULL DEFAULT 0,
  refusal TEXT NOT NULL DEFAULT ''
);

-- What a bound account does for a brand: 0 nothing, 1 arrival and dispatch, 2 dispatch.
CREATE TABLE coMatchBrand (
  expId INTEGER NOT NULL,
  companyId INTEGER NOT NULL,
  opreationType INTEGER NOT NULL,
  PRIMARY KEY (expId, companyId)
) WITHOUT ROWID;

-- mailType is "arr" or "disp"; failure is empty once the record is uploaded.
CREATE TABLE coMatchRecord (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  expId INTEGER NOT NULL,
  companyId INTEGER NOT NULL,
  mailNo TEXT NOT NULL,
  mailType TEXT NOT NULL,
  day TEXT NOT NULL,
  at INTEGER NOT NULL,
  failure TEXT NOT NULL
);
CREATE INDEX coMatchRecordByDay ON coMatchRecord (stationId, day);
`;
