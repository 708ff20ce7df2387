/**
 * One row per station and waybill; inserting the same pair again fails.
 */
export const tables = `
CREATE TABLE intercept (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  mailNo TEXT NOT NULL,
  companyId INTEGER NOT NULL,
  interceptType INTEGER NOT NULL,
  createdAt INTEGER NOT NULL,
  UNIQUE (stationId, mailNo)
);
`;
