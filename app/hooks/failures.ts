/** A request that failed has shown its toast already. A fault in our own code must not pass for one. */
export function passOnFault(failure: unknown) {
  if (failure instanceof TypeError || failure instanceof ReferenceError) throw failure;
}

/** The server may have done what was asked, but its answer was lost. A refusal has no cause. */
export const gotNoReply = (failure: unknown) => (failure as Error).cause !== undefined;

/** Such a refusal tells nothing about what was asked for; the next try may succeed. Only its text tells it from others. */
export const isBusy = (refusal = '') => /繁忙|稍后/.test(refusal);

/** For a record that was asked for: the server has answered that there is none. */
export const isMissing = (failure: unknown) => !gotNoReply(failure) && !isBusy((failure as Error).message);

/** The same work, which also tells `note` when its answer was lost. */
export const notingNoReply = <Reply>(work: Promise<Reply>, note: () => unknown) =>
  work.catch((failure: unknown) => {
    if (gotNoReply(failure)) note();
    throw failure;
  });

/** The same work, which also tells `note` when it was refused, as where another phone was faster. */
export const notingRefusal = <Reply>(work: Promise<Reply>, note: () => unknown) =>
  work.catch((failure: unknown) => {
    if (!gotNoReply(failure)) note();
    throw failure;
  });

/** For work whose failure the user has been told of, or will be. */
export const succeeds = (work: Promise<unknown>) =>
  work.then(
    () => true,
    () => false,
  );
