/*
 * Writes one brand row and one or two courier rows for each company in the catalogue that has a
 * share. Companies with a share of zero or none get neither.
 */
import { companies } from '../catalogue';
import type { Platform } from '../platform';
import { now } from '../time';
import { mobileNumber, personName } from './people';
import type { Random } from './random';

/** The brands that a station works with and the couriers who bring their parcels. */
export function addPartners({ db }: Platform, stationId: number, random: Random) {
  for (const { companyId, share, noDocking } of companies) {
    if (!share) continue;
    db.insert('brand', { stationId, companyId, status: noDocking ? '99' : random.chance(0.8) ? '1' : '0' });
    // A share of 11 gives two couriers, a share of 10 one.
    for (let count = share > 10 ? 2 : 1; count > 0; count--) {
      // now() is in seconds, so days are multiplied by 86400 to date a courier back.
      db.insert('courier', {
        stationId,
        companyId,
        expName: personName(random),
        expMobile: mobileNumber(random),
        branchState: random.weighted([0, 2, 1], state => [8, 1, 1][state]!),
        price: random.pick([30, 40, 50]),
        largePrice: random.pick([80, 100]),
        expMoney: random.between(0, 50_000),
        createdAt: now() - random.between(30, 400) * 86400,
      });
    }
  }
}
