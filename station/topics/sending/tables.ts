export const tables = `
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
`;
