/*
 * Decides what becomes of an application, a request for brands, a cooperation and a waiting price.
 * An applied courier starts working through accept, but one in the state withAgent keeps waiting
 * until agentDecides. Both cancel and the agent's refusal finish in `end`, which also clears
 * prices that were on their way.
 */
import dayjs from 'dayjs';
import { isEqual } from 'es-toolkit/predicate';
import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';
import { closeRunningBills, settleOffline, unsettledBills } from './bills';
import { branchState, checkPrice, hasFixedTerms, sizes, type Courier } from './terms';

type Terms = Pick<Courier, 'largeSinglePrice' | 'singlePrice' | 'continualUse'>;

/** An application that came through the agent keeps the terms, and goes on waiting for him. A repeat counts as done. */
export function accept(db: Database, courier: Courier, terms: Terms) {
  if (courier.branchState === branchState.working) {
    // Laying the terms over the row changes nothing when all three are the same, which marks a
    // repeat.
    if (isEqual({ ...courier, ...terms }, courier)) return;
    throw new Refusal('已和该快递员合作，请在合作详情中修改定价和权限');
  }
  // Both prices are checked before the update, so a refused one leaves the row untouched.
  for (const size of sizes) checkPrice(db, courier, size, terms[size.price]);
  const begins = courier.branchState === branchState.applied;
  db.update('courier', courier.id, {
    ...terms,
    ...(begins && { branchState: branchState.working, cooperationTime: now() }),
  });
}

/** About the brands that a courier asks to add. A repeat counts as done, but not the opposite of what was answered. */
export function answerRequest(db: Database, expId: number, agrees: boolean) {
  // The update is itself the answer. No changed row means that nothing was waiting.
  const isAnswered = !db.run(
    'UPDATE courierBrand SET isWanted = ? WHERE expId = ? AND isWanted = 1',
    agrees ? 0 : -1,
    expId,
  ).changes;
  const wasRefused = db.one('SELECT 1 FROM courierBrand WHERE expId = ? AND isWanted = -1', expId) !== undefined;
  // With nothing waiting, a leftover -1 shows that the last answer was a refusal. Refusing again
  // then passes and agreeing throws; without a -1 it is the other way round.
  if (isAnswered && agrees === wasRefused) throw new Refusal('没有待处理的申请');
  // Old refusals go once he is agreed to, or repeating the agreement would look like the opposite
  // answer.
  if (agrees) db.run('DELETE FROM courierBrand WHERE expId = ? AND isWanted = -1', expId);
}

export function cancel(db: Database, courier: Courier, { isPaidOffline = false } = {}) {
  if (courier.branchState === branchState.cancelled) return;
  if (hasFixedTerms(courier)) throw new Refusal('该快递员的合作不能取消');
  if (!isPaidOffline && unsettledBills(db, courier.expId).length) throw new Refusal('该快递员有未结算账单');
  // Today's bill is closed first so that the loop below finds it among the unsettled ones and
  // settles it too.
  closeRunningBills(db, courier.expId);
  if (isPaidOffline) for (const bill of unsettledBills(db, courier.expId)) settleOffline(db, bill);
  end(db, courier);
}

function end(db: Database, { id, cooperationTime }: Courier) {
  // Without this, a price that was waiting could still fall due after the end.
  for (const { waiting, from } of sizes) db.update('courier', id, { [waiting]: 0, [from]: 0 });
  db.update('courier', id, {
    branchState: branchState.cancelled,
    cooperationTime: cooperationTime || now(),
    continualUse: '-1',
    proxyAuditStatus: 1,
  });
}

/** About an application that came through him, or else about the prices that wait. */
export function agentDecides(db: Database, courier: Courier, approves: boolean) {
  if (courier.branchState === branchState.withAgent) {
    if (!approves) return end(db, courier);
    return db.update('courier', courier.id, { branchState: branchState.working, cooperationTime: now() });
  }
  // A price waits for the agent while it is above 0 and has no date. An approved one has its date
  // and isn't asked about again.
  const undecided = sizes.filter(({ waiting, from }) => courier[waiting] > 0 && !courier[from]);
  if (!undecided.length) throw new Refusal('没有等待代理审核的申请或定价');
  // A price approved at 15:00 on the 4th holds from 00:00 on the 5th.
  const midnight = dayjs().add(1, 'day').startOf('day').unix();
  for (const { waiting, from } of undecided)
    db.update('courier', courier.id, { ...(approves ? { [from]: midnight } : { [waiting]: 0 }), proxyAuditStatus: 1 });
}
