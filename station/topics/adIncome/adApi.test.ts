/*
 * Follows one station's ad income from the first view to both kinds of transfer, then checks the
 * ledger balances and the log. Every step builds on the amounts that the earlier ones left.
 */
import { call, onConsole, station } from '@/station/demoStation';
import { held } from '@/station/topics/money/ledger';

/**
 * Gives the values in the order in which the handler builds its answer: fen, then SMS.
 */
const income = async () => Object.values(await call('adApi/getAdViewIncomeBalance.do'));
const move = (withdrawalType: string, withdrawalAmount: number) =>
  call('adApi/withdrawal.do', { withdrawalType, withdrawalAmount });
const accounts = () => [held(station.platform, 1002, 'balance'), held(station.platform, 1002, 'buyCount')] as const;

test('fifteen views a day earn, and the income moves out whole and once', async () => {
  await station.signIn('station2');
  const [money, sms] = accounts();
  // Of 17 views 15 are paid, which makes 15 SMS and 15 × 5 = 75 fen.
  for (let view = 0; view < 17; view++) await call('adApi/saveAdViewNum.do');
  expect(await income()).toEqual([75, 15]);
  await expect(move('1', 75)).rejects.toThrow('满10元');
  await expect(move('2', 70)).rejects.toThrow('已变化');
  await move('2', 75);
  await expect(move('2', 75)).rejects.toThrow();
  await expect(move('2', 0)).rejects.toThrow('没有可转出');
  await onConsole('adIncome', { userName: 'station2', sms: 200, fen: 1000 });
  await move('1', 1000);
  // The 200 SMS from the console vanish with the cash transfer, so buyCount grows just by the 15
  // moved before.
  expect([await income(), accounts()]).toEqual([
    [0, 0],
    [money + 1000, sms + 15],
  ]);
  expect(await call('adApi/getWithdrawalLog.do')).toMatchObject([
    { withdrawalType: 1, withdrawalAmount: 1000, withdrawalSmsCount: 200 },
    { withdrawalType: 2, withdrawalSmsCount: 15 },
  ]);
});
