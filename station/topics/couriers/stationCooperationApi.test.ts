/*
 * Tests the cooperation calls against the demo station, with the courier's and the agent's side
 * played through console commands. Most tests start from applicant or accepted, which make a new
 * courier, so his bills start empty. Amounts are in fen, and money is checked as a difference in
 * the station's balance because the station is shared between tests.
 */
import dayjs from 'dayjs';
import { call, onConsole, packet, save, station } from '@/station/demoStation';
import { held } from '@/station/topics/money/ledger';
import type { Bill } from './bills';
import { findCourier } from './terms';

const ask = <Payload>(name: string, body: object) => call<Payload>(`v2/stationCooperationApi/${name}.do`, body);
/** The refusal's text, if any. */
const outside = async (name: string, body: object) =>
  ((await (await onConsole(name, body)).json()) as { error?: string }).error;
/**
 * Reads the table directly, so looking at a courier doesn't itself set off midnight's work.
 */
const courier = (expId: number) => findCourier(station.platform.db, expId)!;
/**
 * Asks for all three states: 1 is running, 2 closed and unpaid, 3 settled. The newest bill comes
 * first.
 */
const bills = async (expId: number) =>
  (await ask<{ resultList: Bill[] }>('queryParcelAccount', { expId, status: '1,2,3' })).resultList;
/**
 * A bill as its status, large parcels, small parcels and amount.
 */
const figures = async (expId: number) =>
  (await bills(expId)).map(bill => [bill.status, bill.largeParcelInputNum, bill.parcelInputNum, bill.frozenAmount]);
const balance = () => held(station.platform, station.session!.userId, 'balance');
/**
 * Other prices than the 100 and 50 that a new courier has, so a test can tell that the acceptance
 * stored them.
 */
const terms = { branchState: '0', largeModifiedPrice: 110, modifiedPrice: 35, continualUse: '0' };

async function applicant(fields: object = {}) {
  const { userName } = station.session!;
  await outside('courierApplies', { userName, expName: '周大勇', companyIds: [1], ...fields });
  // The highest expId is the courier just made, as apply counts upwards.
  return courier(station.platform.db.one<number>('SELECT max(expId) FROM courier')!);
}

async function accepted() {
  const { id, expId } = await applicant();
  await ask('changeExpBranState', { id, ...terms });
  return { id, expId };
}

afterEach(() => jest.restoreAllMocks());

test('every seeded bill is made of its parcels, and every paid one has its ledger row', () => {
  const { db } = station.platform;
  // Looks for bills that break the rule and expects none. The left joins keep a bill without
  // matching parcels in the result, where its count of 0 gives it away.
  expect(
    db.all(`SELECT accountId FROM bill LEFT JOIN billItem ON billId = bill.id LEFT JOIN parcel ON parcel.id = parcelId AND parcel.expId = bill.expId AND arriveDay = day
            GROUP BY bill.id HAVING count(parcel.id) <> largeParcelInputNum + parcelInputNum OR sum(fee) IS NOT frozenAmount`),
  ).toEqual([]);
  // Compares number and sum, so neither a missing ledger row nor a wrong amount gets through.
  expect(db.get('SELECT count(*) AS n, sum(frozenAmount) AS fen FROM bill WHERE payType = 1')).toEqual(
    db.get("SELECT count(*) AS n, sum(amount) AS fen FROM ledger WHERE what LIKE '%代收费，账单%'"),
  );
});

test('the demo station has a second page of working couriers', async () => {
  const { resultList } = await ask<{ resultList: [] }>('queryCooperationExpress', { branchState: '0', curPage: 2 });
  expect(resultList).not.toEqual([]);
});

test("a batch of unsent scans that names no courier is billed to each company's usual one", async () => {
  const { expId } = await accepted();
  // This parcel makes him the last to bring something of company 1, and so its usual courier.
  await save({}, { expId });
  const packetInfo = [packet({ companyId: 1 }), packet({ companyId: 1, frameCode: 'D3-2' }), packet({ companyId: 2 })];
  // An expId of '0' names nobody on purpose, so the usual courier isn't put in and this parcel
  // isn't billed to him.
  packetInfo.push(packet({ companyId: 1, expId: '0' }));
  await call('parcelApi/savePacketForBatch.do', { inputWay: '1', submitPoint: 'localBatch', packetInfo });
  // One large and two small parcels: 110 + 35 + 35 = 180. The parcel of company 2 isn't his.
  expect(await figures(expId)).toEqual([[1, 1, 2, 180]]);
});

