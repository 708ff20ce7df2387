/**
 * Holds the SQL that creates the recipient, label and link tables. A mobile number occurs once per
 * userId, a label text once per station, and a pair of contact and label once. No foreign key ties
 * recipientLabel to the other two tables, so deleting a contact or a label does not by itself
 * remove its links.
 */
export const tables = `
-- Phones keep the ids, so that of a deleted contact is never given again.
CREATE TABLE recipient (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  userId INTEGER NOT NULL,
  recipientName TEXT NOT NULL DEFAULT '',
  recipientMobile TEXT NOT NULL,
  recipientPhone TEXT NOT NULL DEFAULT '',
  provinceName TEXT NOT NULL DEFAULT '',
  cityName TEXT NOT NULL DEFAULT '',
  areaName TEXT NOT NULL DEFAULT '',
  address TEXT NOT NULL DEFAULT '',
  status INTEGER NOT NULL DEFAULT 0,
  sendType INTEGER NOT NULL DEFAULT 1,
  isAgreementCustomer INTEGER NOT NULL DEFAULT 0,
  customerType INTEGER NOT NULL DEFAULT 1,
  authentication INTEGER NOT NULL DEFAULT 0,
  isFan INTEGER NOT NULL DEFAULT 0,
  createTime TEXT NOT NULL,
  UNIQUE (userId, recipientMobile)
);
CREATE INDEX recipientByStation ON recipient (userId);

-- Those of station 0 belong to the platform, and every station has them.
CREATE TABLE label (
  labelId INTEGER PRIMARY KEY AUTOINCREMENT,
  stationId INTEGER NOT NULL,
  label TEXT NOT NULL,
  UNIQUE (stationId, label)
);

CREATE TABLE recipientLabel (
  recipientId INTEGER NOT NULL,
  labelId INTEGER NOT NULL,
  PRIMARY KEY (recipientId, labelId)
) WITHOUT ROWID;
`;
