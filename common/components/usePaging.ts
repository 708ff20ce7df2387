import { useRef, useState } from 'react';

export interface PagingProps {
  /** The last page that the owner has loaded. */
  page?: string | number;
  /** True when the owner knows that there is no further page. */
  resolve?: boolean;
}

interface PagingRules extends PagingProps {
  /** Asks the owner for a page; a promise keeps the spinner until it has settled. */
  fetchPage?: (page: string) => unknown;
  mayRefresh?: (isRefreshing: boolean) => boolean;
  mayLoadMore?: () => boolean;
}

const always = () => true;

/** Decides when a list asks its owner for a page: the next one near the end of the rows, page "1" when pulled down. */
export function usePaging({
  page = '1',
  resolve = false,
  fetchPage,
  mayRefresh = always,
  mayLoadMore = always,
}: PagingRules) {
  const [isRefreshing, setRefreshing] = useState(false);
  const [isFooterLoading, setFooterLoading] = useState(false);
  const loading = useRef(false); // two events can come before the next drawing
  const lastAskedFrom = useRef<string | number>('');

  const settle = () => {
    loading.current = false;
    setRefreshing(false);
    setFooterLoading(false);
  };
  const ask = (next: string) => {
    const asked = fetchPage?.(next);
    if (isPromise(asked)) void asked.then(settle, settle);
    else settle();
  };

  const refresh = () => {
    if (!mayRefresh(isRefreshing)) return;
    setRefreshing(true);
    ask('1');
  };
  const loadMore = () => {
    if (loading.current || resolve || !mayLoadMore() || page === lastAskedFrom.current) return;
    const current = parseInt(String(page), 10);
    lastAskedFrom.current = current === 1 ? '' : page; // the second page can always be asked for again
    loading.current = true;
    setFooterLoading(true);
    ask(String(current + 1));
  };

  const loadStatus = resolve ? 'resolved' : isFooterLoading ? 'loading' : 'normal';
  return { isRefreshing, refresh, loadMore, loadStatus } as const;
}

const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | null)?.then === 'function';
