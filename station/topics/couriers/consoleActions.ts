/*
 * Console commands that play the courier's part, the agent's part and the passing of a day. A
 * command checks its parameters here, throws a Refusal where they break a rule, and hands the work
 * to courierApp, decisions, bills or terms. Those that concern one courier get him through
 * courierOf, which brings the database past midnight before reading him.
 */
import type { Request } from '@/station/plumbing/call';
import { chosenCourier, chosenStation } from '@/station/plumbing/console/parts';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';
import { findCompany } from '@/station/topics/brands/catalogue';
import { billStatus, closeRunningBills, passMidnight, settleFromBalance, settleOffline, type Bill } from './bills';
import { apply, askForBrands, putIn, setOpenBills } from './courierApp';
import { agentDecides } from './decisions';
import { branchState, findCourier, holdDuePrices } from './terms';

/**
 * Midnight's work runs before the row is read. In the other order the caller could act on prices
 * that have already been replaced.
 */
function courierOf(request: Request) {
  passMidnight(request.db);
  return findCourier(request.db, chosenCourier(request).expId)!;
}

/**
 * The length is tested on its own because `every` is true for an empty list.
 */
function companiesOf(request: Request) {
  const companyIds = request.ids('companyIds');
  if (!companyIds.length || !companyIds.every(findCompany)) throw new Refusal('快递公司编号不正确');
  return companyIds;
}

/**
 * The fallback of -1 lies below each `least` used here, so a missing parameter is refused like a
 * wrong one. Callers for whom it is optional test `has` first.
 */
function wholeNumber(request: Request, name: string, least: number, most = Number.MAX_SAFE_INTEGER) {
  const value = request.number(name, -1);
  if (!Number.isInteger(value) || value < least || value > most) throw new Refusal(`参数${name}不正确`);
  return value;
}

export const consoleActions: Record<string, (request: Request) => void> = {
  courierApplies(request) {
    // With viaAgent, the two extra fields replace the defaults in apply, so the application starts
    // in the state withAgent. Without it, spreading 0 adds nothing and the state stays applied.
    apply(request.db, chosenStation(request), companiesOf(request), {
      expName: request.needed('expName', '姓名'),
      expType: request.has('expType') ? wholeNumber(request, 'expType', 1, 2) : 1,
      ...(request.number('viaAgent') && { branchState: branchState.withAgent, cooperationTime: now() }),
    });
  },

  courierWants(request) {
    const { expId, branchState: state } = courierOf(request);
    if (state === branchState.cancelled) throw new Refusal('合作已取消');
    askForBrands(request.db, expId, companiesOf(request));
  },

  agentDecides: request => agentDecides(request.db, courierOf(request), request.choice('approve', '0', '1') === '1'),

  setSubsidy(request) {
    // 0 is allowed and takes the subsidy away.
    const subsidySinglePrice = wholeNumber(request, 'fen', 0, 1_000_000);
    request.db.update('courier', courierOf(request).id, { subsidySinglePrice });
  },

  courierPutsIn: request => putIn(request.platform, courierOf(request), wholeNumber(request, 'count', 1, 100)),

  /** Does now what midnight would do. */
  closeDay(request) {
    const courier = courierOf(request);
    closeRunningBills(request.db, courier.expId);
    // Infinity stands where a time limit goes, so a price dated for the coming midnight already
    // counts as due.
    holdDuePrices(request.db, courier, Infinity);
  },

  settleBill(request) {
    passMidnight(request.db);
    const bill = request.db.get<Bill>('SELECT * FROM bill WHERE accountId = ?', request.text('accountId'));
    if (!bill) throw new Refusal('找不到此账单');
    if (bill.status === billStatus.running) throw new Refusal('账单还没有结账');
    // Settling a settled bill again is no error and does nothing, so a repeated command can't pay
    // twice.
    if (bill.status === billStatus.settled) return;
    if (request.number('offline')) settleOffline(request.db, bill);
    else settleFromBalance(request.platform, bill);
  },

  /** What a courier has yet to settle with a station, and the balance in fen. */
  bills(request) {
    const courier = courierOf(request);
    // A count above 30 is cut to 30, not refused.
    setOpenBills(request.platform, courier, Math.min(request.number('count'), 30));
    if (request.has('expMoney'))
      request.db.update('courier', courier.id, { expMoney: wholeNumber(request, 'expMoney', 0) });
  },
};
