import type { Platform } from '@/station/plumbing/platform';
import { stationCreated } from './events';

/** Given to a new station, so that its first recipients are told. */
const firstSms = 200;

/** `fields` are columns of the table `station`. Gives the id. */
export function createStation(platform: Platform, fields: object) {
  const stationId = platform.db.insert('station', { buyCount: firstSms, ...fields });
  stationCreated.emit(platform, { stationId });
  return stationId;
}
