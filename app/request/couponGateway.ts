import { createGateway } from './gateway';

/** Coupon activities. The server spells its names so. */
export const { tvSendAppApi, tvSendAppAction, createSendApi } = createGateway('tvSendAppApi/tvkfAppWeb');

export const queryConponActityListApi = 'station/coupon/queryConponActityList';
export const createConponActityApi = 'station/coupon/createConponActity';
export const getOptimalConponApi = 'station/coupon/getOptimalConpon';
export const queryConponActityDetailApi = 'station/coupon/queryConponActityDetail';
export const stopConponActityApi = 'station/coupon/stopConponActity';
export const queryConponActityCountApi = 'station/coupon/queryConponActityCount';
