import { isMobile } from '@/station/plumbing/mobile';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { book } from '@/station/topics/money/ledger';
import { stationCreated } from './events';

/** Given to a new station, so that its first recipients are told. */
const firstSms = 200;

/** `fields` are columns of the table `station`. Returns the id. */
export function createStation(platform: Platform, fields: object) {
  const stationId = platform.db.insert('station', fields);
  book(platform, stationId, 'buyCount', firstSms, '开户赠送短信');
  stationCreated.emit(platform, { stationId });
  return stationId;
}

/** A number signs in, and so does an account name: neither may lead to two stations. */
export function requireFreeMobile({ db }: Platform, mobile: string, stationId = 0) {
  if (!isMobile(mobile)) throw new Refusal('手机号格式不正确');
  if (db.one('SELECT 1 FROM station WHERE ? IN (userMobile, userName) AND id <> ?', mobile, stationId))
    throw new Refusal('该手机号已被其他账号使用');
}
