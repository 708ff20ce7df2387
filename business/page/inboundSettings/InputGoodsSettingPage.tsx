/*
 * Shows the inbound settings as groups of rows that open other pages, followed by switches that
 * are changed on the spot. Opening the page loads the station's and the device's settings into the
 * store, and the values shown are read from there. The rows and switches themselves are described
 * in inboundRows, so a new one needs no change here.
 */
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { callableNotLoading } from '@/app/store/middleware';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { loadDeviceSettingsAction } from '@/business/domain/setting/deviceSettings';
import { initRkAction } from '@/business/domain/setting/settingLoaders';
import type { Id } from '@/business/domain/types/ids';
import { changeSwitch, inboundSwitches, pageRows } from './inboundRows';

/**
 * Two separate loads, dispatched together as one list.
 */
const load = (userId: Id) => [
  initRkAction({ userId, stationId: String(userId) }),
  callableNotLoading(loadDeviceSettingsAction(userId, ['deliveryType', 'substituteSms', 'matchLocalMobile'])),
];

/** How parcels are taken in: what holds now, and the ways to change it. */
export default function InputGoodsSettingPage(_: { navParams: { fromType?: 'batchInput' } }) {
  // The id falls back to an empty string while no user is known. The proxyId decides which page
  // rows are offered.
  const { userId = '', proxyId } = useAppSelector(({ user }) => user.userInfo);
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const { pushTo } = useNavigation();
  const { loadTo, changeTo } = useActions({ loadTo: load, changeTo: changeSwitch });
  useLoad(() => loadTo(userId));
  // A switch keeps no state of its own here. It passes its field and '1' or '0' to this function,
  // and shows on only when the store holds exactly '1', so a setting that hasn't been loaded shows
  // as off.
  const change = useSubmit(changeTo);
  return (
    <ScrollPage title="入库设置">
      {pageRows(proxyId).map((rows, group) => (
        <SettingGroup
          key={group}
          rows={rows.map(({ title, page, textOf }) => ({
            title,
            value: textOf?.(rkSettingData),
            onPress: () => void pushTo({ page }),
          }))}
        />
      ))}
      {inboundSwitches.map(({ field, title, help }, index) => (
        <SettingGroup
          key={field}
          rows={[
            { title, isOn: rkSettingData[field] === '1', onChange: isOn => change(field, userId, isOn ? '1' : '0') },
          ]}
          help={help}
          hasGap={index === 0}
        />
      ))}
    </ScrollPage>
  );
}
