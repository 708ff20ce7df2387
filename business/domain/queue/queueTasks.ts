import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import type { PickTaskSetting } from '../setting/configApi';
import type { Id } from '../types/ids';

/** How many customers wait, as the queue socket told last. */
export const setTaskNum = (payload = '') => ({ type: 'queueTask/waitNum', payload });

export const setTaskPickSetting = (payload: PickTaskSetting = {}) => ({ type: 'parcel/taskPickSetting', payload });

/** Whether the station works on its queue from this device. */
export const readAtWork = async (userId?: Id) => (await getDeSerializer({ userId, key: 'openPickup' })) === 'open';
export const writeAtWork = (userId: Id, isAtWork: boolean) =>
  setSerializer({ userId, key: 'openPickup', value: isAtWork ? 'open' : '0' });

/** Whether the counter and the queue page lead to each other. */
export const readQueueShortcut = async (userId: Id) =>
  (await getDeSerializer({ userId, key: 'pickupShortCut' })) === '1';
export const writeQueueShortcut = (userId: Id, isOn: boolean) =>
  setSerializer({ userId, key: 'pickupShortCut', value: isOn ? '1' : '0' });
