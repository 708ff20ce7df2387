/*
 * Counts a station's messages by local day and channel. A comparison yields 1 or 0 in SQLite, so
 * sum() counts matches; SMS still being sent fall in no column.
 */
import { byDay, monthAgo, table, type Row, type SignedReport } from '@/station/plumbing/reports';

export const noticeReport: SignedReport = ({ db }, stationId) => {
  const days = db.all<{ day: string } & Row>(
    `SELECT strftime('%Y%m%d', sentAt, 'unixepoch', 'localtime') AS day, sum(type = 1 AND noticeStatus = 1) AS 微信, sum(type = 2 AND noticeStatus = 1) AS 短信,
            sum(type = 3 AND noticeStatus = 1) AS 语音, sum(type = 2 AND noticeStatus = 2) AS 短信失败
     FROM message WHERE stationId = ? GROUP BY day HAVING day >= ? ORDER BY day DESC`,
    stationId,
    monthAgo(),
  );
  return table('近30天通知统计', byDay(days));
};
