/*
 * Answers today's parcel and notice counts for the station that the call belongs to.
 */
import type { Call } from '../call';
import { noticeCounts, todayCounts } from '../dayCounts';

export const dataApi = {
  'dataApi/getTodayPacelCount.do': ({ db, stationId }: Call) => todayCounts(db, stationId),
  'dataApi/getTodayNoticeCount.do': ({ db, stationId }: Call) => noticeCounts(db, stationId),
};
