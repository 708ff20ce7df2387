import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { readQueueShortcut, writeQueueShortcut } from '@/business/domain/queue/queueTasks';
import { pickTaskSettingAction, type PickTaskSetting } from '@/business/domain/setting/configApi';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';

/** A refused switch keeps its new position: the queue page reads the server's when it shows again. */
function useVoiceSwitch(field: keyof PickTaskSetting, type: '1' | '2') {
  const stationId = useStationId();
  const ask = useAsk();
  const [isOn, setOn] = useState(useAppSelector(({ parcel }) => parcel.taskPickSetting[field] === 1));
  const onChange = useSubmit((next: boolean) => {
    setOn(next);
    return ask(pickTaskSettingAction, { status: next ? 1 : 0, stationId, type });
  });
  return { isOn, onChange };
}

export default function QueuingForPickupSettingPage() {
  const userId = useStationId();
  const remind = useVoiceSwitch('pickTaskVoiceRemind', '1');
  const callOut = useVoiceSwitch('pickTaskVoiceOrder', '2');
  const { data: hasShortcut = false, setData } = useLoad(() => readQueueShortcut(userId));
  const changeShortcut = useSubmit((isOn: boolean) => {
    setData(() => isOn);
    return writeQueueShortcut(userId, isOn);
  });
  return (
    <ScrollPage title="扫码取件设置">
      <SettingGroup
        rows={[
          { title: '语音提醒', subTitle: '有新取件任务提醒', ...remind },
          { title: '语音叫号', subTitle: '出库前语音叫号', ...callOut },
        ]}
      />
      <SettingGroup
        rows={[
          {
            title: '跳转到出库页',
            subTitle: '显示出库页与扫码取件任务快速跳转人口',
            isOn: hasShortcut,
            onChange: changeShortcut,
          },
        ]}
      />
    </ScrollPage>
  );
}
