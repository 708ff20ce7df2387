import type { PickTaskSetting } from '../setting/configApi';

/** How many customers wait, as the queue socket told last. */
export const setTaskNum = (payload = '') => ({ type: 'queueTask/waitNum', payload });

export const setTaskPickSetting = (payload: PickTaskSetting = {}) => ({ type: 'parcel/taskPickSetting', payload });
