import { isPromise } from '@/common/base/isPromise';
import type { AppAction } from './reducerFactories';
import {
  cancelLoadingTypeKey,
  disableLoading,
  finishLoading,
  isLoadingAction,
  startLoading,
  startLodingTypeKey,
} from './loadingSlice';
import type { RootState } from './slices';

/** What a dispatch takes besides plain actions. */
export type StateFunction = ((state: RootState) => unknown) & { disableLoading?: boolean };
export type Dispatchable =
  AppAction | StateFunction | PromiseLike<unknown> | readonly unknown[] | null | undefined | false | 0 | '' | Error;
export type AppDispatch = (form: Dispatchable) => unknown;

type CancelHandler = (state: RootState) => unknown;
interface Store {
  dispatch: AppDispatch;
  getState: () => RootState;
}
type Stage = (store: Store) => (next: AppDispatch) => AppDispatch;

const isAction = (form: unknown): form is AppAction =>
  typeof (form as AppAction | null)?.type === 'string' && !(form instanceof Error);

/** A promise or a function marked so raises no overlay. */
export function callableNotLoading<Form>(form: Form): Form {
  if (Array.isArray(form)) return form.map(callableNotLoading) as Form;
  return isPromise(form) || typeof form === 'function' ? Object.assign(form, { disableLoading: true }) : form;
}

/** Who is signed in; empty for nobody. */
export const loginOf = ({ user: { userInfo } }: RootState) =>
  userInfo.userId === undefined ? '' : `${userInfo.userId}-${userInfo.subName ?? ''}`;

export const hasEnded = (login: string, state: RootState) => login !== '' && login !== loginOf(state);

/** All that work of an ended login may still do: steer the overlay, and fail to whoever waits for it. */
export function overlayOnly(form: unknown): Dispatchable {
  if (Array.isArray(form)) return form.map(overlayOnly);
  if (isPromise(form)) return callableNotLoading(Promise.resolve(form).then(overlayOnly));
  if (!isAction(form)) return undefined;
  // A quiet call begins so. It will never run: it must neither switch the overlay off nor pass for a success.
  if (form.type === disableLoading().type) return callableNotLoading(Promise.reject(new Error('The login has ended')));
  return isLoadingAction(form) ? form : undefined;
}

const arrays: Stage =
  ({ dispatch }) =>
  next =>
  form =>
    Array.isArray(form) ? form.map(element => dispatch(element as Dispatchable)) : next(form);

const promises: Stage = store => next => form => {
  if (!isPromise(form)) return next(form);
  const outcome = followPromise(store, form);
  // A page that waits sees the failure; where nobody waits, the user has already seen its toast.
  outcome.catch(() => {});
  return outcome;
};

async function followPromise(
  { dispatch, getState }: Store,
  promise: PromiseLike<unknown> & { disableLoading?: boolean },
) {
  const usesOverlay = getState().loading.enableLoading && !promise.disableLoading;
  const login = loginOf(getState());
  if (usesOverlay) dispatch(startLoading());
  let result: unknown;
  try {
    result = await promise;
  } finally {
    if (usesOverlay) dispatch(finishLoading());
  }
  return dispatch(hasEnded(login, getState()) ? overlayOnly(result) : (result as Dispatchable));
}

/** Handlers of loads that ended normally stay queued until the next cancel. */
const cancelHandlers: CancelHandler[] = [];

const loadingControl: Stage =
  ({ dispatch, getState }) =>
  next =>
  form => {
    const action = form as AppAction | undefined;
    if (action?.type === startLodingTypeKey && typeof action.onCancel === 'function')
      cancelHandlers.push(action.onCancel as CancelHandler);
    if (action?.type !== cancelLoadingTypeKey) return next(form);
    dispatch(finishLoading());
    const results = cancelHandlers
      .splice(0)
      .map(handler => handler(getState()))
      .filter(Boolean);
    if (results.length) dispatch(results);
  };

const stateFunctions: Stage =
  ({ dispatch, getState }) =>
  next =>
  form => {
    if (typeof form !== 'function') return next(form);
    const result = (form as StateFunction)(getState());
    return dispatch(((form as StateFunction).disableLoading ? callableNotLoading(result) : result) as Dispatchable);
  };

/** Empty values, errors and whatever else is no action end here. */
const actionsOnly: Stage = () => next => form => (isAction(form) ? next(form) : undefined);

export const appMiddleware: Stage[] = [arrays, promises, loadingControl, stateFunctions, actionsOnly];
