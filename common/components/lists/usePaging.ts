import { useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { isPromise } from '@/common/base/isPromise';

export interface PagingProps {
  /** The last page that the owner has loaded. */
  page?: string | number;
  /** True when the owner knows that there is no further page. */
  resolve?: boolean;
}

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

export interface PagingRules extends PagingProps {
  /** Asks the owner for a page; a promise keeps the spinner until it has settled. */
  fetchPage?: (page: string) => unknown;
  mayRefresh?: (isRefreshing: boolean) => boolean;
  mayLoadMore?: () => boolean;
  /** The end is near when less than this share of the list's height is still unseen. */
  threshold?: number;
  /** The owner's own listener. */
  onScroll?: (event: ScrollEvent) => void;
}

const always = () => true;

/** Decides when a list asks its owner for a page: the next one near the end of the rows, page "1" when pulled down. */
export function usePaging({
  page = '1',
  resolve = false,
  fetchPage,
  mayRefresh = always,
  mayLoadMore = always,
  threshold = 0.1,
  onScroll,
}: PagingRules) {
  const [isRefreshing, setRefreshing] = useState(false);
  const [isFooterLoading, setFooterLoading] = useState(false);
  const loading = useRef(false); // two events can come before the next render
  const lastAskedFrom = useRef<string | number>('');
  const wasEndTooEarly = useRef(false);

  const settle = () => {
    loading.current = false;
    setRefreshing(false);
    setFooterLoading(false);
  };
  /** Returns whether the owner tells when it is done. */
  const ask = (next: string) => {
    const asked = fetchPage?.(next);
    const isTold = isPromise(asked);
    if (isTold) void asked.then(settle, settle);
    else settle();
    return isTold;
  };

  const refresh = () => {
    if (!mayRefresh(isRefreshing)) return;
    setRefreshing(true);
    ask('1');
  };
  const loadMore = () => {
    wasEndTooEarly.current = !mayLoadMore();
    if (loading.current || resolve || wasEndTooEarly.current || page === lastAskedFrom.current) return;
    const current = parseInt(String(page), 10);
    loading.current = true;
    setFooterLoading(true);
    // A page that has failed can be asked for again, and so can the second one of an owner that doesn't tell.
    lastAskedFrom.current = ask(String(current + 1)) || current === 1 ? '' : page;
  };
  // A list tells its end once. Rows that barely overflow it are near their end before they have been measured.
  const scroll = (event: ScrollEvent) => {
    onScroll?.(event);
    if (!wasEndTooEarly.current) return;
    const { contentSize, contentOffset, layoutMeasurement: inSight } = event.nativeEvent;
    if (contentSize.height - contentOffset.y - inSight.height <= threshold * inSight.height) loadMore();
  };

  const loadStatus = resolve ? 'resolved' : isFooterLoading ? 'loading' : 'normal';
  const nearEnd = { onEndReachedThreshold: threshold, onEndReached: loadMore, onScroll: scroll };
  return { isRefreshing, refresh, nearEnd, loadStatus } as const;
}
