/*
 * Holds the state of the queue's desk: the stored at-work flag, the shortcut flag and the three
 * task lists, with the commands that start and stop work. The task lists come from the server and
 * are reloaded when a socket message announces a task change, so nothing here edits them by hand.
 * Starting and stopping change the flag first, then tell the server and open or close the socket
 * without waiting for either.
 */
import { parseJson } from '@/app/format/json';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { apiDeps } from '@/app/request/apiDeps';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { closeQueueSocket, openQueueSocket } from '@/business/domain/queue/queueSocket';
import { readAtWork, readQueueShortcut, setTaskPickSetting, writeAtWork } from '@/business/domain/queue/queueTasks';
import { getPickTaskSettingAction } from '@/business/domain/setting/configApi';
import type { PickTaskLists } from '@/business/domain/types/pickTask';
import { pickTaskListAction, setPickStationWorkStatusAction, signedRead, workStatus } from './queueApi';

const eachAppear = { onEachAppear: true };
/**
 * Typed as unknown so that `includes` accepts whatever type a parsed message carries.
 */
const taskMessages: unknown[] = ['connectSuccess', 'createTask', 'updateTaskStatus'];

/** The queue's tasks, and whether the station works on them. */
export function useQueueDesk() {
  const userId = useStationId();
  const userInfo = useAppSelector(({ user }) => user.userInfo);
  const ask = useAsk();
  const { setTaskPickSettingTo, setWorkStatusTo } = useActions({
    setTaskPickSettingTo: setTaskPickSetting,
    setWorkStatusTo: setPickStationWorkStatusAction,
  });

  const work = useLoad(() => readAtWork(userId));
  const shortcut = useLoad(() => readQueueShortcut(userId), eachAppear);
  useLoad(async () => setTaskPickSettingTo(await ask(getPickTaskSettingAction, { stationId: userId })), eachAppear);
  // Asks only when both the device number and the password are there. Otherwise an empty object
  // stands for the answer, and the lists returned below each fall back to [].
  const tasks = useLoad(async (): Promise<PickTaskLists> => {
    const { deviceNumber, userPwd } = apiDeps;
    if (!deviceNumber || !userPwd) return {};
    return ask(
      pickTaskListAction,
      signedRead({ type: '' }, { userId, clientCode: deviceNumber, clientId: deviceNumber }),
    );
  }, eachAppear);

  useDeviceEvent('socketReceiverMsg', text => {
    // `Object` turns null or a bare number into an object, so reading `type` gives undefined
    // instead of throwing, and undefined matches no task message. A text such as
    // {"type":"createTask"} reloads the lists.
    if (taskMessages.includes(Object(parseJson(text)).type)) void tasks.reload();
  });

  const keep = (isAtWork: boolean) => {
    writeAtWork(userId, isAtWork).catch(() => {}); // holds for this run all the same
    // The page changes at once, without waiting for the write above.
    work.setData(() => isAtWork);
  };
  const tell = (status: 1 | 2) => void setWorkStatusTo({ userId, clientCode: apiDeps.deviceNumber, status });

  return {
    openPickup: work.data ?? false,
    pickupShortCut: shortcut.data ?? false,
    unDealList: tasks.data?.unDeal ?? [],
    dealingList: tasks.data?.dealing ?? [],
    historyList: tasks.data?.history ?? [],
    startWork() {
      keep(true);
      void openQueueSocket(userInfo);
      tell(workStatus.atWork);
    },
    stopWork() {
      keep(false);
      tell(workStatus.offWork);
      void closeQueueSocket(userInfo);
    },
  };
}
