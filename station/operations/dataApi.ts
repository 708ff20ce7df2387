import type { Call } from '../call';
import { todayCounts } from '../dayCounts';

export const dataApi = {
  'dataApi/getTodayPacelCount.do': ({ db, stationId }: Call) => todayCounts(db, stationId),
};
