import { useEffect, useState, useSyncExternalStore } from 'react';
import { PagedRecords, type PagedOptions, type PageReply } from './pagedRecords';

/**
 * The records of a list page. `open(query)` begins, `listProps` goes to the list, `reply` is the last reply taken:
 *
 *     const parcels = usePagedRecords({ pageSize: 20, fetchPage: async (page, query: ParcelQuery) => ({ rows, count }) });
 *     <PagedFlatList {...parcels.listProps} renderRow={…} />
 */
export function usePagedRecords<Query, Reply extends PageReply>(options: PagedOptions<Query, Reply>) {
  const [records] = useState(() => new PagedRecords(options));
  useEffect(() => records.fetchWith(options.fetchPage));
  return useRecords(records);
}

/** The same for records that belong to the page's own state. */
export function useRecords<Query, Reply extends PageReply>(records: PagedRecords<Query, Reply>) {
  const { data, resolve, page, reply, hasFailed = false } = useSyncExternalStore(records.subscribe, records.getState);
  const { open, update, fetchNextData } = records;
  return {
    data,
    resolve,
    page,
    reply,
    hasFailed,
    open,
    update,
    listProps: { dataSource: data, resolve, page, fetchNextData },
  };
}
