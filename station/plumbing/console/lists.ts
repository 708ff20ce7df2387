import { companyName } from '@/station/topics/brands/catalogue';
import type { Platform } from '../platform';
import { boxCode } from '@/station/topics/printing/printBoxes';
import { accounts, practicePassword } from '@/station/topics/accounts/seeds';

/** Lists that take a station's id tell of all stations when it is 0. */
const ofStation = '? IN (0, stationId)';

/** Whom to sign in as, with the password that each data set begins with. */
export const listAccounts = () =>
  accounts.map(({ userName, what }) => ({ userName, what, password: practicePassword }));

/** What people received, newest first. */
export const listSms = ({ db }: Platform) =>
  db.all(
    'SELECT id, stationId, mobile, content, code, noticeStatus, errorMsg, sentAt FROM message WHERE type = 2 ORDER BY sentAt DESC, id DESC LIMIT 200',
  );

/** What reached them by WeChat (`type` 1) or by a call (3). */
export const listNotices = ({ db }: Platform) =>
  db.all(
    'SELECT id, stationId, type, mobile, content, sentAt FROM message WHERE type <> 2 AND noticeStatus = 1 ORDER BY sentAt DESC, id DESC LIMIT 200',
  );

export const listCaptchas = ({ captchas }: Platform) => captchas.list();

/** What cloud printers have printed. */
export const listPrints = ({ db }: Platform) =>
  db
    .all<{ commands: string }>('SELECT * FROM print ORDER BY id DESC LIMIT 30')
    .map(print => ({ ...print, commands: JSON.parse(print.commands) as string[] }));

export const listPrintBoxes = ({ db }: Platform) =>
  db
    .all<{ deviceId: string }>(
      'SELECT deviceId, deviceName, stationId, stationName, wifiName FROM printBox LEFT JOIN station ON station.id = stationId ORDER BY printBox.id',
    )
    .map(box => ({ ...box, code: boxCode(box.deviceId) }));

/** Orders that customers placed with a sticker, with the text of its QR code. */
export const listStickers = ({ db }: Platform) =>
  db.all(
    `SELECT printf('/mailcode?idCode=%08d', sticker.id) AS code, sendOrder.stationId, orderId, orderNum, orderState, expressNum, sendName, receiveName
     FROM sticker JOIN sendOrder ON sendOrder.id = orderId ORDER BY sticker.id DESC LIMIT 100`,
  );

/** The parcels changed last. */
export const listParcels = ({ db }: Platform, stationId: number) =>
  db.all(
    `SELECT id AS parcelId, * FROM parcel WHERE ${ofStation} ORDER BY lastTimestamp DESC, id DESC LIMIT 500`,
    stationId,
  );

export const listFeedback = ({ db }: Platform) => db.all('SELECT * FROM feedback ORDER BY id DESC LIMIT 200');

/** What couriers are bringing: these waybills are known to their companies. */
export const listArrivals = ({ db }: Platform, stationId: number) =>
  db
    .all<{ companyId: number }>(
      `SELECT stationId, mailNo, companyId, recipientName, recipientMobile, virtualNumber, substituteSms, type
       FROM announced WHERE ${ofStation} ORDER BY stationId, id LIMIT 500`,
      stationId,
    )
    .map(parcel => ({ ...parcel, companyName: companyName(parcel.companyId) }));

/** Who brings parcels to the stations, and what they owe. */
export const listCouriers = ({ db }: Platform) =>
  db.all(
    `SELECT stationId, expId, expName, expMoney, (SELECT count(*) FROM bill WHERE bill.expId = courier.expId AND status = 2) AS openBills,
            (SELECT group_concat(companyId) FROM courierBrand WHERE courierBrand.expId = courier.expId AND isWanted = 0) AS companyIds
     FROM courier WHERE branchState = '0' ORDER BY stationId, expId`,
  );
