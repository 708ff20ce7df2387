export const tables = `
-- Couriers who bring parcels, with the terms they agreed on with the station. branchState: 0 at work, 1 ended, 2 applied.
CREATE TABLE courier (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  expId INTEGER NOT NULL UNIQUE,
  expName TEXT NOT NULL,
  userMobile TEXT NOT NULL,
  expType INTEGER NOT NULL DEFAULT 1,
  branchState TEXT NOT NULL DEFAULT '0',
  createTime INTEGER NOT NULL,
  cooperationTime INTEGER NOT NULL DEFAULT 0,
  largeSinglePrice INTEGER NOT NULL,
  singlePrice INTEGER NOT NULL,
  largeModifiedPrice INTEGER NOT NULL DEFAULT 0,
  modifiedPrice INTEGER NOT NULL DEFAULT 0,
  largeModifiedTime INTEGER NOT NULL DEFAULT 0,
  modifiedTime INTEGER NOT NULL DEFAULT 0,
  proxyAuditStatus INTEGER NOT NULL DEFAULT 1,
  subsidySinglePrice INTEGER NOT NULL DEFAULT 0,
  continualUse TEXT NOT NULL DEFAULT '0',
  accountingPeriod INTEGER NOT NULL DEFAULT 7,
  accountCycle TEXT NOT NULL DEFAULT '1',
  expMoney INTEGER NOT NULL DEFAULT 0
);
CREATE INDEX courierByStation ON courier (stationId, branchState);

-- The brands a courier works for, and those he has asked to add.
CREATE TABLE courierBrand (
  expId INTEGER NOT NULL,
  companyId INTEGER NOT NULL,
  isWanted INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (expId, companyId)
) WITHOUT ROWID;

-- What a courier owes the station for one day's parcels. status: 2 waits, 3 settled; payType 4: settled offline.
CREATE TABLE bill (
  accountId TEXT PRIMARY KEY,
  stationId INTEGER NOT NULL,
  expId INTEGER NOT NULL,
  day TEXT NOT NULL,
  payTime INTEGER NOT NULL,
  status INTEGER NOT NULL DEFAULT 2,
  payType INTEGER NOT NULL DEFAULT 0,
  largeParcelInputNum INTEGER NOT NULL,
  parcelInputNum INTEGER NOT NULL,
  frozenAmount INTEGER NOT NULL,
  UNIQUE (stationId, expId, day)
);
`;
