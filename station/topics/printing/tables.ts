export const tables = `
-- Boxes that print for the platform. Whose they are is 0 until a station binds them.
CREATE TABLE printBox (
  id INTEGER PRIMARY KEY,
  deviceId TEXT NOT NULL UNIQUE,
  deviceName TEXT NOT NULL,
  stationId INTEGER NOT NULL DEFAULT 0,
  isDefault INTEGER NOT NULL DEFAULT 0,
  boundAt INTEGER NOT NULL DEFAULT 0,
  wifiName TEXT NOT NULL DEFAULT ''
);

-- What they have printed; commands is a list as JSON.
CREATE TABLE print (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  deviceId TEXT NOT NULL,
  deviceName TEXT NOT NULL,
  content TEXT NOT NULL,
  commands TEXT NOT NULL,
  printedAt INTEGER NOT NULL
);

CREATE TABLE labelRun (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  day TEXT NOT NULL,
  type TEXT NOT NULL,
  letter TEXT NOT NULL,
  startNum TEXT NOT NULL,
  endNum TEXT NOT NULL,
  addTime TEXT NOT NULL
);
`;
