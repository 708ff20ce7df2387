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
`;
