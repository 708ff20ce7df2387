/*
 * Adds up what keeping parcels costs: for each one a base amount plus a daily rate for the days
 * beyond the deposit period, both picked by the first letter of its pick-up code.
 */
import dayjs from 'dayjs';
import type { Database } from '@/station/plumbing/database';
import type { Parcel } from '@/station/topics/parcels/parcels';
import { getSetting, type SettingName } from '@/station/topics/settings/settings';

/** What keeping these parcels has cost until today, in fen; undefined while the station doesn't charge. */
export function storageFee(db: Database, stationId: number, parcels: Parcel[]) {
  const setting = (name: SettingName) => Number(getSetting(db, stationId, name));
  if (!setting('wechatPickParcel')) return undefined;
  return parcels.reduce((sum, { takeCode, arriveDay }) => {
    const size = takeCode.startsWith('D') ? 'D' : 'A';
    // With durationDeposit at 3, five days give 2 and one day gives 0.
    const daysOver = Math.max(0, dayjs().diff(dayjs(arriveDay), 'day') - setting('durationDeposit'));
    return sum + setting(`withinDepositFree${size}`) + daysOver * setting(`outDepositFree${size}`);
  }, 0);
}
