import { createApi, createListApi } from '@/app/request/createApi';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { Checkout, SubUser, SubUserPayMeal, SubUserQuota } from '../types/funds';
import type { Id, UserRequest } from '../types/ids';

/** "1" enables, "2" disables, "3" deletes. */
export type SubUserStatus = '1' | '2' | '3';

export interface SubUserLogin {
  /** As typed. */
  subPwd: string;
  subRealName?: string;
}

export const getSubUserCountApi = createApi<UserRequest, { subUserCount?: number } | undefined>(
  'subUserApi/getSubUserCount.do',
);
export const getSubUserListApi = createListApi<UserRequest, SubUser & { subPwd?: string }>(
  'subUserApi/getSubUserList.do',
);
export const getFreeSubUserCountApi = createApi<UserRequest, Partial<SubUserQuota> | undefined>(
  'subUserApi/getFreeSubUserCount.do',
);
export const updateSubUserApi = createApi<UserRequest & { id: Id } & ({ status: SubUserStatus } | SubUserLogin)>(
  'subUserApi/updateSubUser.do',
);
export const updateSubUserAction = callWithLoading(updateSubUserApi);
export const addSubUserApi = createApi<
  UserRequest & SubUserLogin & { subName: string },
  { subUserId?: Id } | undefined
>('subUserApi/addSubUser.do');
export const addSubUserAction = callWithLoading(addSubUserApi);

export const getSubUserPayMealApi = createListApi<UserRequest, SubUserPayMeal>('subUserApi/getSubUserPayMeal.do');
export const getSubUserPayMealAction = callWithoutLoading((request: UserRequest) => getSubUserPayMealApi(request));

interface Payment extends UserRequest {
  /** 5 is a member's account. */
  businessType: 5;
  receivingId: 0;
  subUserId: Id;
  selMeal: number;
  count: number;
  /** Fen. */
  amount: number;
}

export const commonPayApi = createApi<Payment & { payType: 3; payPwd: string }>('payApi/commonPay.do');
export const commonPayAction = callWithLoading(commonPayApi);

export const commonWapPayApi = createApi<Payment & { payType: 1 | 2 }, Checkout | undefined>('payApi/commonWapPay.do');
export const commonWapPayAction = callWithLoading(commonWapPayApi);
