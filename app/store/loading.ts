import { Toast } from '@/common/base/toast';
import { callableNotLoading, type Dispatchable } from './middleware';
import { disableLoading, enableLoading } from './loadingSlice';
import type { RootState } from './slices';

export * from './loadingSlice';

/** What the app's callers pass beside the fields to send. */
export interface CallOptions<Result> {
  callback?: (result: Result | null, error: Error | null) => void;
  /** True: a failure goes to `callback` as its second value. */
  handleError?: boolean;
}

type Api<Params, Result> = (params: Params) => Promise<Result>;
type CallParams<Params, Result> = Params & CallOptions<Result>;

/** Turns a server operation into an action creator; the overlay shows while it runs. */
export const callWithLoading =
  <Params, Result>(api: Api<Params, Result>) =>
  async (request?: CallParams<Params, Result>): Promise<never[]> => {
    const { callback, handleError = false, ...params } = (request ?? {}) as CallParams<object, Result>;
    try {
      const result = await api(params as Params);
      callback?.(result, null);
    } catch (error) {
      if (!handleError) throw error;
      callback?.(null, error as Error);
    }
    return [];
  };

/**
 * Runs a function of the state without the overlay, and dispatches what it yields without it too. The switch is off only
 * while the work starts: whatever else begins meanwhile has its overlay.
 */
export const disableLoadingAction = <Args extends unknown[]>(
  work: (state: RootState, ...args: Args) => unknown,
  ...args: Args
) => [
  disableLoading(),
  callableNotLoading((state: RootState) => {
    const run = async () => callableNotLoading(await work(state, ...args));
    return [run(), enableLoading()];
  }),
];

/** @public */
export const disableLoadingActionWrapper =
  <Args extends unknown[]>(work: (state: RootState, ...args: Args) => unknown) =>
  (...args: Args) =>
    disableLoadingAction(work, ...args);

/** As `callWithLoading`, without the overlay. */
export const callWithoutLoading = <Params, Result>(api: Api<Params, Result>) => {
  const call = callWithLoading(api);
  return (request?: CallParams<Params, Result>) => disableLoadingAction(() => call(request)) as Dispatchable;
};

/** Shows a failure's message as a short toast instead of passing it on. @public */
export const catchMethod =
  <Args extends unknown[], Result>(method: (...args: Args) => Promise<Result>) =>
  async (...args: Args): Promise<Result | undefined> => {
    try {
      return await method(...args);
    } catch (error) {
      Toast.showShortCenter((error as Error).message);
    }
  };
