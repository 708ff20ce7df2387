import { use, useEffect, useEffectEvent, useState } from 'react';
import { PageContext, useIsOpen } from './hooks';

/** For work that ends with its page: aborted as soon as the page has left the stack. */
export function usePageLeft(): AbortSignal {
  const { isTop } = use(PageContext);
  const isOpen = useIsOpen();
  const [controller] = useState(() => new AbortController());
  const check = useEffectEvent(() => isOpen() || controller.abort());
  useEffect(() => () => void check(), [isTop]); // it stops being on top before it slides away
  return controller.signal;
}
