import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { PageContext } from '../navigation/hooks';
import { passOnFault } from './failures';

interface LoadOptions {
  /** Reads anew whenever this changes. */
  key?: string | number;
  /** Reads anew each time the page is on top again. */
  onEachAppear?: boolean;
}

interface Loaded<Data> {
  /** Undefined until the first reply. A failure keeps the last data. */
  data?: Data;
  hasFailed: boolean;
}

/** What a page reads when it opens. Of requests that overlap, the newest wins. */
export function useLoad<Data>(load: () => Promise<Data>, { key = '', onEachAppear = false }: LoadOptions = {}) {
  const [state, setState] = useState<Loaded<Data>>({ hasFailed: false });
  const newest = useRef(0);

  const reload = () => {
    const turn = ++newest.current;
    return load().then(
      data => {
        if (turn === newest.current) setState({ data, hasFailed: false });
      },
      (failure: unknown) => {
        if (turn === newest.current) setState(last => ({ ...last, hasFailed: true }));
        passOnFault(failure);
      },
    );
  };

  /** Shows what the page knows better, as after a save. A reply that is still under way is dropped. */
  const setData = (change: (last: Data | undefined) => Data) => {
    newest.current++;
    setState(last => ({ data: change(last.data), hasFailed: false }));
  };

  const { isTop } = use(PageContext);
  const isDue = isTop || !onEachAppear;
  const start = useEffectEvent(reload);
  useEffect(() => {
    if (isDue) void start();
  }, [isDue, key]);

  return { ...state, reload, setData };
}
