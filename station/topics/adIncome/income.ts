/*
 * Keeps a station's ad income in two ledger accounts and moves it out. earn books both accounts
 * together; transfer empties both through earn with negative amounts and then credits one target,
 * `balance` for cash or `buyCount` for SMS. incomeOf reads the current totals from the ledger, and
 * adTransfer keeps the log.
 */
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';
import { book, held, type TopicAccount } from '@/station/topics/money/ledger';

export const tables = `
CREATE TABLE adTransfer (
  id INTEGER PRIMARY KEY,
  stationId INTEGER NOT NULL,
  withdrawalType INTEGER NOT NULL,
  withdrawalAmount INTEGER NOT NULL,
  withdrawalSmsCount INTEGER NOT NULL,
  withdrawalTime INTEGER NOT NULL
);
`;

/** The same income, counted in both ways in which it can be moved out. */
export const adSms: TopicAccount = { name: 'adSms', title: '广告免费短信' };
export const adMoney: TopicAccount = { name: 'adMoney', title: '广告收益' };

export const watched = '观看广告';
export const fenPerView = 5;
const leastCash = 1000;

export const incomeOf = (platform: Platform, stationId: number) => ({
  sms: held(platform, stationId, adSms),
  fen: held(platform, stationId, adMoney),
});

/**
 * Called with an empty object it books one watched view: 1 SMS and 5 fen.
 */
export function earn(platform: Platform, stationId: number, { sms = 1, fen = fenPerView, what = watched, at = now() }) {
  book(platform, stationId, adSms, sms, what, at);
  book(platform, stationId, adMoney, fen, what, at);
}

/** Moves all of the income out, as cash or as free SMS. */
export function transfer(platform: Platform, stationId: number, isCash: boolean, at = now()) {
  const { sms, fen } = incomeOf(platform, stationId);
  const what = '广告收益转出';
  if (!(isCash ? fen : sms)) throw new Refusal('没有可转出的收益');
  // The minimum holds for cash alone: 75 fen are refused as cash, yet their 15 SMS can be moved.
  if (isCash && fen < leastCash) throw new Refusal('满10元才可以转出');
  // Both accounts are emptied whichever way is chosen, because they count the same income. With
  // 1000 fen and 200 SMS, cash adds 1000 to the balance and the 200 SMS are gone.
  earn(platform, stationId, { sms: -sms, fen: -fen, what, at });
  book(platform, stationId, isCash ? 'balance' : 'buyCount', isCash ? fen : sms, what, at);
  platform.db.insert('adTransfer', {
    stationId,
    withdrawalType: isCash ? 1 : 2,
    withdrawalAmount: fen,
    withdrawalSmsCount: sms,
    withdrawalTime: at,
  });
}
