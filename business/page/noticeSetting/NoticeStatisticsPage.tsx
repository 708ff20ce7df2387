/*
 * Shows the web report of type noticeCount under the title 通知统计, with a button in the bar that
 * leads to the SMS records.
 */
import { useNavigation } from '@/app/navigation/hooks';
import { NavRightButton } from '@/common/components/page/NavBar';
import { WebReportPage } from '@/business/components/webLinks/WebReportPage';

export default function NoticeStatisticsPage() {
  const { pushTo } = useNavigation();
  return (
    <WebReportPage
      type="noticeCount"
      title="通知统计"
      right={<NavRightButton title="短信记录" onPress={() => void pushTo({ page: 'SmsRecordPage' })} />}
    />
  );
}
