/*
 * Fills a station with made-up recipients and reads them back for whoever needs parcel receivers.
 * addContacts first inserts the station's labels, because the links made further down need their
 * ids, then inserts contacts one by one until it has the number asked for. seededContacts later
 * returns them in insertion order.
 */
import type { Database } from '@/station/plumbing/database';
import type { Platform } from '@/station/plumbing/platform';
import type { Random } from '@/station/plumbing/random';
import { timeText } from '@/station/plumbing/time';
import { homeAddress, mobileNumber, personName } from './people';

export interface Contact {
  recipientName: string;
  recipientMobile: string;
  sendType: number;
}

export const platformLabels = ['本人签收', '送货上门', '电话联系'];
const labels = ['老年人', '常客', '商铺', '上夜班', '大件多', '易碎品'];

type Place = Record<string, string>;

/** The station's neighbourhood. A few are marked, barred, agreement customers, or want to be left alone. */
export function addContacts(
  { db }: Platform,
  userId: number,
  count: number,
  random: Random,
  { provinceName = '', cityName = '', areaName = '' }: Place,
) {
  const labelIds = labels.map(label => db.insert('label', { stationId: userId, label }));
  // The recipient table allows a mobile number once per userId, so a number drawn twice is skipped
  // before it reaches the insert. The loop counts distinct numbers, not attempts.
  const known = new Set<string>();
  // In seconds. Creation times rise from here to ten days ago: of 100 contacts the 50th gets 300 -
  // 145 = 155 days ago.
  const start = Date.now() / 1000 - 300 * 86400;
  while (known.size < count) {
    const recipientMobile = mobileNumber(random);
    if (known.has(recipientMobile)) continue;
    known.add(recipientMobile);
    const contact = {
      recipientName: random.chance(0.9) ? personName(random) : '',
      recipientMobile,
      sendType: random.weighted([1, 2, 3, 4], type => [88, 6, 3, 3][type - 1]!),
    };
    // The weights add up to 100. Contacts with -1 are the ones seededContacts leaves out.
    const status = random.weighted([0, 2, -1], choice => (choice === 0 ? 96 : choice === 2 ? 3 : 1));
    const id = db.insert('recipient', {
      userId,
      ...contact,
      ...(random.chance(0.4) && { provinceName, cityName, areaName, address: homeAddress(random) }),
      status,
      isAgreementCustomer: Number(random.chance(0.02)),
      authentication: Number(random.chance(0.15)),
      isFan: Number(random.chance(0.6)),
      createTime: timeText(start + (known.size / count) * 290 * 86400),
    });
    if (random.chance(0.06)) db.insert('recipientLabel', { recipientId: id, labelId: random.pick(labelIds) });
  }
}

/** Those who get parcels. */
export const seededContacts = (db: Database, stationId: number) =>
  db.all<Contact>(
    'SELECT recipientName, recipientMobile, sendType FROM recipient WHERE userId = ? AND status <> -1 ORDER BY id',
    stationId,
  );
