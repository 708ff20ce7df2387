/*
 * Lets the user switch between collection and delivery, saves the choice through the device
 * settings and then closes. The marked choice is read from the store and compared as text, so a
 * stored number 2 would fit the code '2'.
 */
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { ChoicePage } from '@/common/components/page/ChoicePage';
import { saveDeviceSettingsAction } from '@/business/domain/setting/deviceSettings';
import { deliveryMode } from './modes';

/** Whether recipients collect their parcels or get them brought. */
export default function DeliverySettingPage() {
  const userId = useStationId();
  const current = useAppSelector(({ setting }) => setting.rkSettingData.deliveryType);
  const { saveTo } = useActions({ saveTo: saveDeviceSettingsAction });
  const close = useClosePage();
  const choose = useSubmit(async (deliveryType: string) => {
    // Awaited before closing: if saving fails, the page stays open and the user can choose again.
    await saveTo(userId, { deliveryType });
    close();
    return 'done';
  });
  return (
    <ChoicePage title="派送开关" choices={deliveryMode} isChosen={code => code === String(current)} choose={choose} />
  );
}
