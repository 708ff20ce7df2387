/*
 * Fills in the profile of one seeded station, so that its shop has photos, an agent and an expiry
 * date to show.
 */
import dayjs from 'dayjs';
import type { Seed } from '@/station/plumbing/scenarios';

export const shopPhotos = ['shelves', 'counter', 'front'].map(name => `/topics/shop/files/${name}.png`);

export function completeProfile({ db, account, stationId, size }: Seed) {
  // Other accounts, and a station seeded without a size, keep their profile as it is.
  if (!size || account.userName !== 'station1') return;
  // dayjs leaves the digits 235959 as they are, so the expiry is the last second of the day one
  // year on.
  db.update('station', stationId, {
    streetId: '330106007',
    streetName: '翠苑街道',
    url: shopPhotos.join(','),
    proxyName: '杭州城西服务商',
    siteCode: 'HZ0571-018',
    expireTime: dayjs().add(1, 'year').format('YYYYMMDD235959'),
  });
}
