import { createApi } from '@/app/request/createApi';
import { readSecretRecord, writeSecretRecord } from '@/app/storage/secretRecord';
import type { UserInfo } from '@/app/store/userInfo';
import { UserInfoUtils } from '@/native/modules';
import { isAndroid } from '@/native/platform';

const storageKey = 'userInfoLogin';

export const getUserInfoApi = createApi<{ userId: string | number }, UserInfo>('userApi/getUserInfo.do');

/** Every change of the signed-in user goes through here: the store, the stored record and the native part's copy. */
export function setUserInfo(userInfo: UserInfo = {}) {
  writeSecretRecord(storageKey, userInfo).catch(() => {}); // the store already holds the record
  if (isAndroid()) UserInfoUtils.updateUserInfo(userInfo);
  return { type: 'user/userInfo', payload: userInfo };
}

/** The login kept from the last run, its secrets put back; empty when there is none. */
export const readSavedLogin = async (): Promise<UserInfo> => (await readSecretRecord<UserInfo>(storageKey)) ?? {};

/** A record without one of these fields is no saved login, even when the fields may be empty. */
export const hasFields = (userInfo: UserInfo, ...fields: (keyof UserInfo)[]) =>
  fields.every(field => userInfo[field] !== undefined);
