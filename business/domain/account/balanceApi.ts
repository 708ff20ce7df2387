import { createApi } from '@/app/request/createApi';
import type { Id, UserRequest } from '../types/ids';

/** `money` is what the station can withdraw, in fen. */
export const myAccountBalanceApi = createApi<UserRequest, { money?: Id } | undefined>('accountApi/myAccountBalance.do');
