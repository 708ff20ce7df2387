/*
 * Puts the brands topic together and adds a reaction and the seeds. The reaction throws when a
 * parcel is offered whose company the station hasn't added, which stops it from being saved. The
 * docking state plays no part in that: a brand that is closed or not docked still lets parcels in.
 */
import { Refusal } from '@/station/plumbing/refusal';
import type { Topic } from '@/station/plumbing/topic';
import { parcelOffered } from '@/station/topics/parcels/events';
import { agreementPage } from './agreementPage';
import { companies, companyName } from './catalogue';
import { consolePart } from './console';
import { brandState, dockingState } from './docking';
import { expressApi, userExpressCooperationApi } from './expressApi';
import { tables } from './tables';

/**
 * Their share in the catalogue is 0, so the usual seeding skips them; inserting one twice would
 * violate the primary key.
 */
const rareBrands = [
  { companyId: 12, status: dockingState.notPassed },
  { companyId: 13, status: dockingState.closedByPlatform },
  { companyId: 17, status: dockingState.closedByStation },
  { companyId: 21, status: dockingState.notDocked },
];

/** The express companies, and which of them a station works with. */
export const brands: Topic = {
  tables,
  operations: [expressApi, userExpressCooperationApi],
  routes: { '/index.php?a=dockingAgreement': agreementPage },
  reactions: [
    parcelOffered.on(({ db }, { stationId, companyId }) => {
      if (companyId && brandState(db, stationId, companyId) === undefined)
        throw new Refusal(`${companyName(companyId) || '该快递'}不是合作快递品牌，不能入库`);
    }),
  ],
  seeds: {
    station({ db, dataSet, account, stationId, size, random }) {
      if (!size) return;
      // Companies without docking get 99, the others are docked with a chance of 80%.
      for (const { companyId, noDocking } of companies.filter(({ share }) => share > 0))
        db.insert('brand', { stationId, companyId, status: noDocking ? '99' : random.chance(0.8) ? '1' : '0' });
      if (dataSet === 'demo' && account.userName === 'station1')
        for (const brand of rareBrands) db.insert('brand', { stationId, ...brand });
    },
  },
  console: consolePart,
};
