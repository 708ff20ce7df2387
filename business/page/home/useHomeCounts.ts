import { useState } from 'react';
import { useActions } from '@/app/store/hooks';
import { usePageFocus } from '@/app/navigation/hooks';
import { getDeSerializer } from '@/app/storage/storage';
import { getTodayNoticeCountAction } from '@/business/domain/noticeApi';
import type { Id } from '@/business/domain/types/ids';
import { getNoticeListAction, getOnlineExpressUnPrintNumApi, todayPacelCountAction, type TodayCounts } from './homeApi';

const textOf = (count?: Id) => String(count || '0');

const start = {
  todayPacelCount: {} as TodayCounts,
  /** Send orders without a printed waybill. */
  unPrintNum: '0',
  /** The station works on its pick-up queue. */
  openPickup: false,
  /** Messages not yet read. */
  noticeCount: 0,
  parcelDelayNoticeCount: '0',
  noticeSendingCount: '0',
  noticeFailCount: '0',
  parcelRetentionCount: '0',
  abnormalCount: 0,
};

export type HomeCounts = typeof start;

/** What the home tab counts, asked for each time the home screen is on top again. */
export function useHomeCounts(userId: Id) {
  const [counts, setCounts] = useState(start);
  const actions = useActions({
    todayPacelCountTo: todayPacelCountAction,
    getNoticeListTo: getNoticeListAction,
    getTodayNoticeCountTo: getTodayNoticeCountAction,
  });
  const set = (change: Partial<HomeCounts>) => setCounts(known => ({ ...known, ...change }));

  usePageFocus({
    componentWillAppear() {
      const stationId = userId;
      void actions.todayPacelCountTo({ stationId, callback: reply => set({ todayPacelCount: reply ?? {} }) });
      void getDeSerializer<string>({ userId, key: 'openPickup' }).then(state => set({ openPickup: state === 'open' }));
      getOnlineExpressUnPrintNumApi({ stationId, _options: { shouldHandleError: false } }).then(
        reply => set({ unPrintNum: textOf(reply?.unPrintNum) }),
        () => {}, // the transport has told the user
      );
      void actions.getNoticeListTo({
        userId,
        callback: reply => set({ noticeCount: Number(reply?.notReadCount ?? 0) }),
      });
      void actions.getTodayNoticeCountTo({
        stationId,
        callback: reply =>
          set({
            parcelDelayNoticeCount: textOf(reply?.parcelDelayNoticeCount),
            noticeSendingCount: textOf(reply?.noticeSendingCount),
            noticeFailCount: textOf(reply?.noticeFailCount),
            parcelRetentionCount: textOf(reply?.parcelRetentionCount),
            abnormalCount: Number(reply?.abnormalCount ?? 0),
          }),
      });
    },
  });
  return counts;
}
