import { table, type SignedReport } from '@/station/plumbing/reports';
import { timeText } from '@/station/plumbing/time';

const steps = {
  time: '客户下单',
  payTime: '运费已支付',
  printTime: '面单已打印',
  sendTime: '快递员已揽收',
  cancelTime: '订单已取消',
} as const;

export const logisticsReport: SignedReport = ({ db }, stationId, { searchParams }) => {
  const expressNum = searchParams.get('expressNum') ?? '';
  const order =
    expressNum &&
    db.get<Record<string, number | null>>(
      'SELECT * FROM sendOrder WHERE stationId = ? AND expressNum = ?',
      stationId,
      expressNum,
    );
  const events = Object.entries(steps).flatMap(([field, what]) =>
    order && order[field] ? [{ 时间: timeText(order[field]), 状态: what }] : [],
  );
  return table(`${searchParams.get('expressCompany') ?? ''} ${expressNum}`.trim() || '物流详情', events.reverse());
};
