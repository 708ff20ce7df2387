/*
 * Shows two rows for parcels that wait too long, one for the time limit and one for the pickup
 * reminder, and opens the matching page on a press.
 */
import { useNavigation } from '@/app/navigation/hooks';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';

export default function HoldUpSettingPage() {
  const { pushTo } = useNavigation();
  return (
    <ScrollPage title="滞留设置">
      <SettingGroup
        rows={[
          { title: '滞留时间设置', onPress: () => void pushTo({ page: 'HoldupDateSettingPage' }) },
          { title: '催提通知', onPress: () => void pushTo({ page: 'RetentionNoticePage' }) },
        ]}
      />
    </ScrollPage>
  );
}
