/**
 * Holds the schema behind the ledger, the payout settings and the withdrawals. Amounts are whole
 * numbers, and `at` is in seconds. A fundAccount row can be inserted with its id alone: the
 * defaults mean no password and no payout account, both of which the checks refuse, one free
 * withdrawal, and a fee of 0.6 percent after that.
 */
export const tables = `
-- Every movement of the station's money and SMS; ledger.ts names the accounts.
CREATE TABLE ledger (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  account TEXT NOT NULL,
  amount INTEGER NOT NULL,
  what TEXT NOT NULL,
  at INTEGER NOT NULL
);
CREATE INDEX ledgerByStation ON ledger (stationId, account, at);

-- One for each station, under its id: the pay password, the payout account and the rule for withdrawals.
CREATE TABLE fundAccount (
  id INTEGER PRIMARY KEY,
  payPwdHash TEXT NOT NULL DEFAULT '',
  bankCard TEXT NOT NULL DEFAULT '',
  realName TEXT NOT NULL DEFAULT '',
  idCard TEXT NOT NULL DEFAULT '',
  openSubsidy INTEGER NOT NULL DEFAULT 1,
  isFreeDate INTEGER NOT NULL DEFAULT 0,
  surplusFreeTimes INTEGER NOT NULL DEFAULT 1,
  serviceChargeRate REAL NOT NULL DEFAULT 0.6
);

-- The fee is part of the amount. State is waiting, paid or rejected.
CREATE TABLE withdrawal (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  amount INTEGER NOT NULL,
  serviceCharge INTEGER NOT NULL,
  isWaived INTEGER NOT NULL,
  bankCard TEXT NOT NULL,
  state TEXT NOT NULL DEFAULT 'waiting',
  at INTEGER NOT NULL
);
`;
