import { sendType, startArrivalNotices } from '@/station/topics/notices/notices';
import { parcelPhotoAddress } from '@/station/topics/pictures/parcelPhoto';
import { change, handleType, log, move, parcelStatus, takeIn, type Parcel } from './parcels';
import type { Platform } from '@/station/plumbing/platform';
import { now, hour, day } from '@/station/plumbing/time';
import type { Contact } from '@/station/topics/contacts/seeds';
import { couriersOf } from '@/station/topics/couriers/seeds';
import { mobileNumber, personName, usualCompany, waybill } from '@/station/topics/contacts/people';
import type { Random } from '@/station/plumbing/random';

const cashOnDelivery = 2;
const rejectReasons = ['包裹破损', '延迟通知', '客户拒收'];
const remarks = ['放3幢2单元门口，先打电话', '易碎，当面验货', '客户周末来取', '大件，在里间地上'];
const unusualReasons = ['无人取件', '改派/错分', '快递员带走'];

/** The one with lights at its places. */
const litLayer = '1-1';

interface Stay {
  stationId: number;
  account: string;
  days: number;
  perDay: number;
  shelves: { shelfCode: string; layersNum: number }[];
}

/** Takes parcels in day by day, and lets their recipients come, or not. */
export function addParcels(
  platform: Platform,
  { stationId, account, days, perDay, shelves }: Stay,
  contacts: Contact[],
  random: Random,
) {
  const couriers = couriersOf(platform, stationId);
  const midnight = new Date().setHours(0, 0, 0, 0) / 1000;
  for (let daysAgo = days - 1; daysAgo >= 0; daysAgo--) {
    const start = midnight - daysAgo * day;
    const dayNumber = new Date(start * 1000).getDate();
    const lastNumbers = new Map<string, number>();
    const opening = start + 8 * hour;
    // Today's parcels have come by now, however early it is.
    const closing = Math.min(start + 20 * hour, now());
    const count = Math.round(perDay * (0.8 + random.next() * 0.4));
    const arrivals = Array.from({ length: count }, () =>
      Math.floor(Math.min(opening, closing - 60) + random.next() ** 1.6 * Math.max(60, closing - opening)),
    );
    for (const at of arrivals.sort((one, other) => one - other)) {
      const shelf = random.pick(shelves);
      const layer = `${shelf.shelfCode}-${shelf.layersNum ? random.between(1, shelf.layersNum) : 0}`;
      const number = (lastNumbers.get(layer) ?? dayNumber * 1000) + 1;
      lastNumbers.set(layer, number);
      const label = random.weighted(['A', 'D', 'F'], letter => (letter === 'A' ? 90 : 5));
      const sent = sending(contacts, random);
      const parcel = takeIn(
        platform,
        {
          stationId,
          frameCode: label + layer,
          num: String(number),
          encodeType: '2',
          expId: random.pick([0, ...couriers(sent.companyId)].slice(-2)),
          ...(layer === litLayer && { lightDeviceCode: `L${layer}`, lightDeviceColor: '8' }),
          ...sent,
        },
        { account: random.chance(0.8) ? account : `${account}-01`, at },
      );
      startArrivalNotices(platform, [parcel], at);
      leave(platform, parcel, start + 20 * hour, random);
      addNotes(platform, parcel);
    }
  }
}

/** A parcel on its way to someone; most are for people the station knows. */
function sending(contacts: Contact[], random: Random) {
  const company = usualCompany(random);
  const stranger = () => ({
    recipientName: personName(random),
    recipientMobile: mobileNumber(random),
    sendType: sendType.any,
  });
  const { recipientMobile, ...contact } = contacts.length && random.chance(0.93) ? random.pick(contacts) : stranger();
  const isPrivacy = random.chance(0.04);
  return {
    ...contact,
    recipientMobile: isPrivacy ? `${recipientMobile.slice(0, 3)}****${recipientMobile.slice(-4)}` : recipientMobile,
    isPrivacy: Number(isPrivacy),
    mailNo: waybill(random, company),
    companyId: company.companyId,
    type: isPrivacy ? 5 : random.weighted([0, 1, 2, 7, 8], type => (type ? 1 : 96)),
  };
}

