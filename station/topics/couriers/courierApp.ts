/*
 * Creates couriers and does what they do: ask for brands, bring parcels and run up bills. Both
 * putIn and setOpenBills bring parcels through `bring`, which insists on a working cooperation and
 * a shared brand. putIn adds the checks on permission and unpaid bills and then starts the
 * notices, while setOpenBills skips those checks and dates its parcels in the past.
 */
import dayjs from 'dayjs';
import type { Database } from '@/station/plumbing/database';
import type { Platform } from '@/station/plumbing/platform';
import { Random } from '@/station/plumbing/random';
import { Refusal } from '@/station/plumbing/refusal';
import { dayOf, now } from '@/station/plumbing/time';
import { findCompany } from '@/station/topics/brands/catalogue';
import { mobileNumber, personName, waybill } from '@/station/topics/contacts/people';
import { startArrivalNotices } from '@/station/topics/notices/notices';
import { isCodeTaken, move, parcelStatus, takeIn } from '@/station/topics/parcels/parcels';
import { passMidnight, settleOffline, unsettledBills } from './bills';
import { branchState, findCourier, type Courier } from './terms';

// What couriers do in their own app, for the console and the seeds.

/** A new courier with his first prices and some money; `fields` are columns of the table `courier`. */
export function apply(db: Database, stationId: number, companyIds: number[], fields: Partial<Courier>) {
  // One above the highest number so far, and at least 900001. The newest courier therefore has the
  // highest expId.
  const expId = Math.max(db.one<number>('SELECT max(expId) FROM courier') ?? 0, 900_000) + 1;
  // Seeding with expId ties the invented name and phone number to the courier. The `fields` are
  // spread last below and win over them.
  const random = new Random(expId);
  db.insert('courier', {
    stationId,
    expId,
    expName: personName(random),
    userMobile: mobileNumber(random),
    branchState: branchState.applied,
    createTime: now(),
    largeSinglePrice: 100,
    singlePrice: 50,
    expMoney: 10_000,
    ...fields,
  });
  // The Set drops repeated ids, so a brand is linked once.
  for (const companyId of new Set(companyIds)) db.insert('courierBrand', { expId, companyId });
  return findCourier(db, expId)!;
}

export function askForBrands(db: Database, expId: number, companyIds: number[]) {
  // A new brand goes in as wanted (1), and a refused one (-1) becomes wanted again. One that is
  // agreed to (0) or still waiting (1) stays as it is.
  for (const companyId of companyIds)
    db.run(
      `INSERT INTO courierBrand (expId, companyId, isWanted) VALUES (?, ?, 1)
       ON CONFLICT DO UPDATE SET isWanted = 1 WHERE isWanted = -1`,
      expId,
      companyId,
    );
}

/** Takes small parcels in for him, of the brands that he and the station share. */
function bring(
  platform: Platform,
  { stationId, expId, expName, branchState: state }: Courier,
  count: number,
  at: number,
) {
  const { db } = platform;
  if (state !== branchState.working) throw new Refusal('该快递员与驿站没有合作');
  // The join with `brand` leaves out what the station doesn't carry, and isWanted = 0 leaves out
  // brands still asked for or refused.
  const shared = db.all<{ companyId: number }>(
    'SELECT companyId FROM courierBrand JOIN brand USING (companyId) WHERE expId = ? AND stationId = ? AND isWanted = 0',
    expId,
    stationId,
  );
  if (!shared.length) throw new Refusal('驿站没有添加该快递员的快递品牌');
  const layer = db.one<string>(
    "SELECT shelfCode || '-' || min(layersNum, 1) FROM shelf WHERE stationId = ? ORDER BY position",
    stationId,
  );
  // A first shelf '3' with four layers gives 'A3-1'. A station without shelves gives plain 'A'.
  const frameCode = `A${layer ?? ''}`;
  const random = new Random(db.one<number>('SELECT max(id) FROM parcel') ?? 0);
  // Counting goes on across the parcels of one call, so the first tries 801 and numbers taken at
  // that time are passed over.
  let num = 800;
  return Array.from({ length: count }, () => {
    do num++;
    while (isCodeTaken(db, stationId, frameCode, String(num), at));
    const { companyId } = random.pick(shared);
    const mailNo = waybill(random, findCompany(companyId)!);
    const recipient = { recipientName: personName(random), recipientMobile: mobileNumber(random) };
    const parcel = { stationId, expId, companyId, mailNo, frameCode, num: String(num), encodeType: '2', ...recipient };
    return takeIn(platform, parcel, { account: expName, at });
  });
}

export function putIn(platform: Platform, courier: Courier, count: number) {
  // Tested for working couriers alone. A cancelled one also has continualUse '-1', but should hear
  // from `bring` that there is no cooperation.
  if (courier.branchState === branchState.working && courier.continualUse !== '0')
    throw new Refusal('驿站已关闭该快递员的入库权限');
  // As many open bills as the period are still fine: with a period of 2, two pass and a third
  // stops him.
  if (unsettledBills(platform.db, courier.expId).length > courier.accountingPeriod)
    throw new Refusal('未结算账单超过了账期，请先结算');
  startArrivalNotices(platform, bring(platform, courier, count, now()));
}

/** Leaves a courier with one bill to settle on each of so many days before today, and with no others. */
export function setOpenBills(platform: Platform, courier: Courier, count: number) {
  const { db } = platform;
  // Index 0 is yesterday at 10:00, so today never gets a bill here.
  const mornings = Array.from({ length: count }, (_, index) =>
    dayjs()
      .subtract(index + 1, 'day')
      .hour(10)
      .unix(),
  );
  const missing = new Set(mornings.map(dayOf));
  // `delete` returns true for a bill on a wanted day, which is kept and its day struck off. Any
  // other bill is settled offline. Going from 3 days to 2 settles the oldest and creates nothing.
  for (const bill of unsettledBills(db, courier.expId)) if (!missing.delete(bill.day)) settleOffline(db, bill);
  const account = db.one<string>('SELECT userName FROM station WHERE id = ?', courier.stationId)!;
  // Days still in the set get three parcels each, picked up six hours later, at 16:00.
  for (const at of mornings.filter(morning => missing.has(dayOf(morning))))
    for (const parcel of bring(platform, courier, 3, at))
      move(platform, parcel, parcelStatus.pickup, { account, at: at + 6 * 3600, outWay: 2, outSource: '1' });
  // The new bills belong to past days, so midnight's work has to close them before they count as
  // unsettled.
  passMidnight(db);
}
