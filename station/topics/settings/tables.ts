/**
 * Creates the table of settings, whose key of station and name makes INSERT OR REPLACE overwrite
 * the earlier value.
 */
export const tables = `
-- Every switch and choice of a station, as the operations that set and query it name it.
CREATE TABLE setting (
  stationId INTEGER NOT NULL,
  name TEXT NOT NULL,
  value TEXT NOT NULL,
  PRIMARY KEY (stationId, name)
) WITHOUT ROWID;
`;
