/**
 * Creates the tables for each station's brands and for the notes on closed ones. The composite
 * keys allow one row per station and company, which the INSERT OR IGNORE in add.do relies on.
 */
export const tables = `
-- The express companies that a station works with. status is the docking state, "99" for companies without docking.
CREATE TABLE brand (
  stationId INTEGER NOT NULL,
  companyId INTEGER NOT NULL,
  isJoin INTEGER NOT NULL DEFAULT 0,
  status TEXT NOT NULL,
  empCode TEXT NOT NULL DEFAULT '',
  PRIMARY KEY (stationId, companyId)
) WITHOUT ROWID;

-- Brands that were removed while the platform had closed their docking: adding them again doesn't lift that.
CREATE TABLE removedWhileClosed (
  stationId INTEGER NOT NULL,
  companyId INTEGER NOT NULL,
  PRIMARY KEY (stationId, companyId)
) WITHOUT ROWID;
`;
