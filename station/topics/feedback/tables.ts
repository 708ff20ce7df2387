/**
 * Keeps feedback and its answer in one row; an empty reply means it still waits.
 */
export const tables = `
CREATE TABLE feedback (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  contact TEXT NOT NULL,
  content TEXT NOT NULL,
  annex TEXT NOT NULL,
  type TEXT NOT NULL,
  addTime TEXT NOT NULL,
  reply TEXT NOT NULL DEFAULT '',
  isReplyRead INTEGER NOT NULL DEFAULT 0
);
`;
