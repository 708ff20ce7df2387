/*
 * Shows the web report `statinallBag` with a button in the bar that leads to the list of parcels
 * behind it, `GoodsStatisticsDetailPage`.
 */
import { useNavigation } from '@/app/navigation/hooks';
import { NavRightButton } from '@/common/components/page/NavBar';
import { WebReportPage } from '@/business/components/webLinks/WebReportPage';

export default function GoodsStatisticsPage() {
  const { pushTo } = useNavigation();
  const filter = <NavRightButton title="筛选" onPress={() => void pushTo({ page: 'GoodsStatisticsDetailPage' })} />;
  return <WebReportPage type="statinallBag" title="包裹统计" right={filter} />;
}
