import { useEffect, useState, useSyncExternalStore } from 'react';
import { PagedRecords, type PagedOptions, type PageReply } from './pagedRecords';

/**
 * The records of a list page. `open(query)` begins, `reply` is the last reply taken:
 *
 *     const parcels = usePagedRecords({ pageSize: 20, keyOf, fetchPage: async (page, query: Query) => ({ rows, count }) });
 *     <RecordList records={parcels} keyExtractor={…} renderRow={…} />
 */
export function usePagedRecords<Query, Reply extends PageReply>(options: PagedOptions<Query, Reply>) {
  const [records] = useState(() => new PagedRecords(options));
  useEffect(() => records.fetchWith(options.fetchPage));
  return useRecords(records);
}

/** The same for records that belong to the page's own state. */
export function useRecords<Query, Reply extends PageReply>(records: PagedRecords<Query, Reply>) {
  const state = useSyncExternalStore(records.subscribe, records.getState);
  const { data, resolve, page, reply, queryKey, hasFailed = false } = state;
  const { open, openLive, clear, update, fetchNextData } = records;
  return {
    data,
    resolve,
    page,
    reply,
    queryKey,
    hasFailed,
    open,
    openLive,
    clear,
    /** Loads the first page of the current query anew, as after a change to its rows. */
    reload: () => fetchNextData('1'),
    update,
    listProps: { dataSource: data, resolve, page, fetchNextData },
  };
}

export type Records<Row> = Pick<
  ReturnType<typeof useRecords<never, { rows: readonly Row[] }>>,
  'listProps' | 'reply' | 'queryKey' | 'hasFailed'
>;
