import type { CooperationBill, CourierCooperation, UnsettledBillCount } from '@/business/domain/types/cooperation';
import { makeBills } from './bills';
import { companyName } from '@/station/topics/brands/catalogue';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';

interface Courier extends Omit<CourierCooperation, 'companyNames' | 'applyCompanyNames'> {
  id: number;
  expId: number;
  expMoney: number;
}

const brandNames = ({ db }: Call, expId: number, isWanted: number) =>
  db
    .all<{ companyId: number }>(
      'SELECT companyId FROM courierBrand WHERE expId = ? AND isWanted = ? ORDER BY companyId',
      expId,
      isWanted,
    )
    .map(({ companyId }) => companyName(companyId))
    .join(',');

const listed = (call: Call, courier: Courier) => ({
  ...courier,
  companyNames: brandNames(call, courier.expId, 0),
  applyCompanyNames: brandNames(call, courier.expId, 1),
});

function courierBy(call: Call, field: 'id' | 'expId') {
  const courier = call.db.get<Courier>(
    `SELECT * FROM courier WHERE ${field} = ? AND stationId = ?`,
    call.number(field),
    call.stationId,
  );
  if (!courier) throw new Refusal('合作快递员不存在');
  return courier;
}

function price(call: Call, name: string) {
  const fen = call.number(name, -1);
  if (!Number.isInteger(fen) || fen < 0 || fen > 1_000_000) throw new Refusal('价格不正确');
  return fen;
}

const stationPrices = { largeModifiedPrice: 'largeSinglePrice', modifiedPrice: 'singlePrice' } as const;

const endCooperation = (call: Call, { id }: Courier) =>
  call.db.update('courier', id, { branchState: '1', continualUse: '-1' });

const unsettled = (call: Call, expId: number) =>
  call.db.all<CooperationBill>(
    'SELECT * FROM bill WHERE stationId = ? AND expId = ? AND status = 2 ORDER BY day DESC',
    call.stationId,
    expId,
  );

const cooperation = {
  'queryCooperationExpress.do'(call: Call): { resultList: CourierCooperation[] } {
    const { size, start } = call.page(10);
    const couriers = call.db.all<Courier>(
      'SELECT * FROM courier WHERE stationId = ? AND branchState = ? ORDER BY createTime DESC, id LIMIT ? OFFSET ?',
      call.stationId,
      call.text('branchState'),
      size,
      start,
    );
    return { resultList: couriers.map(courier => listed(call, courier)) };
  },

  /** The brands a courier asks to add; nothing when he asks for none. */
  'queryApplyInfo.do'(call: Call) {
    const { expId, expName } = courierBy(call, 'expId');
    const companyNames = brandNames(call, expId, 1);
    return companyNames ? { expId, expName, companyNames } : undefined;
  },
  'agreeApply.do': (call: Call) =>
    call.db.run('UPDATE courierBrand SET isWanted = 0 WHERE expId = ?', courierBy(call, 'expId').expId).changes,
  'refuseApply.do': (call: Call) =>
    call.db.run('DELETE FROM courierBrand WHERE isWanted = 1 AND expId = ?', courierBy(call, 'expId').expId).changes,

  /** Begins a cooperation at the given prices, or ends one. */
  'changeExpBranState.do'(call: Call) {
    const courier = courierBy(call, 'id');
    if (call.choice('branchState', '0', '1') === '1') return void endCooperation(call, courier);
    call.db.update('courier', courier.id, {
      branchState: '0',
      cooperationTime: now(),
      largeSinglePrice: price(call, 'largeModifiedPrice'),
      singlePrice: price(call, 'modifiedPrice'),
      largeModifiedPrice: 0,
      modifiedPrice: 0,
      continualUse: call.choice('continualUse', '0', '-1'),
    });
  },
  'confirmCancelCooperation.do'(call: Call) {
    const courier = courierBy(call, 'id');
    const offline = 4;
    call.db.run(
      'UPDATE bill SET status = 3, payType = ? WHERE stationId = ? AND expId = ? AND status = 2',
      offline,
      call.stationId,
      courier.expId,
    );
    endCooperation(call, courier);
  },

  /** Under the agent's agreement a new price waits for the agent, else it holds at once. */
  'updateExpressBranchComDz.do'(call: Call) {
    const { id } = courierBy(call, 'id');
    if (call.has('continualUse'))
      call.db.update('courier', id, { continualUse: call.choice('continualUse', '0', '-1') });
    const hasAgent = call.db.one('SELECT agreementProtocol FROM station WHERE id = ?', call.stationId) === 1;
    for (const name of ['largeModifiedPrice', 'modifiedPrice'] as const) {
      if (!call.has(name)) continue;
      call.db.update(
        'courier',
        id,
        hasAgent ? { [name]: price(call, name), proxyAuditStatus: 0 } : { [stationPrices[name]]: price(call, name) },
      );
    }
  },

  'setAccountingPeriod.do'(call: Call) {
    const accountingPeriod = call.number('accountingPeriod', -1);
    if (!Number.isInteger(accountingPeriod) || accountingPeriod < 0 || accountingPeriod > 30)
      throw new Refusal('最大账期为30天');
    call.db.update('courier', courierBy(call, 'id').id, { accountingPeriod });
  },

  'queryParcelAccount.do'(call: Call): { resultList: CooperationBill[]; offset: number } {
    const { db, stationId } = call;
    const { expId } = courierBy(call, 'expId');
    const { size, start } = call.page(15);
    return {
      resultList: db.all(
        `SELECT * FROM bill WHERE stationId = ? AND expId = ? AND status IN (SELECT value FROM json_each(?)) AND day BETWEEN ? AND ?
         ORDER BY day DESC LIMIT ? OFFSET ?`,
        stationId,
        expId,
        JSON.stringify(call.ids('status')),
        call.text('startDate') || '0',
        call.text('endDate') || '99999999',
        size,
        start,
      ),
      offset: unsettled(call, expId).length,
    };
  },

  /** Every courier is told of: one without bills may have no balance left. */
  'getUnsettledParcelAccountNum.do'({ db, stationId }: Call): UnsettledBillCount[] {
    return db.all(
      `SELECT courier.expId, count(accountId) AS unsettledParcelAccountNum, ifnull(sum(frozenAmount), 0) AS totalPrice, expMoney
       FROM courier LEFT JOIN bill ON bill.stationId = courier.stationId AND bill.expId = courier.expId AND status = 2
       WHERE courier.stationId = ? AND branchState = '0' GROUP BY courier.expId`,
      stationId,
    );
  },
  'getUnsettledParcelAccount.do'(call: Call): CooperationBill[] {
    return unsettled(call, courierBy(call, 'expId').expId);
  },
};

/** Finished days are billed first, at the prices that held on them. */
const afterBilling = (operation: (call: Call) => unknown) => (call: Call) => {
  makeBills(call.db, call.stationId);
  return operation(call);
};

export const stationCooperationApi = Object.fromEntries(
  Object.entries(cooperation).map(([name, operation]) => [`v2/stationCooperationApi/${name}`, afterBilling(operation)]),
);
