/**
 * The queue's table; a null startTime or endTime means that step hasn't happened yet. The index
 * suits reading one station's tasks by createTime.
 */
export const tables = `
-- Customers who queue for their parcels. A task waits until its startTime and is done at its endTime.
CREATE TABLE pickTask (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  code INTEGER NOT NULL,
  customerMobile TEXT NOT NULL,
  parcelIds TEXT NOT NULL,
  createTime INTEGER NOT NULL,
  startTime INTEGER,
  endTime INTEGER
);
CREATE INDEX pickTaskByStation ON pickTask (stationId, createTime);
`;
