/*
 * Reads and changes a station's own row: profile, position and follower count. A change of name or
 * address is not written to its columns but kept as JSON in wantedProfile, where listReviews finds
 * it; decideReview later copies it over or drops it. chickResults tells the app how that stands: 1
 * waiting, 2 approved, 3 refused with the reason in chickWhy.
 */
import type { Position, StoreInformation } from '@/business/domain/types/store';
import type { Call } from '@/station/plumbing/call';
import { withOrigin } from '@/station/plumbing/pictureList';
import { Refusal } from '@/station/plumbing/refusal';
import { readPoint } from '@/station/topics/map/town';

/**
 * Serves both as a piece of SQL and, split at comma and space, as the list of names below, so the
 * separators must stay exactly like this.
 */
const shopFields = 'provinceId, provinceName, cityId, cityName, areaId, areaName, streetId, streetName, address';

/**
 * Each name must be a column of station, because an approval writes the stored object straight
 * into that row.
 */
const wantedFields = ['stationName', ...shopFields.split(', ')];

/** Those of the fields that were sent at all. */
const given = (call: Call, ...names: string[]) =>
  Object.fromEntries(names.filter(name => call.body[name] !== undefined).map(name => [name, call.text(name)]));

export const profile = {
  'userApi/getUserStoreInformation.do'({ db, stationId, origin }: Call): StoreInformation {
    const shop = db.get<StoreInformation>(
      `SELECT stationName, ${shopFields}, url, proxyName, siteCode, storeTime, userPhone, chickResults, chickWhy FROM station WHERE id = ?`,
      stationId,
    );
    return { ...shop, url: withOrigin(origin, shop?.url) };
  },

  /** Hours and phone hold at once; name and address wait for the platform's review. */
  'userApi/updateUserInfo.do'(call: Call) {
    // Both checks come before the update, so a refused call changes nothing.
    call.needed('stationName', '店铺名称');
    call.needed('address', '详细地址');
    // Unlike given, this takes all ten fields whether sent or not, and an approval writes all ten.
    const wanted = Object.fromEntries(wantedFields.map(name => [name, call.text(name)]));
    // A second wish before the judgement takes the place of the first, and the reason of an
    // earlier refusal is cleared.
    call.db.update('station', call.stationId, {
      ...given(call, 'storeTime', 'userPhone'),
      wantedProfile: JSON.stringify(wanted),
      chickResults: 1,
      chickWhy: '',
    });
  },

  'userApi/updateUserInfoNoCheck.do': (call: Call) =>
    call.db.update('station', call.stationId, given(call, 'url', 'storeTime', 'userPhone')),

  'userApi/getUserLngLat.do': ({ db, stationId }: Call): Position | undefined =>
    db.get('SELECT lat, lng FROM station WHERE id = ?', stationId),
  'userApi/updateUserLngLat.do'(call: Call) {
    const position = { lat: call.text('lat'), lng: call.text('lng') };
    // readPoint serves only as a check here; what gets stored are the texts as sent.
    if (!readPoint(position.lat, position.lng)) throw new Refusal('经纬度不正确');
    call.db.update('station', call.stationId, position);
  },

  /** What customers scan to follow the station. */
  'recipientApi/getQRCode.do': ({ origin, stationId }: Call) => ({
    qrCodeUrl: `${origin}/follow?id=${stationId}`,
  }),

  'recipientApi/getWechatFansNum.do': ({ db, stationId }: Call) => ({
    wechatFansNum: String(db.one('SELECT count(*) FROM recipient WHERE userId = ? AND isFan = 1', stationId)),
  }),
};
