import { apiDeps } from '@/app/request/apiDeps';
import { getTargetHostUrl } from '@/app/request/hosts';
import type { UserInfo } from '@/app/store/userInfo';
import { WebSocketUtils } from '@/native/modules';
import { setTaskNum } from './queueTasks';

/** The station that the socket is open for. It outlives a sign-out. */
let connected: UserInfo | undefined;

const ask = (actionType: 'open' | 'close', userInfo: UserInfo) =>
  Promise.resolve(
    WebSocketUtils.openClose({
      userInfo,
      actionType,
      clientCode: apiDeps.deviceNumber,
      webUrl: getTargetHostUrl('ws'),
    }),
  ).catch(() => {});

/** The socket tells by the device event "receiverMsg" of customers who ask for their parcels. */
export function openQueueSocket(userInfo: UserInfo) {
  connected = userInfo;
  return ask('open', userInfo);
}

export function closeQueueSocket(userInfo = connected) {
  connected = undefined;
  return userInfo && ask('close', userInfo);
}

/** Another station's customers are nothing to the one that signs in, nor is their number. */
export function leaveOtherQueue({ userId }: UserInfo) {
  if (connected?.userId === userId) return [];
  void closeQueueSocket();
  return setTaskNum();
}
