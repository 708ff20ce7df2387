import { useRef, useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import { useSelection } from '@/common/components/lists/useSelection';
import type { InterceptEntry } from '@/business/domain/types/intercept';
import { interceptQueryAction, interceptRemoveListAction } from './interceptApi';
import type { FilterParams } from './InterceptFilter';

const pageSize = 15;

/** The intercept list with its ticks, and the two ways to delete from it. */
export function useIntercepts() {
  const stationId = useStationId();
  const ask = useAsk();
  // Rows deleted one by one since a reply told its total.
  const [removed, setRemoved] = useState<{ since?: object; count: number }>({ count: 0 });
  const deleting = useRef<Promise<unknown>>(undefined);
  const records = usePagedRecords({
    pageSize,
    fetchPage: async (currPage: string, filter: FilterParams) => {
      await deleting.current; // a list that has just got shorter asks for more at once
      const reply = await ask(interceptQueryAction, {
        pageSize: String(pageSize),
        stationId: String(stationId),
        currPage,
        ...filter,
      });
      return { rows: reply?.data ?? [], total: Number(reply?.totalCount ?? 0) };
    },
    keyOf: row => row.mailNo,
  });
  useLoad(() => records.open({}));
  // Ticks belong to the records themselves, so that a reload clears them.
  const selection = useSelection(records.data, row => row);

  const remove = async (rows: InterceptEntry[]) => {
    await ask(interceptRemoveListAction, { stationId, mailNos: rows.map(({ mailNo }) => mailNo) });
    Toast.showShortCenter('删除成功');
  };
  const deleteItemPress = (row: InterceptEntry) => {
    const { reply } = records;
    records.update(rows => rows.filter(other => other !== row));
    const ended = remove([row]).then(
      () => setRemoved(last => ({ since: reply, count: last.since === reply ? last.count + 1 : 1 })),
      () => {}, // a toast has shown why, and the next load brings the row back
    );
    deleting.current = Promise.all([deleting.current, ended]);
  };
  const deleteMailNoPress = useSubmit(async () => {
    if (!selection.selected.length) return Toast.showShortCenter('选择要删除的数据');
    await remove(selection.selected);
    await records.reload();
  });

  const deleted = removed.since === records.reply ? removed.count : 0;
  return { records, selection, totalCount: (records.reply?.total ?? 0) - deleted, deleteItemPress, deleteMailNoPress };
}
