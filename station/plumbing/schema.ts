import { createHash } from 'node:crypto';

// Times are whole Unix seconds, money whole fen, weights whole grams, days "20261226".
export const schema = `
CREATE TABLE station (
  id INTEGER PRIMARY KEY,
  userName TEXT NOT NULL UNIQUE,
  userMobile TEXT NOT NULL UNIQUE,
  stationName TEXT NOT NULL,
  stationType INTEGER NOT NULL DEFAULT 1,
  userStatus INTEGER NOT NULL DEFAULT 1,
  message TEXT NOT NULL DEFAULT '',
  toPage TEXT NOT NULL DEFAULT '',
  toPageMessage TEXT NOT NULL DEFAULT '',
  professional INTEGER NOT NULL DEFAULT 0,
  agreementProtocol INTEGER NOT NULL DEFAULT 0,
  reachStandard INTEGER NOT NULL DEFAULT 1,
  proxyId TEXT NOT NULL DEFAULT '',
  proxyName TEXT NOT NULL DEFAULT '',
  siteCode TEXT NOT NULL DEFAULT '',
  rechargePop TEXT NOT NULL DEFAULT '',
  expireTime TEXT NOT NULL DEFAULT '',
  consumeMoney INTEGER NOT NULL DEFAULT 0,
  buyCount INTEGER NOT NULL DEFAULT 0,
  balance INTEGER NOT NULL DEFAULT 0,
  userCradNo TEXT NOT NULL DEFAULT '',
  userRealName TEXT NOT NULL DEFAULT '',
  idCardFrontUrl TEXT NOT NULL DEFAULT '',
  idCardBackUrl TEXT NOT NULL DEFAULT '',
  sealedSuperPassword TEXT NOT NULL DEFAULT '',
  userPhone TEXT NOT NULL DEFAULT '',
  storeTime TEXT NOT NULL DEFAULT '',
  provinceId TEXT NOT NULL DEFAULT '', provinceName TEXT NOT NULL DEFAULT '',
  cityId TEXT NOT NULL DEFAULT '', cityName TEXT NOT NULL DEFAULT '',
  areaId TEXT NOT NULL DEFAULT '', areaName TEXT NOT NULL DEFAULT '',
  streetId TEXT NOT NULL DEFAULT '', streetName TEXT NOT NULL DEFAULT '',
  address TEXT NOT NULL DEFAULT '',
  lat TEXT NOT NULL DEFAULT '', lng TEXT NOT NULL DEFAULT '',
  url TEXT NOT NULL DEFAULT '',
  -- A new name and address that wait for the platform's review, and how the last review ended: 1 waits, 2 passed, 3 failed.
  wantedProfile TEXT NOT NULL DEFAULT '',
  chickResults INTEGER NOT NULL DEFAULT 2,
  chickWhy TEXT NOT NULL DEFAULT ''
);

-- Who may sign in to a station: its owner (empty subName) and the members of the team.
CREATE TABLE login (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  subName TEXT NOT NULL DEFAULT '',
  passwordHash TEXT NOT NULL,
  sealedDigest TEXT NOT NULL,
  needsVerification INTEGER NOT NULL DEFAULT 0,
  UNIQUE (stationId, subName)
);
CREATE TABLE session (
  tokenHash TEXT PRIMARY KEY,
  loginId INTEGER NOT NULL,
  createdAt INTEGER NOT NULL
);
CREATE TABLE verification (
  id TEXT PRIMARY KEY,
  mobile TEXT NOT NULL,
  code TEXT NOT NULL,
  createdAt INTEGER NOT NULL
);

-- Every switch and choice of a station, as the operations that set and query it name it.
CREATE TABLE setting (
  stationId INTEGER NOT NULL,
  name TEXT NOT NULL,
  value TEXT NOT NULL,
  PRIMARY KEY (stationId, name)
) WITHOUT ROWID;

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
  extractCode TEXT NOT NULL GENERATED ALWAYS AS (CAST(100000 + id * 569207 % 900000 AS TEXT)) VIRTUAL,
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

-- Parcels that customers send through the station.
CREATE TABLE sendOrder (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  orderNum TEXT NOT NULL UNIQUE,
  orderState INTEGER NOT NULL DEFAULT 5,
  paymentState INTEGER NOT NULL DEFAULT 0,
  online INTEGER NOT NULL DEFAULT 0,
  refundStatus TEXT NOT NULL DEFAULT '',
  status INTEGER NOT NULL DEFAULT 0,
  orderSource INTEGER NOT NULL DEFAULT 1,
  isUsedStationName INTEGER NOT NULL DEFAULT 0,
  orderType INTEGER NOT NULL DEFAULT 2,
  weight INTEGER NOT NULL DEFAULT 1000,
  note TEXT NOT NULL DEFAULT '',
  money INTEGER NOT NULL,
  couponMoney INTEGER NOT NULL DEFAULT 0,
  sendName TEXT NOT NULL, sendPhone TEXT NOT NULL,
  sendProvince TEXT NOT NULL, sendCity TEXT NOT NULL, sendArea TEXT NOT NULL, sendAddress TEXT NOT NULL,
  receiveName TEXT NOT NULL, receivePhone TEXT NOT NULL,
  receiveProvince TEXT NOT NULL, receivePlace TEXT NOT NULL, receiveArea TEXT NOT NULL, receiveDetailPlace TEXT NOT NULL,
  expressId INTEGER NOT NULL,
  expressNum TEXT NOT NULL DEFAULT '',
  expressNumType INTEGER NOT NULL DEFAULT 0,
  expressNumSource INTEGER NOT NULL DEFAULT 0,
  takePhotos TEXT NOT NULL DEFAULT '',
  time INTEGER NOT NULL,
  printTime INTEGER, sendTime INTEGER, payTime INTEGER, cancelTime INTEGER, confirmPriceTime INTEGER, updateTime INTEGER
);
CREATE INDEX sendOrderByTime ON sendOrder (stationId, time);
-- Numbered stickers that a station prints ahead: who scans one places an order with it.
CREATE TABLE sticker (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  orderId INTEGER NOT NULL DEFAULT 0
);

-- Every movement of the station's money; account "balance" can be withdrawn, "consumeMoney" pays for services.
CREATE TABLE ledger (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  account TEXT NOT NULL,
  amount INTEGER NOT NULL,
  what TEXT NOT NULL,
  at INTEGER NOT NULL
);
CREATE INDEX ledgerByStation ON ledger (stationId, account, at);

CREATE TABLE labelRun (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  day TEXT NOT NULL,
  type TEXT NOT NULL,
  startNum TEXT NOT NULL,
  endNum TEXT NOT NULL,
  addTime TEXT NOT NULL
);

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
CREATE TABLE label (
  labelId INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  label TEXT NOT NULL,
  UNIQUE (stationId, label)
);
CREATE TABLE recipientLabel (
  recipientId INTEGER NOT NULL,
  labelId INTEGER NOT NULL,
  PRIMARY KEY (recipientId, labelId)
) WITHOUT ROWID;

CREATE TABLE shelf (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  position INTEGER NOT NULL,
  shelfCode TEXT NOT NULL,
  layersNum INTEGER NOT NULL DEFAULT 0,
  expressCompany TEXT NOT NULL DEFAULT '无',
  UNIQUE (stationId, shelfCode)
);

CREATE TABLE intercept (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  mailNo TEXT NOT NULL,
  companyId INTEGER NOT NULL,
  interceptType INTEGER NOT NULL,
  createdAt INTEGER NOT NULL,
  UNIQUE (stationId, mailNo)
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

-- The express companies that a station works with. status is the docking state, "99" for companies without docking.
CREATE TABLE brand (
  stationId INTEGER NOT NULL,
  companyId INTEGER NOT NULL,
  isJoin INTEGER NOT NULL DEFAULT 0,
  status TEXT NOT NULL,
  empCode TEXT NOT NULL DEFAULT '',
  PRIMARY KEY (stationId, companyId)
) WITHOUT ROWID;

-- Couriers who bring parcels, with the terms they agreed on with the station. branchState: 0 at work, 1 ended, 2 applied.
CREATE TABLE courier (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  expId INTEGER NOT NULL UNIQUE,
  expName TEXT NOT NULL,
  userMobile TEXT NOT NULL,
  expType INTEGER NOT NULL DEFAULT 1,
  branchState TEXT NOT NULL DEFAULT '0',
  createTime INTEGER NOT NULL,
  cooperationTime INTEGER NOT NULL DEFAULT 0,
  largeSinglePrice INTEGER NOT NULL,
  singlePrice INTEGER NOT NULL,
  largeModifiedPrice INTEGER NOT NULL DEFAULT 0,
  modifiedPrice INTEGER NOT NULL DEFAULT 0,
  largeModifiedTime INTEGER NOT NULL DEFAULT 0,
  modifiedTime INTEGER NOT NULL DEFAULT 0,
  proxyAuditStatus INTEGER NOT NULL DEFAULT 1,
  subsidySinglePrice INTEGER NOT NULL DEFAULT 0,
  continualUse TEXT NOT NULL DEFAULT '0',
  accountingPeriod INTEGER NOT NULL DEFAULT 7,
  accountCycle TEXT NOT NULL DEFAULT '1',
  expMoney INTEGER NOT NULL DEFAULT 0
);
CREATE INDEX courierByStation ON courier (stationId, branchState);
-- The brands a courier works for, and those he has asked to add.
CREATE TABLE courierBrand (
  expId INTEGER NOT NULL,
  companyId INTEGER NOT NULL,
  isWanted INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (expId, companyId)
) WITHOUT ROWID;
-- What a courier owes the station for one day's parcels. status: 2 waits, 3 settled; payType 4: settled offline.
CREATE TABLE bill (
  accountId TEXT PRIMARY KEY,
  stationId INTEGER NOT NULL,
  expId INTEGER NOT NULL,
  day TEXT NOT NULL,
  payTime INTEGER NOT NULL,
  status INTEGER NOT NULL DEFAULT 2,
  payType INTEGER NOT NULL DEFAULT 0,
  largeParcelInputNum INTEGER NOT NULL,
  parcelInputNum INTEGER NOT NULL,
  frozenAmount INTEGER NOT NULL,
  UNIQUE (stationId, expId, day)
);
`;

/** Changes with the layout: an older file is then laid out anew and filled with the default data set. */
export const schemaVersion = createHash('sha256').update(schema).digest().readInt32BE() & 0x7fffffff;
