import type * as CoMatch from '@/business/domain/types/coMatch';
import type { Call } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';
import { today } from '@/station/plumbing/time';
import { companies, companyName } from '@/station/topics/brands/catalogue';
import type { Parcel } from '@/station/topics/parcels/parcels';

/** The first bound account that does something for the parcel's brand uploads its records. */
export function recordParcel(db: Database, { stationId, companyId, mailNo, arriveDay: day }: Parcel, at: number) {
  const account = db.get<{ expId: number; opreationType: number; refusal: string }>(
    `SELECT expId, opreationType, refusal FROM coMatchAccount JOIN coMatchBrand USING (expId)
     WHERE stationId = ? AND companyId = ? AND opreationType > 0 ORDER BY bindOrder LIMIT 1`,
    stationId,
    companyId,
  );
  if (!account) return;
  const { expId, opreationType, refusal: failure } = account;
  for (const mailType of opreationType === 1 ? ['arr', 'disp'] : ['disp'])
    db.insert('coMatchRecord', { stationId, expId, companyId, mailNo, mailType, day, at, failure });
}

/** The catalogue's id of the brand asked for: 0 for all, -1 for one that it doesn't have. */
function brandFilter(call: Call) {
  if (!call.has('companyId')) return 0;
  return companies.find(({ coMatchId }) => coMatchId === call.number('companyId'))?.companyId ?? -1;
}

/** Failed records count until they are uploaded, whatever their day. */
const ofKind = (mailType: string) =>
  mailType === 'abnormal' ? "failure <> '' AND day <= ?2 AND ?3 <> ''" : "day = ?2 AND ?3 IN ('', mailType)";

const countToday = ({ db, stationId }: Call, mailType: string) =>
  db.one<number>(
    `SELECT count(*) FROM coMatchRecord WHERE stationId = ?1 AND ${ofKind(mailType)}`,
    stationId,
    today(),
    mailType,
  );

export const recordApi = {
  'gpApiV2/queryTodayData': (call: Call): CoMatch.CoMatchTodayCounts => ({
    arrivalNum: countToday(call, 'arr'),
    dispatchNum: countToday(call, 'disp'),
    abnormalNum: countToday(call, 'abnormal'),
  }),

  'gpApiV2/queryParclListByDate'(call: Call): CoMatch.CoMatchRecordPage {
    const mailType = call.choice('mailType', '', 'arr', 'disp', 'abnormal');
    const from = `FROM coMatchRecord WHERE stationId = ?1 AND ${ofKind(mailType)} AND ?4 IN (0, companyId) AND instr(upper(mailNo), upper(?5))`;
    const asked = [
      call.stationId,
      call.text('date') || today(),
      mailType,
      brandFilter(call),
      call.text('mailNo').trim(),
    ];
    const { size, start } = call.page(20, 'currPage');
    const rows = call.db.all<{ parcelId: number; companyId: number; mailNo: string; dispatchReturnMsg: string }>(
      `SELECT id AS parcelId, companyId, mailNo, failure AS dispatchReturnMsg ${from} ORDER BY at DESC, id DESC LIMIT ?6 OFFSET ?7`,
      ...asked,
      size,
      start,
    );
    return {
      data: rows.map(({ companyId, ...row }) => ({ ...row, companyName: companyName(companyId) })),
      totalCount: call.db.one<number>(`SELECT count(*) ${from}`, ...asked),
    };
  },

  'gpApiV2/queryDailyParcelData'(call: Call): CoMatch.CoMatchStatistics {
    const dailyData = call.db.all<CoMatch.CoMatchDailyCount>(
      `SELECT day AS statDate, sum(mailType = 'arr') AS arrCount, sum(mailType = 'disp') AS dispCount FROM coMatchRecord
       WHERE stationId = ? AND day BETWEEN ? AND ? AND ? IN (0, expId) AND ? IN (0, companyId) GROUP BY day ORDER BY day DESC`,
      call.stationId,
      call.needed('beginDate', '开始日期'),
      call.needed('endDate', '结束日期'),
      call.number('expId'),
      brandFilter(call),
    );
    const total = (name: 'arrCount' | 'dispCount') => dailyData.reduce((sum, day) => sum + day[name], 0);
    return { arrivalTotalNum: total('arrCount'), dispatchTotalNum: total('dispCount'), dailyData };
  },

  'gpApiV2/reuploadParcelByIds'(call: Call) {
    const ids = call.ids('parcelIds');
    if (!ids.length) throw new Refusal('请选择要重传的异常件');
    if (ids.length > 50) throw new Refusal('单次最多重传50条');
    const tries = ids.map(id => {
      const tried = call.db.get<{ id: number; failure: string }>(
        `SELECT id, iif(failure = '', '', refusal) AS failure FROM coMatchRecord JOIN coMatchAccount USING (expId)
         WHERE id = ? AND coMatchRecord.stationId = ?`,
        id,
        call.stationId,
      );
      if (!tried) throw new Refusal('记录不存在');
      return tried;
    });
    call.db.afterTransaction(() =>
      tries.forEach(({ id, failure }) => call.db.update('coMatchRecord', id, { failure })),
    );
    const [first] = tries;
    if (first && tries.every(({ failure }) => failure)) throw new Refusal(first.failure);
  },
};
