import {
  createConponActityApi,
  createSendAction,
  queryConponActityCountApi,
  queryConponActityDetailApi,
  queryConponActityListApi,
  stopConponActityApi,
} from '@/app/request/couponGateway';

export const queryActivitiesAction = createSendAction(queryConponActityListApi);
export const queryCountsAction = createSendAction(queryConponActityCountApi);
export const queryActivityAction = createSendAction(queryConponActityDetailApi);
export const createActivityAction = createSendAction(createConponActityApi);
export const stopActivityAction = createSendAction(stopConponActityApi);
