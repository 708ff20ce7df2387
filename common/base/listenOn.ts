/** Returns whether it took what it heard. */
export type Handler = () => boolean;

/** Puts a handler last on its list, until the returned function is called. */
export const listenOn =
  (handlers: Handler[]) =>
  (handler: Handler): (() => void) => {
    handlers.push(handler);
    return () => {
      const index = handlers.lastIndexOf(handler);
      if (index >= 0) handlers.splice(index, 1);
    };
  };
