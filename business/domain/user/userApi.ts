import { createApi } from '@/app/request/createApi';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { Id, StationRequest, UserRequest } from '../types/ids';
import type { Position, StoreInformation } from '../types/store';
import { getUserInfoApi } from './userInfo';

export const getUserInfoAction = callWithoutLoading(getUserInfoApi);

// The account

interface VerifiedRequest {
  verifyId: string;
  verifyCode: string;
  userMobile: string;
}

/** `userPwd` is the new password's digest. */
export const updatePassWordApi = createApi<VerifiedRequest & { userPwd: string; sign?: string }>(
  'userApi/updatePassWord.do',
);
export const updatePassWordAction = callWithLoading(updatePassWordApi);

/** `userMobile` is the new number. */
export const updateUserMobileApi = createApi<VerifiedRequest & UserRequest>('userApi/updateUserMobile.do');

export const setSuperPasswordApi = createApi<VerifiedRequest & { superPassword: string }>(
  'userApi/setSuperPassword.do',
);
export const setSuperPasswordAction = callWithLoading(setSuperPasswordApi);

interface RealName extends StationRequest {
  realName: string;
  idCard: string;
  idCardFrontUrl: string;
  idCardBackUrl: string;
}

export const updateRealNameApi = createApi<RealName>('secondUserApi/updateRealName.do');
export const updateRealNameAction = callWithLoading(updateRealNameApi);

/** The SMS that the station has bought and not used. */
export const querySmsBuyCountApi = createApi<UserRequest, { buyCount?: Id } | undefined>('userApi/querySmsBuyCount.do');
/** @public */
export const querySmsBuyCountAction = callWithLoading(querySmsBuyCountApi);

export const gpLoginApi = createApi('user/login');
/** @public */
export const gpLoginAction = callWithoutLoading(gpLoginApi);

// The shop

export const getUserStoreInformationApi = createApi<UserRequest, StoreInformation>(
  'userApi/getUserStoreInformation.do',
);
export const getUserStoreInformationAction = callWithLoading(getUserStoreInformationApi);

/** A new name or address, which the platform reviews. */
export const updateUserInfoApi = createApi<UserRequest & Omit<StoreInformation, 'url' | 'chickResults' | 'chickWhy'>>(
  'userApi/updateUserInfo.do',
);
export const updateUserInfoAction = callWithLoading(updateUserInfoApi);

/** What changes at once, without review. */
export const updateUserInfoNoCheckApi = createApi<
  UserRequest & Pick<StoreInformation, 'url' | 'userPhone' | 'storeTime'>
>('userApi/updateUserInfoNoCheck.do');

export const getUserLngLatApi = createApi<UserRequest, Position>('userApi/getUserLngLat.do');
export const getUserLngLatAction = callWithLoading(getUserLngLatApi);

export const updateUserLngLatApi = createApi<UserRequest & Position>('userApi/updateUserLngLat.do');

// Settings that the server keeps with the user

export const getUserPacketnumRepeatApi = createApi<UserRequest, { packetnumRepeat?: Id }>(
  'userApi/getUserPacketnumRepeat.do',
);
export const changeUserPacketnumRepeatApi = createApi<UserRequest & { packetnumRepeat: string }>(
  'userApi/changeUserPacketnumRepeat.do',
);

export const getUserPrintLabelApi = createApi<UserRequest, { printLabel?: Id }>('userApi/getUserPrintLabel.do');
export const changeUserPrintLabelApi = createApi<UserRequest & { printLabel: string }>(
  'userApi/changeUserPrintLabel.do',
);

export const getUserOutParcelNoticeApi = createApi<UserRequest, { outParcelNotice?: Id }>(
  'userApi/getUserOutParcelNotice.do',
);
/** @public */
export const getUserOutParcelNoticeAction = callWithLoading(getUserOutParcelNoticeApi);
export const changeUserOutParcelNoticeApi = createApi<UserRequest & { outParcelNotice: number }>(
  'userApi/changeUserOutParcelNotice.do',
);
/** @public */
export const changeUserOutParcelNoticeAction = callWithLoading(changeUserOutParcelNoticeApi);

export interface NoticeConfig {
  noticeType?: string;
  /** "HH:mm" */
  noticeTime?: string;
}

export const queryNoticeConfigApi = createApi<UserRequest, NoticeConfig>('userApi/queryNoticeConfig.do');
export const updateNoticeConfigApi = createApi<UserRequest & NoticeConfig>('userApi/updateNoticeConfig.do');
/** @public */
export const updateNoticeConfigActionTo = callWithLoading(updateNoticeConfigApi);
