/*
 * Answers the app's data centre: counts, lists, single parcels with their logs and photos, and
 * notices sent again. Lists and counts take their conditions from the call in parcelLists and
 * dayCounts. Whatever concerns given parcels first goes through ownParcel or toldParcels, which
 * look them up for the calling station, so the queries that follow can go by the parcel's id
 * alone.
 */
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type {
  ArrivePhoneGroup,
  CompanyParcelCount,
  NoticeLogEntry,
  ParcelHandleLogEntry,
  ParcelList,
  ParcelNoticeInfo,
  ParcelPicInfo,
  StationParcelList,
} from '@/business/domain/types/parcelData';
import type { Call } from '@/station/plumbing/call';
import { companyName, findCompany } from '@/station/topics/brands/catalogue';
import { noticeCounts, todayCounts } from './dayCounts';
import { noticeWay, requireBalance, sendNotices, sendReminders } from '@/station/topics/notices/notices';
import { countByCompany, countNotices, dataRecord, listParcels } from './parcelLists';
import { withShownColumns } from '@/station/topics/parcels/parcelRecord';
import { ownParcels, waitingSql, waitingStatuses } from '@/station/topics/parcels/parcels';
import { Refusal } from '@/station/plumbing/refusal';

function ownParcel(call: Call) {
  // The result is used without a check for undefined: this rests on ownParcels throwing for a
  // parcel that the station does not have.
  const [parcel] = ownParcels(call.db, call.stationId, call.ids('parcelId'));
  return parcel!;
}

/** Those of the chosen parcels that still wait: nobody is told of the others. */
function toldParcels(call: Call) {
  // The call is refused only if none is left. Of a waiting parcel and one handed out, the first is
  // told and the second is passed over.
  const waiting = ownParcels(call.db, call.stationId, call.ids('parcelIds')).filter(parcel =>
    waitingStatuses.includes(parcel.parcelStatus),
  );
  if (!waiting.length) throw new Refusal('只有待出库的包裹才能重发通知');
  return waiting;
}

/** Photos that this station keeps are answered under the address that the phone knows it by. */
const absolute = (call: Call, addresses: string) =>
  addresses.replace(/(^|,)(?:https?:\/\/[^/,]+)?(?=\/pictures\/)/g, `$1${call.origin}`);

/**
 * Takes effect only if the call asks for handed out parcels and no other state; else the days stay
 * those of arrival. List and notice counts must both get it, or they would cover different
 * parcels.
 */
const ofStation = { goesByHandOut: true };

