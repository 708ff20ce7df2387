import { useRef } from 'react';
import { useAfterMount } from '@/app/hooks/useTimeout';
import { useOverflow } from '../lists/useOverflow';
import { usePaging, type PagingProps, type PagingRules } from '../lists/usePaging';

export interface SwipePagingProps extends PagingProps {
  /** Asks the owner to load a page, named as text; a promise keeps the spinner until it has settled. */
  fetchData?: (page: string) => unknown;
  hideResolvedTitle?: boolean;
}

interface SwipePagingRules extends SwipePagingProps, Pick<PagingRules, 'threshold' | 'onScroll'> {
  forbidPullRefresh?: boolean;
}

const settlingTime = 100;

/** Paging of the lists whose rows slide: they ask for nothing while they are still being laid out. */
export function useSwipePaging({ fetchData, forbidPullRefresh = false, ...rules }: SwipePagingRules) {
  const isReady = useRef(false);
  useAfterMount(() => void (isReady.current = true), settlingTime);
  const { heights, isFull, measuring } = useOverflow();
  const paging = usePaging({
    ...rules,
    fetchPage: fetchData,
    mayRefresh: isRefreshing => isReady.current && !isRefreshing && !forbidPullRefresh,
    mayLoadMore: () => isReady.current && heights.current.contentHeight >= heights.current.containerHeight,
  });
  return { ...paging, isFull, measuring };
}
