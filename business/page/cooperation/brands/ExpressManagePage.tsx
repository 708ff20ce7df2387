/*
 * A menu with one group for the cooperating brands and another for retention time and automatic
 * sign-off.
 */
import { useNavigation } from '@/app/navigation/hooks';
import type { PlainRouteName } from '@/app/navigation/targets';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';

export default function ExpressManagePage() {
  const { pushTo } = useNavigation();
  // Builds a row whose press opens `page` without params.
  const row = (title: string, page: PlainRouteName) => ({ title, onPress: () => void pushTo({ page }) });
  return (
    <ScrollPage title="快递管理">
      <SettingGroup rows={[row('合作快递品牌', 'CooperateExpressBrandPage')]} />
      <SettingGroup rows={[row('滞留时间', 'HoldupDateSettingPage'), row('自动签收', 'AutoPickupPage')]} />
    </ScrollPage>
  );
}
