import type { CourierCooperation } from '@/business/domain/types/cooperation';
import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';

export const branchState = { working: '0', cancelled: '1', applied: '2', withAgent: '3' } as const;

export interface Courier extends Required<Omit<CourierCooperation, 'companyNames' | 'applyCompanyNames'>> {
  id: number;
  expId: number;
  stationId: number;
  expMoney: number;
}

/** The columns of a price: the one that holds, the one that waits, and from when that one will hold. */
export const sizes = [
  { price: 'largeSinglePrice', waiting: 'largeModifiedPrice', from: 'largeModifiedTime' },
  { price: 'singlePrice', waiting: 'modifiedPrice', from: 'modifiedTime' },
] as const;

type Size = (typeof sizes)[number];

export const findCourier = (db: Database, expId: number) =>
  db.get<Courier>('SELECT * FROM courier WHERE expId = ?', expId);

/** On the platform's terms the station neither sets the prices nor ends the cooperation. */
export const hasFixedTerms = ({ expType }: Courier) => expType === 2;

const agreementOf = (db: Database, { stationId }: Courier) =>
  db.get<{ agreementProtocol: number; reachStandard: number }>(
    'SELECT agreementProtocol, reachStandard FROM station WHERE id = ?',
    stationId,
  )!;

/** What the agent pays in the courier's place for each parcel, during the station's trial run. */
export function subsidyOf(db: Database, courier: Courier) {
  const { agreementProtocol, reachStandard } = agreementOf(db, courier);
  const isPaid = agreementProtocol !== 0 && reachStandard === 0 && courier.branchState === branchState.working;
  return isPaid ? courier.subsidySinglePrice : 0;
}

export function checkPrice(db: Database, courier: Courier, size: Size, fen: number) {
  if (courier.branchState === branchState.cancelled) throw new Refusal('合作已取消');
  if (hasFixedTerms(courier)) {
    if (fen !== courier[size.price]) throw new Refusal('该快递员的定价不能修改');
  } else if (agreementOf(db, courier).agreementProtocol === 1 && fen < courier.subsidySinglePrice + 10)
    throw new Refusal('包裹定价至少高于包裹补贴0.10元');
}

/** Under the agent's agreement a new price waits for the agent, else it holds at once. */
export function changePrice(db: Database, courier: Courier, size: Size, fen: number) {
  checkPrice(db, courier, size, fen);
  if (hasFixedTerms(courier)) return;
  if (agreementOf(db, courier).agreementProtocol !== 1)
    db.update('courier', courier.id, { [size.price]: fen, [size.waiting]: 0, [size.from]: 0 });
  else if (fen !== courier[size.waiting])
    db.update('courier', courier.id, { [size.waiting]: fen, [size.from]: 0, proxyAuditStatus: 0 });
}

/** Approved prices whose time has come by `at` hold from now on. Returns the courier with them. */
export function holdDuePrices(db: Database, courier: Courier, at: number): Courier {
  const changes = {};
  for (const { price, waiting, from } of sizes)
    if (courier[from] > 0 && courier[from] <= at)
      Object.assign(changes, { [price]: courier[waiting], [waiting]: 0, [from]: 0 });
  db.update('courier', courier.id, changes);
  return { ...courier, ...changes };
}
