/*
 * Wraps the requests behind the binding form as actions: one verifies a login, the others read,
 * save or cancel the station's binding.
 */
import { createApi } from '@/app/request/createApi';
import { callWithLoading } from '@/app/store/loading';
import type { Id, UserRequest } from '@/business/domain/types/ids';

interface GpLogin {
  userName: string;
  password: string;
}

/**
 * Not exported: userAction adds the withRaw option to each login, so callers pass only the name
 * and the password.
 */
const getEmpVerifyApi = createApi<GpLogin, { name?: string; bindId?: Id }>('gpApi/getEmpVerify.do');

/** Returns the whole envelope, or undefined after a refusal. */
export const userAction = callWithLoading((login: GpLogin) =>
  getEmpVerifyApi({ ...login, _options: { withRaw: true } }),
);

/** `lot` is the longitude. */
export const saveOrUpdateAccountBindingAction = callWithLoading(
  createApi<UserRequest & { bindingAccount?: Id; lat?: string; lot?: string }>('gpApi/saveOrUpdateAccountBinding.do'),
);
/**
 * The reply may be undefined, so bindingId has to be read with ?. by callers.
 */
export const getAccountBindingAction = callWithLoading(
  createApi<UserRequest, { bindingId?: Id } | undefined>('gpApi/getAccountBinding.do'),
);
export const cancelAccountBindingAction = callWithLoading(createApi<UserRequest>('gpApi/cancelAccountBinding.do'));
