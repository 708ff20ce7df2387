/*
 * Fills a station with couriers for the brands that have a share, and offers a lookup from company
 * to couriers. Names, prices and states come from the Random passed in, so adding or moving a draw
 * changes the data after it.
 */
import type { Platform } from '@/station/plumbing/platform';
import type { Random } from '@/station/plumbing/random';
import { now, day } from '@/station/plumbing/time';
import { companies } from '@/station/topics/brands/catalogue';
import { mobileNumber, personName } from '@/station/topics/contacts/people';

/** The couriers who bring the usual brands' parcels: two for the large companies. */
export function addCouriers({ db }: Platform, stationId: number, random: Random) {
  const regular = companies.filter(({ share }) => share > 0);
  // Brands with a share above 10 come a second time at the end and so get a second courier.
  const rounds = [...regular, ...regular.filter(({ share }) => share > 10)];
  rounds.forEach(({ companyId }, index) => {
    // The last two have applied and wait for the station's answer.
    const branchState = index >= rounds.length - 2 ? '2' : random.chance(0.1) ? '1' : '0';
    const createTime = now() - random.between(branchState === '2' ? 1 : 60, branchState === '2' ? 3 : 500) * day;
    // Stays unique between stations as long as a station has at most 100 rounds.
    const expId = stationId * 100 + index;
    db.insert('courier', {
      stationId,
      expId,
      expName: personName(random),
      userMobile: mobileNumber(random),
      branchState,
      createTime,
      ...(branchState !== '2' && { cooperationTime: createTime + day }),
      singlePrice: random.pick([30, 40, 50]),
      largeSinglePrice: random.pick([80, 100]),
      expMoney: random.between(2_000, 50_000),
    });
    db.insert('courierBrand', { expId, companyId });
    const wanted = random.pick(regular).companyId;
    // His own brand is skipped because its row exists already.
    if (wanted !== companyId && random.chance(0.2))
      db.insert('courierBrand', { expId, companyId: wanted, isWanted: 1 });
  });
}

/** Tells who brings a company's parcels to the station. */
export function couriersOf({ db }: Platform, stationId: number) {
  // Read once, so the returned function doesn't see couriers who change later.
  const rows = db.all<{ companyId: number; expId: number }>(
    "SELECT companyId, expId FROM courier JOIN courierBrand USING (expId) WHERE stationId = ? AND isWanted = 0 AND branchState = '0'",
    stationId,
  );
  return (companyId: number) => rows.filter(row => row.companyId === companyId).map(({ expId }) => expId);
}
