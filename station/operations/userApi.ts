/*
 * Answers with the signed-in account's record, built from login and token.
 */
import { userRecord } from '../accounts';
import type { Call } from '../call';

export const userApi = {
  'userApi/getUserInfo.do': ({ platform, login, token }: Call) => userRecord(platform, login, token),
};
