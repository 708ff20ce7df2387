import { useEffect } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { ParcelRow } from '@/business/components/parcel/ParcelRow';
import { queryParcelByIdsAction } from '@/business/domain/parcel/parcelApi';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { PickTask } from '@/business/domain/types/pickTask';
import { RecordList } from '@/common/components/lists/RecordList';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import { Page } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';

const keyOf = ({ parcelId }: ParcelRecord) => String(parcelId);

/** The parcels of a finished task. */
export default function QueuingHistoryListPage({ taskInfo }: { taskInfo: PickTask }) {
  const stationId = useStationId();
  const ask = useAsk();
  const records = usePagedRecords({
    pageSize: Infinity, // all come at once
    keyOf,
    fetchPage: async (_page: string, parcelIds: string) => ({
      rows: await ask(queryParcelByIdsAction, { parcelIds, isHistory: '1', stationId }),
    }),
  });
  const { open } = records;
  useEffect(() => void open(taskInfo.parcelIds ?? ''), [open, taskInfo.parcelIds]);
  return (
    <Page title="任务详情">
      <RecordList
        records={records}
        emptyTitle="您还没有入库的包裹哦，赶快去入库吧"
        keyExtractor={keyOf}
        ListHeaderComponent={Spacer}
        ItemSeparatorComponent={Spacer}
        renderRow={({ item }) => <ParcelRow item={item} />}
      />
    </Page>
  );
}
