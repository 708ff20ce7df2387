import type { Platform } from '@/station/plumbing/platform';
import { book } from '@/station/topics/money/ledger';
import { stationCreated } from './events';

/** Given to a new station, so that its first recipients are told. */
const firstSms = 200;

/** `fields` are columns of the table `station`. Gives the id. */
export function createStation(platform: Platform, fields: object) {
  const stationId = platform.db.insert('station', fields);
  book(platform, stationId, 'buyCount', firstSms, '开户赠送短信');
  stationCreated.emit(platform, { stationId });
  return stationId;
}
