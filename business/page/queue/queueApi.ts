import { apiDeps } from '@/app/request/apiDeps';
import { createApi } from '@/app/request/createApi';
import { pickTaskSign } from '@/app/request/signature';
import { callWithoutLoading } from '@/app/store/loading';
import type { Id, UserRequest } from '@/business/domain/types/ids';
import type { PickTask, PickTaskHistory, PickTaskLists } from '@/business/domain/types/pickTask';
import { WebSocketUtils } from '@/native/modules';

interface Caller extends UserRequest {
  clientCode: string;
  clientId: string;
}

/** A read of the queue service. The text that is hashed is the text that is sent. */
export function signedRead(record: object, caller: Caller) {
  const fields = { bizData: JSON.stringify(record), ...caller, timestamp: String(Math.floor(Date.now() / 1000)) };
  return { ...fields, sign: pickTaskSign(fields, apiDeps.userPwd), _options: { env: 'pdqj' as const } };
}
type SignedRead = Omit<ReturnType<typeof signedRead>, '_options'>;

export const pickTaskListApi = createApi<SignedRead, PickTaskLists>('getPickTaskList');
export const pickTaskListAction = callWithoutLoading(pickTaskListApi);

export const historyPickTaskListApi = createApi<SignedRead, PickTaskHistory>('getHistoryPickTaskList');
export const historyPickTaskListAction = callWithoutLoading(historyPickTaskListApi);

/** No page sends it: tasks are finished over the socket. */
export const submitFinishPickTaskApi = createApi('finishPickTask');
/** @public */
export const submitFinishPickTaskAction = callWithoutLoading(submitFinishPickTaskApi);

export const workStatus = { offWork: 1, atWork: 2 } as const;

export const setPickStationWorkStatusApi = createApi<{ userId: Id; clientCode: string; status: 1 | 2 }>(
  'smartApi/setPickStationWorkStatus.do',
);
export const setPickStationWorkStatusAction = callWithoutLoading(setPickStationWorkStatusApi);

const reports = { taken: '2', finished: '3' };

/** Has no answer, and is lost without an open socket. */
export const reportTask = ({ id }: PickTask, what: keyof typeof reports) =>
  void Promise.resolve(WebSocketUtils.sendWebsocketWithID({ packageId: String(id), status: reports[what] })).catch(
    () => {},
  );
