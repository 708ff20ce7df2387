/*
 * Gives a practice station a money history through the same functions that real movements use, so
 * columns, ledger and withdrawals agree. `station` books the opening amounts before the rest of
 * the history, and `afterwards` sets what is left of the SMS. Both book nothing for a station
 * without a size.
 */
import { getPwdMD5 } from '@/app/request/signature';
import type { Seed, Seeds } from '@/station/plumbing/scenarios';
import { hashPassword } from '@/station/plumbing/secrets';
import { daysAgo } from '@/station/plumbing/time';
import { book, held } from './ledger';
import { endWithdrawal, withdraw } from './withdrawals';

/** What station1 begins with. */
export const practiceFund = { payPassword: '258369', bankCard: '13800010001', idCard: '330106198906152417' };

function addFundHistory({ platform, db, stationId, account }: Seed, days: number) {
  book(platform, stationId, 'balance', 168_050, '上期寄件收款结算', daysAgo(days + 1));
  if (account.userName !== 'station1') return;
  const { payPassword, ...payout } = practiceFund;
  // Must come before the withdrawals below, which are refused while bankCard is empty.
  db.update('fundAccount', stationId, {
    ...payout,
    realName: account.station.userRealName,
    payPwdHash: hashPassword(getPwdMD5(payPassword)),
  });
  book(platform, stationId, 'securityDeposit', 100_000, '缴纳保证金', daysAgo(days + 1));
  book(platform, stationId, 'trialRevenue', 32_650, '试营业营收', daysAgo(days + 1));
  // Of the 168,050 fen booked above, the two paid withdrawals take 80,000 and the rejected 20,000
  // come back, which leaves 88,050.
  endWithdrawal(platform, withdraw(platform, stationId, 50_000, daysAgo(30)), 'paid', daysAgo(24));
  endWithdrawal(platform, withdraw(platform, stationId, 20_000, daysAgo(18)), 'rejected', daysAgo(17));
  endWithdrawal(platform, withdraw(platform, stationId, 30_000, daysAgo(12)), 'paid', daysAgo(5));
  // The first withdrawal used up the one free time that a new row has. The rejected one was
  // charged, so it gave none back.
  db.update('fundAccount', stationId, { surplusFreeTimes: 1 });
}

export const seeds: Seeds = {
  // Enough SMS for the notices of its whole history, then what is left of them.
  station(seed) {
    const { platform, stationId, size } = seed;
    if (!size) return;
    // The gift that a station opens with comes before its history.
    platform.db.run('UPDATE ledger SET at = min(at, ?) WHERE stationId = ?', daysAgo(size.days + 2), stationId);
    book(platform, stationId, 'buyCount', 3000 + size.days * size.perDay * 5, '活动赠送短信', daysAgo(size.days + 1));
    addFundHistory(seed, size.days);
  },
  afterwards({ platform, stationId, size }) {
    // Books the difference, not the target: with 3,000 held the amount is -614, and 2,386 remain.
    if (size) book(platform, stationId, 'buyCount', 2_386 - held(platform, stationId, 'buyCount'), '活动短信到期');
  },
};
