/**
 * The tables behind stations and sign-in. A station has one login per `subName`, a session points
 * to its login by `loginId`, and a verification stands alone, tied to a mobile number. No foreign
 * keys are declared, so code that removes a login must remove its sessions too. Apart from the
 * primary keys, columns refuse NULL; an empty text or 0 means nothing is set. A new station needs
 * only `userName`, `userMobile` and `stationName`, as the rest have defaults. Login ids are never
 * reused, so a leftover session can't pass to a later login.
 */
export const tables = `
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
  withdrawalsMoney INTEGER NOT NULL DEFAULT 0,
  frozenAmount INTEGER NOT NULL DEFAULT 0,
  securityDeposit INTEGER NOT NULL DEFAULT 0,
  subsidy INTEGER NOT NULL DEFAULT 0,
  trialRevenue INTEGER NOT NULL DEFAULT 0,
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
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  stationId INTEGER NOT NULL,
  subName TEXT NOT NULL DEFAULT '',
  passwordHash TEXT NOT NULL,
  sealedDigest TEXT NOT NULL,
  needsVerification INTEGER NOT NULL DEFAULT 0,
  subRealName TEXT NOT NULL DEFAULT '',
  -- Status 1 is enabled, 2 disabled. Type 1 is free, 2 is paid for until expireTime.
  status INTEGER NOT NULL DEFAULT 1,
  type INTEGER NOT NULL DEFAULT 1,
  expireTime INTEGER NOT NULL DEFAULT 0,
  -- Addresses that a member signed before this time open nothing any more.
  signsFrom INTEGER NOT NULL DEFAULT 0,
  UNIQUE (stationId, subName)
);

CREATE TABLE session (
  tokenHash TEXT PRIMARY KEY,
  loginId INTEGER NOT NULL,
  createdAt INTEGER NOT NULL
);

CREATE TABLE verification (
  id TEXT PRIMARY KEY,
  wrongGuesses INTEGER NOT NULL DEFAULT 0,
  mobile TEXT NOT NULL,
  code TEXT NOT NULL,
  createdAt INTEGER NOT NULL
);
`;
