import { useClosePage } from '@/app/navigation/useClosePage';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { ChoicePage } from '@/common/components/page/ChoicePage';
import { saveDeviceSettingsAction } from '@/business/domain/setting/deviceSettings';
import { deliveryMode } from './modes';

/** Whether recipients collect their parcels or get them brought. */
export default function DeliverySettingPage() {
  const userId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const current = useAppSelector(({ setting }) => setting.rkSettingData.deliveryType);
  const { saveTo } = useActions({ saveTo: saveDeviceSettingsAction });
  const close = useClosePage();
  return (
    <ChoicePage
      title="派送开关"
      choices={deliveryMode}
      isChosen={code => code === String(current)}
      choose={deliveryType => void saveTo(userId, { deliveryType }).then(close, () => {})}
    />
  );
}
