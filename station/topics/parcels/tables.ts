export const tables = `
CREATE TABLE parcel (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  mailNo TEXT NOT NULL,
  companyId INTEGER NOT NULL,
  expId INTEGER NOT NULL DEFAULT 0,
  frameCode TEXT NOT NULL,
  num TEXT NOT NULL,
  layer TEXT NOT NULL GENERATED ALWAYS AS (substr(frameCode, 2)) STORED,
  takeCode TEXT NOT NULL GENERATED ALWAYS AS (frameCode || CASE layer WHEN '' THEN '' ELSE '-' END || num) STORED,
  -- Stands in for the id once the parcel has got another extractCode.
  extractSerial INTEGER,
  extractCode TEXT NOT NULL GENERATED ALWAYS AS (CAST(100000 + coalesce(extractSerial, id) * 569207 % 900000 AS TEXT)) VIRTUAL,
  encodeType TEXT NOT NULL DEFAULT '',
  recipientName TEXT NOT NULL DEFAULT '',
  recipientMobile TEXT NOT NULL DEFAULT '',
  recipientTail TEXT NOT NULL GENERATED ALWAYS AS (substr(recipientMobile, -4)) STORED,
  parcelStatus INTEGER NOT NULL DEFAULT 0,
  type INTEGER NOT NULL DEFAULT 0,
  isPrivacy INTEGER NOT NULL DEFAULT 0,
  sendType INTEGER NOT NULL DEFAULT 1,
  smsNoticeStatus INTEGER NOT NULL DEFAULT 0,
  weixinNoticeStatus INTEGER NOT NULL DEFAULT 0,
  voiceNoticeStatus INTEGER NOT NULL DEFAULT 0,
  noticeStatus INTEGER NOT NULL DEFAULT 1,
  parcelNoticeType TEXT NOT NULL DEFAULT '0',
  delayTime TEXT NOT NULL DEFAULT '',
  smsErrorMsg TEXT NOT NULL DEFAULT '',
  weixinErrorMsg TEXT NOT NULL DEFAULT '',
  arriveTimestamp INTEGER NOT NULL,
  arriveDay TEXT NOT NULL,
  -- Since when it lies where it lies.
  placedAtMs INTEGER NOT NULL,
  outTimestamp INTEGER,
  lastTimestamp INTEGER NOT NULL,
  inAccount TEXT NOT NULL DEFAULT '',
  outAccount TEXT NOT NULL DEFAULT '',
  outWay INTEGER,
  outSource TEXT NOT NULL DEFAULT '',
  comment TEXT NOT NULL DEFAULT '',
  signStatus INTEGER NOT NULL DEFAULT 0,
  lightDeviceCode TEXT NOT NULL DEFAULT '',
  lightDeviceColor TEXT NOT NULL DEFAULT '',
  isSelfPick INTEGER NOT NULL DEFAULT 0,
  putPicUrl TEXT NOT NULL DEFAULT '',
  picUrlAll TEXT NOT NULL DEFAULT '',
  errorPicUrl TEXT NOT NULL DEFAULT ''
);
CREATE INDEX parcelByDay ON parcel (stationId, arriveDay, takeCode);
CREATE INDEX parcelByStatus ON parcel (stationId, parcelStatus, arriveTimestamp);
CREATE INDEX parcelByMailNo ON parcel (stationId, mailNo);
CREATE INDEX parcelByMobile ON parcel (stationId, recipientMobile);
CREATE INDEX parcelPlanned ON parcel (delayTime) WHERE noticeStatus = 6;
CREATE INDEX parcelByTail ON parcel (stationId, recipientTail);

-- Parcels that couriers are bringing, as their companies announce them. type is a waybill tag, 0 to 8.
CREATE TABLE announced (
  id INTEGER PRIMARY KEY,
  mailNo TEXT NOT NULL UNIQUE,
  stationId INTEGER NOT NULL,
  companyId INTEGER NOT NULL,
  expId INTEGER NOT NULL DEFAULT 0,
  recipientName TEXT NOT NULL,
  recipientMobile TEXT NOT NULL,
  isPrivacy INTEGER NOT NULL DEFAULT 0,
  -- '1': the number is a virtual one.
  virtualNumber TEXT NOT NULL DEFAULT '2',
  -- '1': the company notifies the recipient, whose number it hides.
  substituteSms TEXT NOT NULL DEFAULT '2',
  type INTEGER NOT NULL DEFAULT 0,
  tagDesc TEXT NOT NULL DEFAULT '',
  forbidInput INTEGER NOT NULL DEFAULT 0
);

CREATE TABLE parcelLog (
  id INTEGER PRIMARY KEY,
  parcelId INTEGER NOT NULL,
  handleType INTEGER NOT NULL,
  handleTime INTEGER NOT NULL,
  status TEXT,
  account TEXT NOT NULL,
  comment TEXT NOT NULL DEFAULT ''
);
CREATE INDEX parcelLogByParcel ON parcelLog (parcelId);
`;

export const indexes = `
-- Without its condition SQLite would take it for queries that have nothing to do with a hand-out.
CREATE INDEX IF NOT EXISTS parcelByHandOut ON parcel (stationId, outTimestamp) WHERE outTimestamp IS NOT NULL;
`;
