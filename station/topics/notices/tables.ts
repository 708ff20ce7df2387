/**
 * Creates the tables that record what was sent, which parcels it told of, and how far each
 * parcel's reminders have come. awaitedSms and noticeClock are keyed by parcel, so a parcel has at
 * most one row in each, and the upserts on noticeClock rely on that key. The defaults in
 * noticeClock let a row begin with either passed hours or a settled step. AUTOINCREMENT keeps the
 * id of a deleted template from being given to a new one, which matters because settings store
 * template ids.
 */
export const tables = `
-- All that the station platform sends to people: type 1 WeChat, 2 SMS, 3 voice call.
CREATE TABLE message (
  id INTEGER PRIMARY KEY,
  stationId INTEGER,
  type INTEGER NOT NULL,
  mobile TEXT NOT NULL,
  content TEXT NOT NULL,
  code TEXT NOT NULL DEFAULT '',
  noticeStatus INTEGER NOT NULL,
  errorMsg TEXT NOT NULL DEFAULT '',
  sentAt INTEGER NOT NULL
);

-- One message may tell of several parcels.
CREATE TABLE messageParcel (
  parcelId INTEGER NOT NULL,
  messageId INTEGER NOT NULL,
  PRIMARY KEY (parcelId, messageId)
) WITHOUT ROWID;

-- The SMS of a parcel's newest notice, while the carrier's receipt is due.
CREATE TABLE awaitedSms (
  parcelId INTEGER PRIMARY KEY,
  messageId INTEGER NOT NULL
);

-- Calls that ask "pick-up or delivery", and the key that was pressed.
CREATE TABLE askingCall (
  messageId INTEGER PRIMARY KEY,
  answer TEXT NOT NULL DEFAULT ''
);

-- The hours that the console has let pass for a parcel, and the last reminder step that was sent or passed over.
CREATE TABLE noticeClock (
  parcelId INTEGER PRIMARY KEY,
  passedHours REAL NOT NULL DEFAULT 0,
  settledStep INTEGER NOT NULL DEFAULT 0
);

-- Notice templates; those of station 0 belong to the platform. templateStatus: 0 under review, 1 approved, 2 refused.
CREATE TABLE template (
  templateId INTEGER PRIMARY KEY AUTOINCREMENT,
  stationId INTEGER NOT NULL DEFAULT 0,
  templateSince TEXT NOT NULL,
  templateContent TEXT NOT NULL,
  templateStatus INTEGER NOT NULL DEFAULT 1,
  remarks TEXT NOT NULL DEFAULT ''
);
`;
