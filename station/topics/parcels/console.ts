/*
 * Gives the console its view of parcels and lets it play the couriers and customers. The lists
 * read straight from the database, and a station of 0 stands for all stations: 0 IN (0, stationId)
 * holds for every row, while 1001 matches only its own. The lists of recent parcels and of
 * arrivals stop at 500 rows; the stock list has no limit.
 */
import { chosenStation, stationField, type ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { Random } from '@/station/plumbing/random';
import { companyName } from '@/station/topics/brands/catalogue';
import { seededContacts } from '@/station/topics/contacts/seeds';
import { takeLitParcels } from './parcelSmartApi';
import { inStockSql, type Parcel } from './parcels';
import { announceParcels } from './seeds';

/**
 * Indexed by parcelStatus, so the order is fixed: status 2 shows as 通知中. A new status needs its
 * name at the matching place.
 */
const statusNames = ['已到站', '已提货', '通知中', '拒收件', '异常件', '通知失败', '拒收出库', '异常出库'];

/** The parcels changed last. */
const listParcels = ({ db }: Platform, stationId: number) =>
  db.all<Parcel>(
    `SELECT id AS parcelId, * FROM parcel WHERE ? IN (0, stationId) ORDER BY lastTimestamp DESC, id DESC LIMIT 500`,
    stationId,
  );

/** Every parcel in stock, with what its label tells. */
const listStock = ({ db }: Platform, stationId: number) =>
  db.all(
    `SELECT mailNo, takeCode, recipientName, recipientMobile, type, parcelStatus FROM parcel
     WHERE ? IN (0, stationId) AND ${inStockSql} ORDER BY lastTimestamp DESC, id DESC`,
    stationId,
  );

/** What couriers are bringing: these waybills are known to their companies. */
const listArrivals = ({ db }: Platform, stationId: number) =>
  db
    .all<Pick<Parcel, 'mailNo' | 'companyId' | 'recipientName' | 'recipientMobile'>>(
      `SELECT stationId, mailNo, companyId, recipientName, recipientMobile, virtualNumber, substituteSms, type
       FROM announced WHERE ? IN (0, stationId) ORDER BY stationId, id LIMIT 500`,
      stationId,
    )
    .map(parcel => ({ ...parcel, companyName: companyName(parcel.companyId) }));

/**
 * The keys under lists and actions are the names by which they are called; the forms below refer
 * to deliver and takeLitParcels, so both sides must change together.
 */
export const consolePart: ConsolePart = {
  title: '包裹',
  lists: { parcels: listParcels, stock: listStock, arrivals: listArrivals },
  actions: {
    /** Couriers bring more parcels to a station. */
    deliver(request) {
      const stationId = chosenStation(request);
      // At most 1000 at once: a request for 5000 brings 1000.
      const count = Math.min(request.number('count', 20), 1000);
      // The seed is taken from the clock, because a fixed one would repeat the same draws at each
      // press. The parcels are announced to the station here, which puts them among the arrivals
      // and not in stock.
      announceParcels(
        request.platform,
        stationId,
        count,
        seededContacts(request.db, stationId),
        new Random(Date.now()),
      );
    },
    takeLitParcels: ({ platform }) => takeLitParcels(platform),
  },
  cards: [
    {
      title: '最近变动的包裹',
      // Station 0 shows the latest changes of all stations together.
      rows: platform =>
        listParcels(platform, 0).map(parcel => ({
          left: parcel.mailNo,
          right: statusNames[parcel.parcelStatus],
          big: parcel.takeCode,
          text: `${parcel.recipientName} ${parcel.recipientMobile}`,
        })),
    },
    {
      title: '快递员正在送来',
      forms: [
        { action: 'deliver', button: '再送一批', fields: [stationField, { name: 'count', label: '件数', value: 20 }] },
      ],
      // Also for all stations; since the list is sorted by station before it is cut at 500,
      // stations with high ids drop out first.
      rows: platform =>
        listArrivals(platform, 0).map(parcel => ({
          left: parcel.companyName,
          right: `${parcel.recipientName} ${parcel.recipientMobile}`,
          text: parcel.mailNo,
        })),
    },
    {
      title: '亮灯货架',
      note: '驿站按下自助取件后，客户到亮灯处取走包裹。',
      forms: [{ action: 'takeLitParcels', button: '客户取走包裹' }],
    },
  ],
};
