/*
 * Answers the app's list of waiting parcels by sign state, and signs for the chosen ones while
 * they stay in the station. Both operations leave out parcels that no longer wait.
 */
import type { ParcelList } from '@/business/domain/types/parcelData';
import type { Call } from '@/station/plumbing/call';
import { listedParcel, shownColumns } from '@/station/topics/parcels/parcelRecord';
import { signOnly, waitingSql, waitingStatuses, type Parcel } from '@/station/topics/parcels/parcels';
import { handler, parcelsOf } from '@/station/topics/parcels/chosen';
import { apartBrand } from './signStates';

export const stationParcelSignApi = {
  'stationParcelSignApi/list.do'(call: Call): ParcelList {
    const { size, start } = call.page(20);
    const all = 4;
    // 0 stands for all other brands.
    const companyId = call.number('comId');
    // The iif turns each company but the apart brand into 0. Asking for 0 therefore fits company
    // 2, whose pair is (0, 2), but not company 190, whose pair is (190, 190); asking for 190 fits
    // that one alone. Status 4 fits each parcel in the same way, being in (4, signStatus) itself.
    return {
      resultList: call.db
        .all<Parcel>(
          `SELECT ${shownColumns} FROM parcel WHERE stationId = ? AND ${waitingSql} AND arriveDay BETWEEN ? AND ? AND ? IN (iif(companyId = ${apartBrand}, companyId, 0), companyId) AND ? IN (${all}, signStatus)
           ORDER BY arriveTimestamp DESC, id DESC LIMIT ? OFFSET ?`,
          call.stationId,
          call.text('startDate') || '0',
          call.text('endDate') || '99999999',
          companyId,
          call.number('status', all),
          size,
          start,
        )
        .map(listedParcel),
    };
  },

  'stationParcelSignApi/sign.do'(call: Call) {
    // Failed signs and those under way may be sent again. The others are dropped without a
    // refusal, so the answer can name fewer parcels than were chosen.
    const parcels = parcelsOf(call, 'parcelIds').filter(
      ({ parcelStatus: status, signStatus }) => waitingStatuses.includes(status) && signStatus !== 1,
    );
    for (const parcel of parcels) signOnly(call.db, parcel, handler(call));
    return `已签收${parcels.length}件`;
  },
};
