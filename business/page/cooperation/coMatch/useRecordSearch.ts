/*
 * Holds the query of a paged record search and ties it to a search bar and a list. Typing changes
 * the stored query and reads nothing; submitting, or a list's request for page 1, goes through
 * `search`, which stores the changes and opens the records anew. Later pages are left to the
 * handler that the paged records bring along.
 */
import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import { queryTodayParclListAction, type RecordQuery } from './coMatchApi';

const pageSize = 20;

/** A day's records, by kind, brand and waybill. */
export function useRecordSearch(first: Pick<RecordQuery, 'date' | 'mailType'>) {
  const stationId = useStationId();
  const ask = useAsk();
  const [query, setQuery] = useState<RecordQuery>({ ...first, companyId: null, mailNo: '' });
  const records = usePagedRecords({
    pageSize,
    fetchPage: async (currPage, asked: RecordQuery) => {
      const reply = await ask(queryTodayParclListAction, { pageSize, currPage, stationId, ...asked });
      // A reply without data counts as an empty page with a total of 0.
      return { rows: reply?.data ?? [], totalCount: reply?.totalCount ?? 0 };
    },
    keyOf: record => record.parcelId,
  });

  /** Reads the first page, with what stands in the search field by now. */
  const search = (changes: Partial<RecordQuery> = {}) => {
    setQuery(last => ({ ...last, ...changes }));
    // `query` still holds the values of this render, since the setter above takes effect with the
    // next one. The changes are therefore merged here a second time; without that, a submitted
    // waybill would be missing from the request.
    return records.open({ ...query, ...changes });
  };
  return {
    query,
    records,
    search,
    searchBarProps: {
      text: query.mailNo,
      onType: (mailNo: string) => setQuery(last => ({ ...last, mailNo })),
      onSearch: (mailNo: string) => void search({ mailNo }),
    },
    listProps: {
      records,
      emptyTitle: '暂无数据~',
      keyExtractor: ({ parcelId }: (typeof records.data)[number]) => String(parcelId),
      fetchNextData: (page: string) => (page === '1' ? search() : records.listProps.fetchNextData(page)),
    },
  };
}
