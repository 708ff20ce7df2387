import { parseJson } from '@/app/format/json';
import { apiDeps } from '@/app/request/apiDeps';
import type { RootState } from '@/app/store/slices';
import { getNumberVoice } from '@/app/voice/phrases';
import { emitDeviceEvent } from '@/native/events';
import { setTaskNum } from '@/business/domain/queue/queueTasks';

interface QueueSocketMessage {
  type?: string;
  content?: { clientId?: string; waitNum?: number | string } | null;
}

/** "取件任务已接收 2 十 5 人". Nobody waits, or a hundred do: nothing is said. */
function announcement(waitNum: string) {
  const number = Number(waitNum) > 0 ? getNumberVoice(waitNum) : [];
  return number.length ? ['取件任务已接收', ...number, '人'] : [];
}

/** Counts the customers who wait, and announces them where the station wants it. The queue page hears every message too. */
export const takeQueueMessage =
  (text: string, speak: (phrase: string) => void) =>
  ({ parcel }: RootState) => {
    const { type, content } = Object(parseJson(text)) as QueueSocketMessage;
    const tellsCount = type === 'createTask' || type === 'updateTaskStatus';
    const waitNum = String(content?.waitNum ?? '');
    if (type === 'connectSuccess') apiDeps.clientId = content?.clientId;
    if (tellsCount && parcel.taskPickSetting.pickTaskVoiceRemind === 1) announcement(waitNum).forEach(speak);
    return [tellsCount && setTaskNum(waitNum), () => emitDeviceEvent('socketReceiverMsg', text)];
  };
