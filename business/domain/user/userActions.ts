import type { RootState } from '@/app/store/slices';
import type { UserInfo } from '@/app/store/userInfo';
import { whenAccepted } from '../whenAccepted';
import { updateUserInfoNoCheckApi, updateUserLngLatApi, updateUserMobileApi } from './userApi';
import { setUserInfo } from './userInfo';

/** Changes fields of the signed-in user, on top of what the record holds by then. */
export const changeUserInfo =
  (fields: UserInfo) =>
  ({ user }: RootState) =>
    setUserInfo({ ...user.userInfo, ...fields });

export const updateUserInfoConsumeMoneyAction = (consumeMoney: UserInfo['consumeMoney']) =>
  changeUserInfo({ consumeMoney });

export const updateUserLngLatAction = whenAccepted(updateUserLngLatApi, ({ lat, lng }) => changeUserInfo({ lat, lng }));

export const updateUserInfoNoCheckAction = whenAccepted(updateUserInfoNoCheckApi, ({ url }) =>
  changeUserInfo(url ? { url } : {}),
);

export const updateUserMobileAction = whenAccepted(updateUserMobileApi, ({ userMobile }) =>
  changeUserInfo({ userMobile }),
);
