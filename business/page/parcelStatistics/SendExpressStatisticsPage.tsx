/*
 * Shows the web report `sendExpressCount` under its own title.
 */
import { WebReportPage } from '@/business/components/webLinks/WebReportPage';

export default function SendExpressStatisticsPage() {
  return <WebReportPage type="sendExpressCount" title="快递收发统计" />;
}
