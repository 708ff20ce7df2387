import { settled, useAppDispatch } from '../store/hooks';
import type { CallOptions } from '../store/loading';
import type { AppDispatch, Dispatchable } from '../store/middleware';

type ReplyOf<Request> =
  NonNullable<Request> extends { callback?: (result: infer Reply | null, error: never) => void } ? Reply : never;

/** Runs a named `…Action` and returns its reply. Fails after a refusal or a lost reply, which the user has seen by then. */
export type Ask = <Request>(
  action: (request: Request) => unknown,
  request: NoInfer<NonNullable<Request>>,
) => Promise<ReplyOf<Request>>;

/** For engines and other code outside a component. */
export const bindAsk =
  (dispatch: AppDispatch): Ask =>
  async (action, request) => {
    let reply: unknown;
    const callback: CallOptions<unknown>['callback'] = given => void (reply = given);
    await settled(dispatch(action({ ...request, callback }) as Dispatchable));
    return reply as never;
  };

/** `const { list } = await ask(queryShelvesAction, { stationId })`. The action decides whether the overlay shows. */
export const useAsk = () => bindAsk(useAppDispatch());
