/*
 * Shows one switch, whether senders must prove their identity, and saves it through a store
 * action. A press shows at once from local state, while the stored value comes from the app's
 * store.
 */
import { useState } from 'react';
import { usePageFocus } from '@/app/navigation/hooks';
import { modifyOrderSettingActionName } from '@/business/domain/sendOrder/sendApi';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { orderSetAction } from '@/business/domain/setting/settingSavers';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { switchCode } from './ServerSetting';

export default function OrderSetPage() {
  const stationId = useStationId();
  const { orderSetActionTo } = useActions({ orderSetActionTo: orderSetAction });
  const stored = useAppSelector(state => state.setting.orderSetData.isNeedRealName === '1');
  // Undefined means not pressed since the page last appeared, and the stored value shows. The
  // fallback has to be ??, since a pressed false must win over a stored true.
  const [pressed, setPressed] = useState<boolean>();
  usePageFocus({ componentWillAppear: () => setPressed(undefined) });
  const change = (isOn: boolean) => {
    setPressed(isOn);
    void orderSetActionTo(
      { isNeedRealName: switchCode(isOn), stationId, actionName: modifyOrderSettingActionName },
      'isNeedRealName',
    );
  };
  return (
    <ScrollPage title="订单设置">
      <SettingGroup
        rows={[{ title: '强制实名快递', isOn: pressed ?? stored, onChange: change }]}
        help="开启后，用户寄快递必须进行实名认证，如果不进行实名寄递，被监管部门查到，会被处以罚款"
      />
    </ScrollPage>
  );
}
