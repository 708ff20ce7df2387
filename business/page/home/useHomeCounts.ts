/*
 * Gathers the numbers and the queue flag of the home tab from five separate loads, each repeated
 * when the screen appears again. The results are merged into one object with a fallback for each
 * value, so the tab can draw before an answer has come. Some counts leave as text and others as
 * numbers.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { readAtWork } from '@/business/domain/queue/queueTasks';
import { getOnlineExpressUnPrintNumApi } from '@/business/domain/sendOrder/onlineExpressApi';
import type { Id } from '@/business/domain/types/ids';
import { getTodayNoticeCountAction } from './noticeApi';
import { getNoticeListAction, todayPacelCountAction } from './homeApi';

/**
 * An absent, empty or zero count becomes '0', and 12 becomes '12'.
 */
const textOf = (count?: Id) => String(count || '0');

const eachAppear = { onEachAppear: true };

/** What the home tab counts, asked for each time the home screen is on top again. */
export function useHomeCounts(userId: Id) {
  const ask = useAsk();
  // The user's id serves as the station's id in these requests.
  const stationId = userId;
  const today = useLoad(() => ask(todayPacelCountAction, { stationId }), eachAppear).data;
  const queue = useLoad(() => readAtWork(userId), eachAppear).data;
  const orders = useLoad(
    () => getOnlineExpressUnPrintNumApi({ stationId, _options: { shouldHandleError: false } }),
    eachAppear,
  ).data;
  const messages = useLoad(() => ask(getNoticeListAction, { userId }), eachAppear).data;
  const notices = useLoad(() => ask(getTodayNoticeCountAction, { stationId }), eachAppear).data;
  // Until a load has data its part reads as nothing counted and the queue as closed.
  return {
    todayPacelCount: today ?? {},
    /** Send orders without a printed waybill. */
    unPrintNum: textOf(orders?.unPrintNum),
    /** The station works on its pick-up queue. */
    openPickup: queue ?? false,
    /** Messages not yet read. */
    noticeCount: Number(messages?.notReadCount ?? 0),
    parcelDelayNoticeCount: textOf(notices?.parcelDelayNoticeCount),
    noticeSendingCount: textOf(notices?.noticeSendingCount),
    noticeFailCount: textOf(notices?.noticeFailCount),
    parcelRetentionCount: textOf(notices?.parcelRetentionCount),
    abnormalCount: Number(notices?.abnormalCount ?? 0),
  };
}

export type HomeCounts = ReturnType<typeof useHomeCounts>;