test('a bill runs at the prices of the moment, is corrected until it closes, and is paid once', async () => {
  const [{ id, expId }, other] = [await accepted(), await accepted()];
  const { parcelId } = await save({}, { expId });
  await save({ frameCode: 'D3-2' }, { expId });
  await ask('updateExpressBranchComDz', { id, modifiedPrice: 60, largeModifiedPrice: 200 });
  const last = await save({}, { expId });
  // The first two keep the old prices and the last has the new one: 35 + 110 + 60 = 205.
  expect(await figures(expId)).toEqual([[1, 1, 2, 205]]);

  await call('parcelApi/modifyParcelInfo.do', { parcelId, frameCode: 'D3-2', num: '95100' });
  await call('parcelApi/modifyParcelInfo.do', { parcelId: last.parcelId, expId: other.expId });
  // The first parcel is now large and costs 110, the price from when it came in and not the later
  // 200, so 110 + 110 = 220. The last one moves to the other courier at his price of 35.
  expect([await figures(expId), await figures(other.expId)]).toEqual([[[1, 2, 0, 220]], [[1, 0, 1, 35]]]);
  // A running bill doesn't count as unsettled.
  expect(await ask('getUnsettledParcelAccount', { expId })).toEqual([]);

  await outside('closeDay', { expId });
  // The bill is closed by now, so this change of courier leaves both men's bills as they were.
  await call('parcelApi/modifyParcelInfo.do', { parcelId, expId: other.expId });
  // A parcel after closing opens a second bill for the same day, at the new price of 60.
  await save({}, { expId });
  expect([await figures(expId), await figures(other.expId)]).toEqual([
    [
      [1, 0, 1, 60],
      [2, 2, 0, 220],
    ],
    [[1, 0, 1, 35]],
  ]);

  const [running, closed] = (await bills(expId)).map(({ accountId }) => ({ accountId }));
  const before = balance();
  expect(await outside('settleBill', running!)).toBe('账单还没有结账');
  // One fen short of the 220 due.
  station.platform.db.update('courier', id, { expMoney: 219 });
  expect(await outside('settleBill', closed!)).toBe('快递员余额不足');
  station.platform.db.update('courier', id, { expMoney: 500 });
  await outside('settleBill', closed!);
  // Sent twice on purpose: the second must not move money again, so the courier keeps 500 - 220 =
  // 280.
  await outside('settleBill', closed!);
  expect([balance() - before, courier(expId).expMoney]).toEqual([220, 280]);
});

test('a cooperation ends without open bills, or with all of them paid offline', async () => {
  const { id, expId } = await accepted();
  await outside('bills', { expId, count: 3 });
  // Going from three open bills to two settles the oldest offline, which is the 3 at the end of
  // the list below.
  await outside('bills', { expId, count: 2 });
  await ask('setAccountingPeriod', { id, accountingPeriod: 1 });
  // Two open bills are more than a period of 1. With a period of 2 the same request passes.
  expect(await outside('courierPutsIn', { expId, count: 2 })).toMatch('账期');
  await ask('setAccountingPeriod', { id, accountingPeriod: 2 });
  await outside('courierPutsIn', { expId, count: 2 });
  await ask('updateExpressBranchComDz', { id, continualUse: '-1' });
  expect(await outside('courierPutsIn', { expId, count: 2 })).toMatch('入库权限');
  // Newest first: today's running bill, two closed ones, and the one settled offline.
  expect((await bills(expId)).map(({ status }) => status)).toEqual([1, 2, 2, 3]);

  await expect(ask('changeExpBranState', { id, branchState: '1' })).rejects.toThrow('未结算账单');
  const before = balance();
  await ask('confirmCancelCooperation', { id });
  // Cancelling again is accepted silently, even by the call that refused while bills were open.
  await ask('changeExpBranState', { id, branchState: '1' });
  // A parcel can still name the former courier, but it adds no bill: there are four before and
  // after.
  await save({}, { expId });
  expect((await bills(expId)).map(({ status, payType }) => [status, payType])).toEqual(Array(4).fill([3, 4]));
  // Paying offline leaves the station's balance alone.
  expect(balance()).toBe(before);
  await expect(ask('changeExpBranState', { id, ...terms })).rejects.toThrow('合作已取消');
  await expect(ask('updateExpressBranchComDz', { id, modifiedPrice: 70 })).rejects.toThrow('合作已取消');
});

test('a second acceptance is done already, or refused when its terms are others', async () => {
  const { id, expId } = await accepted();
  await ask('changeExpBranState', { id, ...terms });
  // Changes one term at a time, so each of the three is shown to matter.
  for (const other of [{ modifiedPrice: 99 }, { largeModifiedPrice: 99 }, { continualUse: '-1' }])
    await expect(ask('changeExpBranState', { id, ...terms, ...other })).rejects.toThrow('已和该快递员合作');
  expect(courier(expId)).toMatchObject({ largeSinglePrice: 110, singlePrice: 35, continualUse: '0' });
});

