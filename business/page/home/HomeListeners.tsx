import { use, useEffect, useEffectEvent, useState } from 'react';
import { parseJson } from '@/app/format/json';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { PageContext, useNavigation } from '@/app/navigation/hooks';
import { useActions } from '@/app/store/hooks';
import { PromptQueue } from '@/app/voice/promptQueue';
import { onDeviceEvent } from '@/native/events';
import { takeQueueMessage } from './queueMessages';

/** What the home screen hears as long as it lives, whatever page is on top. */
export function HomeListeners() {
  const { isTop } = use(PageContext);
  const { pushTo } = useNavigation();
  const { takeQueueMessageTo } = useActions({ takeQueueMessageTo: takeQueueMessage });
  const [prompts] = useState(() => new PromptQueue({ keepsRepeats: true }));

  const hearQueue = useEffectEvent((text: string) => void takeQueueMessageTo(text, prompts.playVoiceUtil));
  /** Of a scanner terminal. A page on top of this one takes its scans itself. */
  const hearScan = useEffectEvent((text: string) => {
    const { barcode } = Object(parseJson(text)) as { barcode?: string };
    if (isTop && barcode && simpleCheckWayBillNo(barcode))
      void pushTo({ page: 'HomePickupGoodsPage', params: { combinedNo: barcode } });
  });
  const hearPushNotice = useEffectEvent((payload: unknown) => {
    const { aps } = Object(parseJson(payload)) as { aps?: { url?: string } };
    if (aps?.url) void pushTo({ page: 'WebviewHelper', params: { uri: aps.url } });
  });

  useEffect(() => {
    const removers = [
      onDeviceEvent<unknown>('pushNotication', payload => hearPushNotice(payload)),
      prompts.listen(),
      onDeviceEvent('receiverMsg', text => hearQueue(text)),
      onDeviceEvent('ScanView_result', text => hearScan(text)),
    ];
    return () => removers.forEach(remove => remove());
  }, [prompts]);
  return null;
}
