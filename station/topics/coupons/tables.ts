/**
 * Holds the SQL that creates the activity and claim tables. The unique orderId allows one coupon
 * per order, while SQLite lets any number of unused claims share a null. Status and counts have no
 * columns, as findActivities derives them.
 */
export const tables = `
-- Days are "2026-12-26" here. A coupon that applies to every order has no limitMoney.
CREATE TABLE couponActivity (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  conponMoney INTEGER NOT NULL,
  limitMoney INTEGER,
  limitUserType INTEGER NOT NULL,
  getWay INTEGER NOT NULL,
  totalCount INTEGER NOT NULL,
  activityBeginTime TEXT NOT NULL, activityEndTime TEXT NOT NULL,
  couponBeginTime TEXT NOT NULL, couponEndTime TEXT NOT NULL,
  isStopped INTEGER NOT NULL DEFAULT 0
);

-- A coupon in a customer's hands; it is used while it lies on an order.
CREATE TABLE couponClaim (
  id INTEGER PRIMARY KEY,
  activityId INTEGER NOT NULL,
  mobile TEXT NOT NULL,
  orderId INTEGER UNIQUE
);
CREATE INDEX couponClaimByActivity ON couponClaim (activityId, mobile);
`;