export const dataApi = {
  'dataApi/getTodayPacelCount.do': ({ db, stationId }: Call) => todayCounts(db, stationId),
  'dataApi/getTodayNoticeCount.do': ({ db, stationId }: Call) => noticeCounts(db, stationId),

  'dataApi/parcelStatistics.do': (call: Call): ParcelList => listParcels(call),
  'dataApi/parcelStatisticsForStation.do': (call: Call): StationParcelList => ({
    ...listParcels(call, ofStation),
    ...countNotices(call, ofStation),
  }),

  'dataApi/countCompanyParcel.do': (call: Call): CompanyParcelCount[] =>
    countByCompany(call).map(row => ({ ...row, companyName: companyName(row.companyId) })),

  /** Who has parcels waiting, with their number. */
  'dataApi/getParcelPhoneForStation.do'(call: Call): { resultList: ArrivePhoneGroup[] } {
    // The unary plus in GROUP BY keeps SQLite from using an index on recipientMobile for the
    // grouping, without changing the groups. Parcels with an empty phone form a group here, unlike
    // in queryParcelByMobileSort.
    const { size, start } = call.page(20);
    return {
      resultList: call.db.all(
        `SELECT recipientMobile AS phone, count(*) AS num, max(recipientName) AS name FROM parcel
         WHERE stationId = ? AND ${waitingSql} GROUP BY +recipientMobile ORDER BY num DESC, phone LIMIT ? OFFSET ?`,
        call.stationId,
        size,
        start,
      ),
    };
  },

  'dataApi/getParceInfoDetail.do'(call: Call): ParcelRecord {
    const { db, stationId } = call;
    const parcel = withShownColumns(db, ownParcel(call));
    // The spread has to come first, since num then replaces the one from dataRecord with the whole
    // code. An unknown courier gives an empty expName, and a company that is not in the catalogue
    // counts as traceable: !undefined is true, so 1.
    return {
      ...dataRecord(parcel),
      num: parcel.takeCode,
      expName:
        db.one<string>('SELECT expName FROM courier WHERE stationId = ? AND expId = ?', stationId, parcel.expId) ?? '',
      is_sign_not_out: Number(parcel.signStatus === 1),
      isSupportLogisticsTrace: Number(!findCompany(parcel.companyId)?.noDocking),
    };
  },

  'dataApi/getParcelHandleLog.do'(call: Call): ParcelHandleLogEntry[] {
    const rows = call.db.all<{
      handleType: number;
      handleTime: number;
      status: string | null;
      account: string;
      comment: string;
    }>(
      'SELECT handleType, handleTime, status, account, comment FROM parcelLog WHERE parcelId = ? ORDER BY handleTime DESC, id DESC',
      ownParcel(call).id,
    );
    // The app gets numbers as texts, and a status of null is left out instead of being sent.
    return rows.map(({ handleType, handleTime, status, ...row }) => ({
      ...row,
      handleType: String(handleType),
      handleTime: String(handleTime),
      ...(status !== null && { status }),
    }));
  },

  'dataApi/getNewNoticeLog.do'(call: Call): ParcelNoticeInfo {
    // Messages and parcels are joined through messageParcel, so one message can stand in the logs
    // of several parcels.
    const { id, weixinNoticeStatus, smsNoticeStatus, voiceNoticeStatus } = ownParcel(call);
    const noticeLog = call.db.all<NoticeLogEntry>(
      `SELECT type, noticeStatus, sentAt AS noticeSendTimeStamp, content, errorMsg FROM message JOIN messageParcel ON messageId = message.id
       WHERE parcelId = ? ORDER BY sentAt DESC, message.id DESC`,
      id,
    );
    return { weixinNoticeStatus, smsNoticeStatus, voiceNoticeStatus, noticeLog };
  },

  /** With `type` the photos of that kind alone: 1 hand-out, 2 inbound, 3 problem. */
  'dataApi/getParcelPic.do'(call: Call): ParcelPicInfo {
    const parcel = ownParcel(call);
    const type = call.text('type');
    const photos = (kind: string, addresses: string) => (!type || type === kind ? absolute(call, addresses) : '');
    const picUrlAll = photos('1', parcel.picUrlAll);
    const errorPicUrl = photos('3', parcel.errorPicUrl);
    const putPicUrl = photos('2', parcel.putPicUrl);
    // A kind that was not asked for is empty here, so picUrl is the first photo of the first kind
    // that has one: hand-out, problem, inbound. With none it is an empty text, not undefined.
    return { picUrlAll, errorPicUrl, putPicUrl, picUrl: (picUrlAll || errorPicUrl || putPicUrl).split(',')[0] };
  },

  /** By the given way, else as the station is set. */
  'dataApi/reSendArrivalNotice.do'(call: Call) {
    // 0 counts as not given and passes the check; any other number must be one of noticeWay.
    const way = call.number('reSendNoticeType');
    if (way && !Object.values<number>(noticeWay).includes(way)) throw new Refusal('通知方式不正确');
    const parcels = toldParcels(call);
    sendNotices(call.platform, parcels, way ? { way } : {});
    // Must follow the sending, because only then is it known whether somebody was told. If so, the
    // call succeeds even when others lacked the balance.
    requireBalance(parcels);
  },
  'dataApi/reSendRetentionNotice.do'(call: Call) {
    // Only the text 1 opens a channel; a missing one stays closed.
    const isOpen = (name: string) => call.text(name) === '1';
    const channels = { wechat: isOpen('wechatOpen'), sms: isOpen('smsOpen'), voice: isOpen('voiceOpen') };
    if (!Object.values(channels).some(Boolean)) throw new Refusal('请选择通知方式');
    const parcels = toldParcels(call);
    sendReminders(call.platform, parcels, channels);
    // Reminders by WeChat or voice alone are not refused for want of SMS.
    if (channels.sms) requireBalance(parcels);
  },

  /** Recipients with more than one parcel in the station, so that these are gathered before they come. */
  'parcelApi/queryParcelByMobileSort'(call: Call) {
    const { size, start } = call.page(14, 'currPage');
    // Page and total share this part, so they speak of the same recipients. The total counts the
    // groups from outside, as count(*) beside GROUP BY would give the size of each group instead.
    const several = `FROM parcel WHERE stationId = ? AND ${waitingSql} AND recipientMobile <> '' GROUP BY +recipientMobile HAVING count(*) > 1`;
    return {
      data: call.db.all(
        `SELECT recipientMobile, max(recipientName) AS recipientName, count(*) AS parcelCount ${several} ORDER BY parcelCount DESC, recipientMobile LIMIT ? OFFSET ?`,
        call.stationId,
        size,
        start,
      ),
      totalCount: call.db.one<number>(`SELECT count(*) FROM (SELECT 1 ${several})`, call.stationId) ?? 0,
    };
  },
};
