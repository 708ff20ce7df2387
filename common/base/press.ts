type Handler<Args extends unknown[], Result> = ((...args: Args) => Result) | null | undefined;

/** Returns whether a call may go through: one at most in each interval, counted from the last that did. */
function createGate(interval: number) {
  let ready = true;
  return () => {
    if (!ready) return false;
    ready = false;
    setTimeout(() => {
      ready = true;
    }, interval);
    return true;
  };
}

/** Lets a handler run at most once in each interval, so that a double tap acts once. A dropped call returns null. */
export function normalPress<Args extends unknown[], Result>(handler: Handler<Args, Result>, interval = 500) {
  const mayPass = createGate(interval);
  return (...args: Args) => (handler && mayPass() ? handler(...args) : null);
}

export function onPressWrapper<Args extends unknown[]>(handler: Handler<Args, unknown>, interval = 100) {
  const press = normalPress(handler, interval);
  return (...args: Args): void => {
    press(...args);
  };
}

/** For a handler whose result is waited for. A dropped call resolves at once to undefined. */
export function onPressWithResultWrapper<Args extends unknown[], Result>(
  handler: Handler<Args, Result>,
  interval = 100,
) {
  const mayPass = createGate(interval);
  return async (...args: Args): Promise<Awaited<Result> | undefined> =>
    handler && mayPass() ? await handler(...args) : undefined;
}
