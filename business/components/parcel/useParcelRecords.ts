import { useEffect, useEffectEvent, useState } from 'react';
import { useRecords } from '@/common/components/lists/usePagedRecords';
import { useSelection } from '@/common/components/lists/useSelection';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelListQuery } from '@/business/domain/types/parcelData';
import type { DateRange } from '@/common/components/pickers/Days';
import { createParcelRecords, type FetchParcels } from './createParcelRecords';

interface ParcelRecordsOptions {
  fetchParcels: FetchParcels;
  pageSize: number;
  /** Nothing is loaded without one. */
  query?: Partial<ParcelListQuery>;
  /** From `useDateRange`, or another range that goes with the calendar. */
  days?: { current: () => DateRange; choices?: number };
}

/**
 * A page's parcels: the first page loads whenever `query` changes, and at `load`. The search text is typed letter by
 * letter, so it only counts with the next load, or when the list is pulled down.
 */
export function useParcelRecords({ fetchParcels, pageSize, query, days }: ParcelRecordsOptions) {
  const [source] = useState(() => createParcelRecords(fetchParcels, pageSize));
  const [loads, setLoads] = useState(0);
  const key = query && JSON.stringify({ ...query, combinedNo: undefined });
  const tellQuery = useEffectEvent(() => ({ ...query, ...days?.current() }));
  useEffect(() => {
    if (key) void source.openLive(() => tellQuery());
  }, [source, key, loads, days?.choices]);

  const load = () => setLoads(count => count + 1);
  return {
    ...useRecords(source),
    source,
    loads,
    /** With the query of the next render, so it may stand beside the change of a filter. */
    load,
    /** The same for rows that mustn't stay meanwhile, as under another tab. */
    loadAnew() {
      source.clear();
      load();
    },
  };
}

export type PageRecords = ReturnType<typeof useParcelRecords>;

interface TickRules {
  clearsWhen?: 'any' | 'all';
  /** Otherwise only a first page takes the ticks away. */
  clearsWithEachPage?: boolean;
}

const idOf = ({ parcelId }: ParcelRecord) => parcelId;

/** The ticks of these parcels. */
export function useParcelSelection(
  { data, reply, page, queryKey, reload, load }: PageRecords,
  { clearsWhen, clearsWithEachPage }: TickRules = {},
) {
  const selection = useSelection(data, idOf, { clearsWhen });
  const [seenReply, setSeenReply] = useState(reply);
  // The query that a reload was for. Should that get no answer, the rows of another query begin without ticks.
  const [reloadedKey, setReloadedKey] = useState<string>();
  if (reply !== seenReply) {
    setSeenReply(reply);
    setReloadedKey(undefined);
    if (queryKey !== reloadedKey && (page === '1' || clearsWithEachPage)) selection.clear();
  }
  return {
    ...selection,
    parcelIds: selection.selected.map(idOf),
    /** Loads the rows anew and keeps their ticks. It would drop further pages, so a longer list stays as it is. */
    reload() {
      if (page !== '1') return;
      setReloadedKey(queryKey);
      void reload();
    },
    /** After notices were sent: should the rows not come, their ticks would send and pay them once more. */
    loadUnticked() {
      selection.clear();
      load();
    },
    /** For either kind of row. */
    rowProps: (parcel: ParcelRecord) => ({
      item: { ...parcel, isSelected: selection.isSelected(parcel) },
      isCanSelect: true,
      itemBatchSelectPress: () => selection.toggle(parcel),
    }),
  };
}

export type ParcelSelection = ReturnType<typeof useParcelSelection>;
