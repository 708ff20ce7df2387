/*
 * Answers the station's calls about its couriers: lists, applications, terms, cancellation and
 * bills. Each operation finds its courier within the calling station, checks the input and leaves
 * the rules to decisions, terms and bills. The exported table adds the path to each name and wraps
 * the operation so that midnight's work comes first.
 */
import type { CooperationBill, CourierCooperation, UnsettledBillCount } from '@/business/domain/types/cooperation';
import type { Call } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';
import { companyName } from '@/station/topics/brands/catalogue';
import { passMidnight, unsettledBills } from './bills';
import { accept, answerRequest, cancel } from './decisions';
import { branchState, changePrice, sizes, type Courier } from './terms';

/**
 * isWanted is 0 for brands agreed to and 1 for those asked for. Without a match the result is an
 * empty string, which queryApplyInfo turns into undefined.
 */
const brandNames = (db: Database, expId: number, isWanted: number) =>
  db
    .all<{ companyId: number }>(
      'SELECT companyId FROM courierBrand WHERE expId = ? AND isWanted = ? ORDER BY companyId',
      expId,
      isWanted,
    )
    .map(({ companyId }) => companyName(companyId))
    .join(',');

export const listedCourier = (db: Database, courier: Courier) => ({
  ...courier,
  companyNames: brandNames(db, courier.expId, 0),
  applyCompanyNames: brandNames(db, courier.expId, 1),
});

/**
 * The column name is put into the SQL text because it can't be a bound value, so `field` must stay
 * limited to these two names. A courier of another station counts as not found.
 */
function courierBy(call: Call, field: 'id' | 'expId') {
  const courier = call.db.get<Courier>(
    `SELECT * FROM courier WHERE ${field} = ? AND stationId = ?`,
    call.number(field),
    call.stationId,
  );
  if (!courier) throw new Refusal('合作快递员不存在');
  return courier;
}

/**
 * In whole fen, from 0 to 1,000,000. A missing price becomes -1 and is refused too.
 */
function price(call: Call, name: string) {
  const fen = call.number(name, -1);
  if (!Number.isInteger(fen) || fen < 0 || fen > 1_000_000) throw new Refusal('价格不正确');
  return fen;
}

const cooperation = {
  'queryCooperationExpress.do'(call: Call): { resultList: CourierCooperation[] } {
    const { size, start } = call.page(10);
    const state = call.text('branchState');
    // Asking for applications also brings those that wait for the agent. Any other state is simply
    // given twice. The id settles the order between equal times, so pages don't overlap.
    const couriers = call.db.all<Courier>(
      'SELECT * FROM courier WHERE stationId = ? AND branchState IN (?, ?) ORDER BY createTime DESC, id DESC LIMIT ? OFFSET ?',
      call.stationId,
      state,
      state === branchState.applied ? branchState.withAgent : state,
      size,
      start,
    );
    return { resultList: couriers.map(courier => listedCourier(call.db, courier)) };
  },

  /** The brands a courier asks to add; undefined without a request. */
  'queryApplyInfo.do'(call: Call) {
    const { expId, expName } = courierBy(call, 'expId');
    const companyNames = brandNames(call.db, expId, 1);
    return companyNames ? { expId, expName, companyNames } : undefined;
  },
  'agreeApply.do': (call: Call) => answerRequest(call.db, courierBy(call, 'expId').expId, true),
  'refuseApply.do': (call: Call) => answerRequest(call.db, courierBy(call, 'expId').expId, false),

  /** Begins a cooperation at the given prices, or ends one. */
  'changeExpBranState.do'(call: Call) {
    const courier = courierBy(call, 'id');
    // Ending it this way is refused while bills are unsettled. confirmCancelCooperation settles
    // them offline instead.
    if (call.choice('branchState', '0', '1') === branchState.cancelled) return cancel(call.db, courier);
    accept(call.db, courier, {
      largeSinglePrice: price(call, 'largeModifiedPrice'),
      singlePrice: price(call, 'modifiedPrice'),
      continualUse: call.choice('continualUse', '0', '-1'),
    });
  },
  'confirmCancelCooperation.do': (call: Call) => cancel(call.db, courierBy(call, 'id'), { isPaidOffline: true }),

  'updateExpressBranchComDz.do'(call: Call) {
    const courier = courierBy(call, 'id');
    if (call.has('continualUse'))
      call.db.update('courier', courier.id, { continualUse: call.choice('continualUse', '0', '-1') });
    // The request uses the names of the columns for waiting prices, and a size that isn't sent
    // keeps its price.
    for (const size of sizes)
      if (call.has(size.waiting)) changePrice(call.db, courier, size, price(call, size.waiting));
  },

  'setAccountingPeriod.do'(call: Call) {
    const accountingPeriod = call.number('accountingPeriod', -1);
    // 0 is allowed and means that a single unsettled bill stops the courier from putting parcels
    // in.
    if (!Number.isInteger(accountingPeriod) || accountingPeriod < 0 || accountingPeriod > 30)
      throw new Refusal('最大账期为30天');
    call.db.update('courier', courierBy(call, 'id').id, { accountingPeriod });
  },

  'queryParcelAccount.do'(call: Call): { resultList: CooperationBill[]; offset: number } {
    const { db, stationId } = call;
    const { expId } = courierBy(call, 'expId');
    const { size, start } = call.page(15);
    // The states go in as one JSON array, since their number varies. Missing dates become '0' and
    // '99999999', which as strings enclose every day. `offset` counts all unsettled bills of the
    // courier, whatever the page or filter.
    return {
      resultList: db.all(
        `SELECT * FROM bill WHERE stationId = ? AND expId = ? AND status IN (SELECT value FROM json_each(?)) AND day BETWEEN ? AND ?
         ORDER BY day DESC, id DESC LIMIT ? OFFSET ?`,
        stationId,
        expId,
        JSON.stringify(call.ids('status')),
        call.text('startDate') || '0',
        call.text('endDate') || '99999999',
        size,
        start,
      ),
      offset: unsettledBills(call.db, expId).length,
    };
  },

  /** Every courier is told of: one without bills may have no balance left. */
  'getUnsettledParcelAccountNum.do'({ db, stationId }: Call): UnsettledBillCount[] {
    // The status is tested in the join and not in WHERE, which would drop couriers without closed
    // bills. They get a count of 0, and ifnull turns their empty sum into 0.
    return db.all(
      `SELECT courier.expId, count(accountId) AS unsettledParcelAccountNum, ifnull(sum(frozenAmount), 0) AS totalPrice, expMoney
       FROM courier LEFT JOIN bill ON bill.stationId = courier.stationId AND bill.expId = courier.expId AND status = 2
       WHERE courier.stationId = ? AND branchState = '0' GROUP BY courier.expId`,
      stationId,
    );
  },
  'getUnsettledParcelAccount.do'(call: Call): CooperationBill[] {
    return unsettledBills(call.db, courierBy(call, 'expId').expId);
  },
};

/** What midnight does is done before anything is read or changed. */
const afterMidnight = (operation: (call: Call) => unknown) => (call: Call) => {
  passMidnight(call.db);
  return operation(call);
};

/**
 * An operation added to `cooperation` gets its path and the midnight step here.
 */
export const stationCooperationApi = Object.fromEntries(
  Object.entries(cooperation).map(([name, operation]) => [
    `v2/stationCooperationApi/${name}`,
    afterMidnight(operation),
  ]),
);