/** Whether the hand-out is photographed. */
const isPhotographed = ({ id }: Parcel) => id % 3 === 0;

/** Some parcels have a remark, or were photographed when they came, left or made trouble. */
function addNotes({ db }: Platform, parcel: Parcel) {
  const { id, parcelStatus: status, inAccount, arriveTimestamp } = parcel;
  const hasLabelPhoto = id % 4 === 0;
  const isProblem = [
    parcelStatus.reject,
    parcelStatus.unusual,
    parcelStatus.rejectPickup,
    parcelStatus.unusualPickup,
  ].some(problem => problem === status);
  change(db, parcel, {
    ...(id % 9 === 0 && !parcel.comment && { comment: remarks[(id / 9) % remarks.length] }),
    ...(hasLabelPhoto && { putPicUrl: parcelPhotoAddress(id, 'label') }),
    ...(isPhotographed(parcel) && status === parcelStatus.pickup && { picUrlAll: parcelPhotoAddress(id, 'handout') }),
    ...(isProblem && { errorPicUrl: parcelPhotoAddress(id, 'problem') }),
  });
  if (hasLabelPhoto) log(db, id, handleType.takePhoto, { account: inAccount, at: arriveTimestamp });
}

/** Parcels that couriers are about to bring: their waybills are known to the companies. */
export function announceParcels(
  { db }: Platform,
  stationId: number,
  count: number,
  contacts: Contact[],
  random: Random,
) {
  for (let left = count; left > 0; left--) {
    const { sendType: _way, ...sent } = sending(contacts, random);
    const hides = sent.isPrivacy ? { virtualNumber: left % 3 ? '2' : '1', substituteSms: left % 2 ? '1' : '2' } : {};
    const tagDesc = sent.type === cashOnDelivery ? `代收货款${random.between(20, 400)}元，请先收款` : '';
    db.insert('announced', { stationId, ...sent, ...hides, tagDesc });
  }
}

/** Most are fetched the same or the next day; some stay, a few make trouble. */
function leave(platform: Platform, parcel: Parcel, closing: number, random: Random) {
  const at = parcel.arriveTimestamp;
  const fate = random.next();
  const account = parcel.inAccount.replace(/-.*/, '');
  const outWay = random.weighted([2, 1, 3, 5], way => [70, 15, 5, 10][[2, 1, 3, 5].indexOf(way)]!);
  const fetched =
    fate < 0.5
      ? at + hour + random.next() * Math.max(hour, closing - at)
      : closing + 12 * hour + random.next() ** 2 * 4 * day;
  if (fate < 0.93) {
    const outSource = random.pick(['1', '1', '2', '3', '3', '4']);
    const how = isPhotographed(parcel) ? handleType.handOutByPhoto : handleType.handOut;
    if (fetched < now())
      move(platform, parcel, parcelStatus.pickup, { account, at: Math.floor(fetched), outWay, outSource, how });
  } else if (fate < 0.965 && fetched < now()) {
    const isRejected = random.chance(0.5);
    const comment = random.pick(isRejected ? rejectReasons : unusualReasons);
    move(platform, parcel, isRejected ? parcelStatus.reject : parcelStatus.unusual, {
      account,
      at: Math.floor(fetched),
      comment,
    });
    const returned = Math.floor(fetched + 2 * day);
    if (returned < now() && random.chance(0.7)) {
      const status = isRejected ? parcelStatus.rejectPickup : parcelStatus.unusualPickup;
      move(platform, parcel, status, { account, at: returned, outWay, comment: '退回快递公司' });
    }
  }
}
