/**
 * Defines where couriers, their brands, daily bills and billed parcels are stored. The tables are
 * tied by expId and billId with no foreign keys declared, so the writing code must keep them in
 * step. Each size's price has a waiting price and a start time beside it; holdDuePrices moves the
 * waiting one over once that time is above 0 and reached. A billItem keeps its own copy of both
 * prices, and fee is computed from them when read: with prices 50 and 30, changing isLarge from 0
 * to 1 turns the fee from 30 into 50. The index billRunning holds only bills with status 1.
 */
export const tables = `
-- Couriers who bring parcels, with the terms they agreed on with the station. branchState: 0 at work, 1 ended, 2 applied,
-- 3 waits for the agent.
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

-- The brands a courier works for, and those he has asked to add. isWanted: 1 asked for, -1 refused.
CREATE TABLE courierBrand (
  expId INTEGER NOT NULL,
  companyId INTEGER NOT NULL,
  isWanted INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (expId, companyId)
) WITHOUT ROWID;

-- What a courier owes the station for one day's parcels. status: 1 runs, 2 closed and open, 3 settled; payType 4: offline.
CREATE TABLE bill (
  id INTEGER PRIMARY KEY,
  accountId TEXT NOT NULL UNIQUE,
  stationId INTEGER NOT NULL,
  expId INTEGER NOT NULL,
  day TEXT NOT NULL,
  payTime INTEGER NOT NULL,
  status INTEGER NOT NULL DEFAULT 1,
  payType INTEGER NOT NULL DEFAULT 0,
  largeParcelInputNum INTEGER NOT NULL DEFAULT 0,
  parcelInputNum INTEGER NOT NULL DEFAULT 0,
  frozenAmount INTEGER NOT NULL DEFAULT 0
);
CREATE INDEX billByCourier ON bill (expId, day);
CREATE INDEX billRunning ON bill (day) WHERE status = 1;

-- A bill's parcels, each with both prices of its moment: its class may yet be corrected.
CREATE TABLE billItem (
  parcelId INTEGER PRIMARY KEY,
  billId INTEGER NOT NULL,
  isLarge INTEGER NOT NULL,
  largeSinglePrice INTEGER NOT NULL,
  singlePrice INTEGER NOT NULL,
  fee INTEGER NOT NULL GENERATED ALWAYS AS (iif(isLarge, largeSinglePrice, singlePrice)) VIRTUAL
);
CREATE INDEX billItemByBill ON billItem (billId);
`;
