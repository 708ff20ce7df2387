/*
 * Records ad views for the app, shows the income they earned and moves it out. The daily count is
 * read from the ledger, where each view paid here is one SMS booked under `watched`.
 */
import dayjs from 'dayjs';
import type { AdIncomeBalance, AdTransferLogEntry } from '@/business/domain/types/adIncome';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { adSms, earn, incomeOf, transfer, watched } from './income';

const paidViewsADay = 15;

/**
 * Transfers and console settlements carry another `what`, so they neither use up nor free a day's
 * quota.
 */
function paidViews({ db, stationId }: Call, daysAgo: number) {
  const day = dayjs().subtract(daysAgo, 'day');
  return db.one<number>(
    'SELECT total(amount) FROM ledger WHERE stationId = ? AND account = ? AND what = ? AND at BETWEEN ? AND ?',
    stationId,
    adSms.name,
    watched,
    day.startOf('day').unix(),
    day.endOf('day').unix(),
  )!;
}

export const adApi = {
  'adApi/saveAdViewNum.do'(call: Call) {
    // The 15th view finds 14 and is paid; the 16th finds 15 and earns nothing, without an error.
    if (paidViews(call, 0) < paidViewsADay) earn(call.platform, call.stationId, {});
  },

  'adApi/getYesterdayAdViewIncome.do': (call: Call) => ({ yesterdayAdViewSms: paidViews(call, 1) }),

  'adApi/getAdViewIncomeBalance.do'({ platform, stationId }: Call): AdIncomeBalance {
    const { sms, fen } = incomeOf(platform, stationId);
    return { adViewIncomeBalance: fen, adViewSmsBalance: sms };
  },

  'adApi/getWithdrawalLog.do': ({ db, stationId }: Call): AdTransferLogEntry[] =>
    db.all('SELECT * FROM adTransfer WHERE stationId = ? ORDER BY id DESC', stationId),

  'adApi/withdrawal.do'(call: Call) {
    const isCash = call.choice('withdrawalType', '1', '2') === '1';
    // The amount is compared and not passed on, since a transfer takes the whole income. It is in
    // fen for SMS transfers too.
    if (call.number('withdrawalAmount', -1) !== incomeOf(call.platform, call.stationId).fen)
      throw new Refusal('收益已变化，请返回后重新查看');
    transfer(call.platform, call.stationId, isCash);
  },
};
