/*
 * Offers the scan modes that rkMode allows on this device, ticks the stored one, and saves a
 * tapped one together with the station's id.
 */
import { useSubmit } from '@/app/hooks/useSubmit';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { ChoicePage } from '@/common/components/page/ChoicePage';
import { setNouploadInputParcelWayAction } from '@/business/domain/setting/settingSavers';
import { rkMode } from './modes';

/** How this device scans parcels in. */
export default function RkSettingPage() {
  const userId = useStationId();
  const current = useAppSelector(({ setting }) => setting.rkSettingData.inputParcelWay);
  const { saveTo } = useActions({ saveTo: setNouploadInputParcelWayAction });
  const choose = useSubmit((inputParcelWay: string) => saveTo({ inputParcelWay, userId }));
  // The choices are built on each render, because their titles and number depend on the device and
  // the app type.
  return <ChoicePage title="扫描模式" choices={rkMode()} isChosen={code => code === current} choose={choose} />;
}
