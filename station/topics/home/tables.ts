/**
 * Lays out the two tables of the home topic as SQL: messages addressed to one station each, and
 * popups, which carry no station and so hold for the platform as a whole. The index serves reading
 * a station's messages in order of time.
 */
export const tables = `
-- What the platform tells a station; those with rotates = 1 also take turns on the home screen.
CREATE TABLE pushRecord (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  title TEXT NOT NULL,
  content TEXT NOT NULL,
  rotates INTEGER NOT NULL DEFAULT 0,
  isRead INTEGER NOT NULL DEFAULT 0,
  sentAt INTEGER NOT NULL
);
CREATE INDEX pushRecordByStation ON pushRecord (stationId, sentAt);

-- What the platform shows over the home screen, or (location "2") while the app starts.
CREATE TABLE popup (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  location TEXT NOT NULL DEFAULT '',
  type INTEGER NOT NULL,
  title TEXT NOT NULL DEFAULT '',
  content TEXT NOT NULL DEFAULT '',
  frequency INTEGER NOT NULL DEFAULT 2,
  isDisplay INTEGER NOT NULL DEFAULT 1,
  link TEXT NOT NULL DEFAULT '',
  buttonOne TEXT NOT NULL DEFAULT '',
  buttonTwo TEXT NOT NULL DEFAULT ''
);
`;
