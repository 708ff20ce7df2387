/**
 * Creates the shelf table, whose unique pair of stationId and shelfCode is the conflict target
 * that updateShelf.do needs.
 */
export const tables = `
CREATE TABLE shelf (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  position INTEGER NOT NULL,
  shelfCode TEXT NOT NULL,
  layersNum INTEGER NOT NULL DEFAULT 0,
  expressCompany TEXT NOT NULL DEFAULT '无',
  UNIQUE (stationId, shelfCode)
);
`;
