/*
 * Gives a seeded station a past: bills paid or left open, a cooperation that ended, and
 * applications and prices at different stages. The functions pick couriers by their place among
 * the working ones, and make the cases with the same functions that the console uses. Each thus
 * depends on which couriers work at that moment.
 */
import dayjs from 'dayjs';
import type { Platform } from '@/station/plumbing/platform';
import { dayOf, now, daysAgo } from '@/station/plumbing/time';
import { passMidnight, settleFromBalance, type Bill } from './bills';
import { apply, askForBrands, setOpenBills } from './courierApp';
import { agentDecides, cancel } from './decisions';
import { branchState, changePrice, findCourier, sizes, type Courier } from './terms';

/**
 * The order by expId makes a place in the list mean the same courier on each run.
 */
const working = ({ db }: Platform, stationId: number) =>
  db.all<Courier>("SELECT * FROM courier WHERE stationId = ? AND branchState = '0' ORDER BY expId", stationId);

/** Couriers pay the next morning. One is late, another has used up his balance. */
export function settleMostBills(platform: Platform, stationId: number) {
  const { db } = platform;
  // Bills of past days must be closed before the query below, which looks for status 2.
  passMidnight(db);
  const couriers = working(platform, stationId);
  const [late, broke] = [couriers.at(-1)!, couriers.at(-2)!];
  // Days are compared as strings. A courier not named here gets '9', which sorts after any day of
  // the form 20250131, so all his closed bills are paid.
  const unpaidFrom = { [late.expId]: dayOf(daysAgo(4)), [broke.expId]: dayOf(daysAgo(1)) };
  const closed = db.all<Bill>('SELECT * FROM bill WHERE stationId = ? AND status = 2 ORDER BY day', stationId);
  for (const bill of closed.filter(({ expId, day }) => day < (unpaidFrom[expId] ?? '9'))) {
    // The amount is credited first, so the payment can't fail for lack of balance.
    db.run('UPDATE courier SET expMoney = expMoney + ? WHERE expId = ?', bill.frozenAmount, bill.expId);
    // Paid at 07:00 on the day after payTime, but never later than now.
    settleFromBalance(platform, bill, Math.min(now(), dayjs.unix(bill.payTime).add(1, 'day').hour(7).unix()));
  }
  setOpenBills(platform, late, 4);
  setOpenBills(platform, broke, 1);
  // Emptied last, so that his one open bill can't be paid from the balance.
  db.update('courier', broke.id, { expMoney: 0 });
}

/** One works on the platform's terms, one asks for further brands, one has left, and two bring rare brands. */
export function addSpecialCases(platform: Platform, stationId: number) {
  const { db } = platform;
  const couriers = working(platform, stationId);
  // Needs at least six working couriers.
  db.update('courier', couriers[5]!.id, { expType: 2 });
  askForBrands(db, couriers[2]!.expId, [12, 21]);
  const times = { createTime: daysAgo(6), cooperationTime: daysAgo(5) };
  for (const companyId of [12, 17]) apply(db, stationId, [companyId], { branchState: branchState.working, ...times });
  const former = apply(db, stationId, [21], { branchState: branchState.working, ...times });
  // He must still be working here, since `bring` refuses a cancelled courier. The cancellation
  // below then settles both bills.
  setOpenBills(platform, former, 2);
  cancel(db, former, { isPaidOffline: true });
}

/** A trial run under the agent's agreement: subsidies, an application through him, and prices on their way. */
export function addAgentCases(platform: Platform, stationId: number) {
  const { db } = platform;
  // The agreement is set before the prices change, so that they are changed under it.
  db.update('station', stationId, { agreementProtocol: 1, reachStandard: 0 });
  db.run('UPDATE courier SET subsidySinglePrice = 20 WHERE stationId = ? AND expId % 3 <> 0', stationId);
  const times = { createTime: daysAgo(1), cooperationTime: daysAgo(1) };
  apply(db, stationId, [1, 3], { branchState: branchState.withAgent, subsidySinglePrice: 20, ...times });
  // The applicant just added isn't in this list, because he is in the state withAgent.
  const [waiting, approved] = working(platform, stationId) as [Courier, Courier];
  changePrice(db, waiting, sizes[1], waiting.singlePrice + 10);
  for (const size of sizes) changePrice(db, approved, size, approved[size.price] + 20);
  // Read again, because `approved` was fetched before its prices changed. Its waiting prices would
  // still be 0 and agentDecides would find nothing to decide.
  agentDecides(db, findCourier(db, approved.expId)!, true);
}
