/*
 * Builds the tracking table of a parcel from the times stored on its order. logisticsReport finds
 * the order by station and waybill number, and orderTrace makes a row of each time that is set;
 * without an order there are no rows.
 */
import { escapeHtml } from '@/station/plumbing/layout';
import { table, type SignedReport } from '@/station/plumbing/reports';
import { timeText } from '@/station/plumbing/time';
import type { Order } from './orders';

const steps = {
  time: '客户下单',
  payTime: '运费已支付',
  printTime: '面单已打印',
  sendTime: '快递员已揽收',
  cancelTime: '订单已取消',
} as const;

/** What has happened to the order, newest first. It names nobody. */
export function orderTrace(title: string, order?: Order) {
  const events = Object.entries(steps)
    .map(([field, what]) => ({ at: order?.[field as keyof typeof steps] ?? 0, what }))
    .filter(({ at }) => at)
    .sort((one, other) => one.at - other.at);
  // Reversed after an ascending sort, so of two events at the same moment the later entry of steps
  // stands on top.
  return table(
    title.trim() || '物流详情',
    events.map(({ at, what }) => ({ 时间: timeText(at), 状态: what })).reverse(),
  );
}

export const logisticsReport: SignedReport = ({ db }, stationId, { searchParams }) => {
  const expressNum = searchParams.get('expressNum') ?? '';
  // Orders without a waybill number can't be found by asking for an empty one.
  const sql = "SELECT * FROM sendOrder WHERE stationId = ? AND expressNum = ? AND expressNum <> ''";
  const hotline = searchParams.get('consumerHotline');
  return (
    orderTrace(`${searchParams.get('expressCompany') ?? ''} ${expressNum}`, db.get<Order>(sql, stationId, expressNum)) +
    (hotline ? `<article class="faint">客服电话 ${escapeHtml(hotline)}</article>` : '')
  );
};
