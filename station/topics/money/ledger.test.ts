/*
 * Books into and then empties each account of accountTitles, on one station shared by the cases,
 * and compares the columns with the ledger.
 */
import { TestStation } from '@/station/testing';
import { accountTitles, book, held, type Account } from './ledger';

const station = new TestStation();
beforeAll(() => station.start('demo'));
afterAll(() => station.stop());

test.each(Object.keys(accountTitles) as Account[])('%s is the sum of its rows and never below 0', account => {
  const { platform } = station;
  book(platform, 1001, account, 500, '存入');
  const all = held(platform, 1001, account);
  // One fen (or SMS) more than is held must be refused.
  expect(() => book(platform, 1001, account, -all - 1, '取出')).toThrow('不足');
  expect(() => book(platform, 1001, account, 0.5, '存入')).toThrow('金额不正确');
  book(platform, 1001, account, -all, '取出');
  expect(held(platform, 1001, account)).toBe(0);
  // total() gives 0 where sum() gives NULL, so a station without rows must hold 0.
  const unexplained = platform.db.all(
    `SELECT id FROM station WHERE ${account} <> (SELECT total(amount) FROM ledger WHERE stationId = station.id AND account = ?)`,
    account,
  );
  expect(unexplained).toEqual([]);
});
