import { useEffect, useState } from 'react';
import { useTerminalScan } from '@/app/device/scanBroadcast';
import { parseJson } from '@/app/format/json';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { useNavigation } from '@/app/navigation/hooks';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { useActions } from '@/app/store/hooks';
import { PromptQueue } from '@/app/voice/promptQueue';
import { takeQueueMessage } from './queueMessages';

/** What the home screen hears as long as it lives, whatever page is on top. */
export function HomeListeners() {
  const { pushTo } = useNavigation();
  const { takeQueueMessageTo } = useActions({ takeQueueMessageTo: takeQueueMessage });
  const [prompts] = useState(() => new PromptQueue({ keepsRepeats: () => true }));

  useDeviceEvent('receiverMsg', text => void takeQueueMessageTo(text, prompts.playVoiceUtil));
  // Of a scanner terminal. A page on top of this one takes its scans itself.
  useTerminalScan(text => {
    const { barcode } = Object(parseJson(text)) as { barcode?: string };
    if (barcode && simpleCheckWayBillNo(barcode))
      void pushTo({ page: 'HomePickupGoodsPage', params: { combinedNo: barcode } });
  });
  useDeviceEvent('pushNotication', payload => {
    const { aps } = Object(parseJson(payload)) as { aps?: { url?: string } };
    if (aps?.url) void pushTo({ page: 'WebviewHelper', params: { uri: aps.url } });
  });

  useEffect(() => prompts.listen(), [prompts]);
  return null;
}