test('brands that a courier asks for are agreed to or refused once, and the opposite answer is refused', async () => {
  const { expId } = await accepted();
  const names = async () =>
    (await ask<{ companyNames?: string } | undefined>('queryApplyInfo', { expId }))?.companyNames;
  // Refusing has to come first. A refused brand can be asked for again, but one already agreed to
  // would not go back to waiting in the second round.
  for (const [answer, opposite] of [
    ['refuseApply', 'agreeApply'],
    ['agreeApply', 'refuseApply'],
  ] as const) {
    await outside('courierWants', { expId, companyIds: [7] });
    expect(await names()).toBe('顺丰速运');
    await ask(answer, { expId });
    await ask(answer, { expId });
    // In the second round this also shows that the agreement cleared the earlier refusal.
    await expect(ask(opposite, { expId })).rejects.toThrow('没有待处理的申请');
    expect(await names()).toBeUndefined();
  }
});

test("the platform's terms are taken as they are, and for good", async () => {
  const { id } = await applicant({ expType: 2 });
  await expect(ask('changeExpBranState', { id, ...terms })).rejects.toThrow('不能修改');
  // These are the prices the application came with, and the ones that pass.
  await ask('changeExpBranState', { id, ...terms, largeModifiedPrice: 100, modifiedPrice: 50 });
  await expect(ask('updateExpressBranchComDz', { id, modifiedPrice: 70 })).rejects.toThrow('不能修改');
  await expect(ask('confirmCancelCooperation', { id })).rejects.toThrow('不能取消');
});

describe("under the agent's agreement", () => {
  // The helpers take the user from the session, so from here on applicants go to this station.
  beforeAll(() => station.signIn('station2'));

  test.each([
    [true, '0'],
    [false, '1'],
  ])('an application through the agent waits for him (approved: %s)', async (approve, branchState) => {
    const { id, expId } = await applicant({ viaAgent: true });
    // The station accepts first. That stores the price of 35 but leaves the state at '3', waiting
    // for the agent.
    await ask('changeExpBranState', { id, ...terms });
    // Asking for state '2' also brings those in state '3'.
    const { resultList } = await ask<{ resultList: object[] }>('queryCooperationExpress', { branchState: '2' });
    expect(resultList[0]).toMatchObject({ expId, branchState: '3', singlePrice: 35 });
    await outside('agentDecides', { expId, approve });
    expect(courier(expId).branchState).toBe(branchState);
  });

  test('a price waits for the agent and for midnight; the subsidy lowers only what the courier pays', async () => {
    const { id, expId } = await accepted();
    await outside('setSubsidy', { expId, fen: 20 });
    // 29 less the subsidy of 20 leaves the courier 9 fen, below the 0.10 yuan in the message. The
    // 30 used further on leaves exactly 10.
    await expect(ask('updateExpressBranchComDz', { id, modifiedPrice: 29 })).rejects.toThrow('0.10元');
    await ask('updateExpressBranchComDz', { id, largeModifiedPrice: 300 });
    // The refusal drops the waiting 300, so largeModifiedPrice is 0 below.
    await outside('agentDecides', { expId, approve: false });
    await ask('updateExpressBranchComDz', { id, modifiedPrice: 30 });
    expect(courier(expId)).toMatchObject({ largeModifiedPrice: 0, modifiedPrice: 30, proxyAuditStatus: 0 });
    await outside('agentDecides', { expId, approve: true });
    const midnight = dayjs().add(1, 'day').startOf('day');
    // Approval sets a date but not the price: 35 holds until midnight, so the two parcels that
    // follow cost 70.
    expect(courier(expId)).toMatchObject({ singlePrice: 35, modifiedTime: midnight.unix(), proxyAuditStatus: 1 });
    await outside('courierPutsIn', { expId, count: 2 });

    // Moves the clock to the first moment of the next day. The next call then closes yesterday's
    // bill and puts the new price in force.
    jest.spyOn(Date, 'now').mockReturnValue(midnight.valueOf());
    await save({}, { expId });
    expect(await figures(expId)).toEqual([
      [1, 0, 1, 30],
      [2, 0, 2, 70],
    ]);
    expect(courier(expId)).toMatchObject({ singlePrice: 30, modifiedPrice: 0, modifiedTime: 0 });
    const before = balance();
    await outside('settleBill', { accountId: (await bills(expId))[1]!.accountId });
    // The station gets the full 70, while the courier pays 70 - 2 × 20 = 30.
    expect([balance() - before, courier(expId).expMoney]).toEqual([70, 10_000 - 30]);
  });
});
