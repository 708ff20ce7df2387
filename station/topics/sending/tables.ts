/**
 * Creates the tables for orders, stickers, couriers, verified senders, payments and statements.
 * Other tables point to sendOrder by a plain orderId with no foreign key, and a sticker with
 * orderId 0 has no order yet. Money is in fen, weight in grams and time in Unix seconds, so the
 * default weight of 1000 is one kilogram. payToken can be UNIQUE although many orders have none,
 * because SQLite lets NULL repeat. The unique pairs of station with company or phone allow one row
 * each, and sendOrderByTime fits the queries by station and period. The notes inside the string
 * are SQL comments and reach the database with it.
 */
export const tables = `
-- Parcels that customers send through the station. Stickers and payments outlive an order, so no id is given twice.
CREATE TABLE sendOrder (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  stationId INTEGER NOT NULL,
  orderNum TEXT NOT NULL DEFAULT '',
  orderState INTEGER NOT NULL DEFAULT 5,
  paymentState INTEGER NOT NULL DEFAULT 0,
  online INTEGER,
  -- Names the page on which the customer pays, while a payment is asked for.
  payToken TEXT UNIQUE,
  refundStatus TEXT NOT NULL DEFAULT '',
  status INTEGER NOT NULL DEFAULT 0,
  orderSource INTEGER NOT NULL DEFAULT 1,
  isUsedStationName INTEGER NOT NULL DEFAULT 0,
  orderType INTEGER NOT NULL DEFAULT 2,
  weight INTEGER NOT NULL DEFAULT 1000,
  note TEXT NOT NULL DEFAULT '',
  -- After the coupon.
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
  expressPhotos TEXT NOT NULL DEFAULT '',
  time INTEGER NOT NULL,
  printTime INTEGER, sendTime INTEGER, payTime INTEGER, cancelTime INTEGER, confirmPriceTime INTEGER, updateTime INTEGER
);
CREATE INDEX sendOrderByTime ON sendOrder (stationId, time);
CREATE INDEX sendOrderByNumber ON sendOrder (expressNum);

-- Numbered stickers that a station prints ahead: who scans one places an order with it.
CREATE TABLE sticker (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  orderId INTEGER NOT NULL DEFAULT 0
);

-- The companies that a station sends with. A closed one keeps its prices and its stock of waybill numbers.
CREATE TABLE sendCourier (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  expressId INTEGER NOT NULL,
  isOpen INTEGER NOT NULL DEFAULT 1,
  expressNumSource INTEGER NOT NULL DEFAULT 0,
  stock INTEGER NOT NULL DEFAULT 50,
  firstPrice INTEGER NOT NULL DEFAULT 800,
  furtherPrice INTEGER NOT NULL DEFAULT 300,
  surcharge INTEGER NOT NULL DEFAULT 200,
  UNIQUE (stationId, expressId)
);

-- Senders who have shown their identity card. Its number isn't kept.
CREATE TABLE verifiedSender (
  stationId INTEGER NOT NULL,
  phone TEXT NOT NULL,
  PRIMARY KEY (stationId, phone)
) WITHOUT ROWID;

-- Freight paid, or below zero refunded. Courier and number are the order's last ones.
CREATE TABLE freightPayment (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  orderId INTEGER NOT NULL,
  online INTEGER NOT NULL,
  amount INTEGER NOT NULL,
  expressId INTEGER NOT NULL,
  expressNum TEXT NOT NULL,
  at INTEGER NOT NULL
);
CREATE INDEX freightPaymentByTime ON freightPayment (stationId, at);
CREATE INDEX freightPaymentByOrder ON freightPayment (orderId);

-- The cells are the rows of the spreadsheet as JSON, as they were when it was asked for.
CREATE TABLE sendStatement (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  stationId INTEGER NOT NULL,
  startTime TEXT NOT NULL,
  endTime TEXT NOT NULL,
  token TEXT NOT NULL UNIQUE,
  cells TEXT NOT NULL,
  createTime INTEGER NOT NULL
);
`;
