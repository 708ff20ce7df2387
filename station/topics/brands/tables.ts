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
`;
