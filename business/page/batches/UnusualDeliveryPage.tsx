/*
 * Shows problem parcels in four tabs by state, with a search by text or scan, and returns ticked
 * ones in the tabs that allow it. The tab and the search text feed the query of `records`,
 * `selection` keeps the ticks, and `giveBack` sends them with the state the tab prescribes. A
 * return, a scan and a change of tab each load the list again.
 */
import { useState } from 'react';
import { useScanText } from '@/app/device/useScanText';
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { BatchSelectToolbar } from '@/common/components/page/BatchSelectToolbar';
import { Page } from '@/common/components/page/Page';
import { PageTabs } from '@/common/components/page/PageTabs';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { ArrivedList } from '@/business/components/parcel/ArrivedList';
import { BarRoom } from '@/business/components/parcel/BarRoom';
import { asSent, sinceMonthStart } from '@/business/components/parcel/dayRanges';
import { ListSearch } from '@/business/components/parcel/ListSearch';
import { RemarkDialog } from '@/business/components/parcel/RemarkDialog';
import { useFetchStationParcels } from '@/business/components/parcel/useFetchParcels';
import { useParcelRecords, useParcelSelection } from '@/business/components/parcel/useParcelRecords';
import { getOutWay, joinIds } from '@/business/domain/parcel/outStore';
import { pickPacketForRejectAction } from '@/business/domain/parcel/parcelApi';
import { getParcelStatusName } from '@/business/domain/statusNames';
import { useBatchReturn } from './batchActions';

/**
 * Named because the tab and the filter on the replies must mean the same state.
 */
const abnormal = '4';

/** `leavesAs` is the state of a parcel that is given back. */
const tabs = [
  { parcelStatus: '3', leavesAs: 6 },
  { parcelStatus: abnormal, leavesAs: 7 },
  { parcelStatus: '6' },
  { parcelStatus: '7' },
].map(tab => ({ ...tab, title: getParcelStatusName(tab.parcelStatus) }));

/** The problem parcels of this month and the last, by their state. */
export default function UnusualDeliveryPage() {
  const stationId = useStationId();
  const ask = useAsk();
  const fetchParcels = useFetchStationParcels();
  const days = useDateRange(() => sinceMonthStart(1), asSent);
  const [place, setPlace] = useState(0);
  const [combineNo, setCombineNo] = useState('');
  // The index starts at 0 and afterwards comes from `PageTabs`, which shows this same array, so an
  // entry is there. In the last two tabs `leavesAs` is undefined.
  const { title, parcelStatus, leavesAs } = tabs[place]!;
  const records = useParcelRecords({
    pageSize: 15,
    days,
    query: { retentionType: '0', combinedNo: combineNo, parcelStatus },
    // In the tab for state 4 a row with 7 is dropped, while 4 and '4' both stay; the other tabs
    // pass their rows on as they are. The state is read from the query, so a reply is judged by
    // what was asked, not by the tab open by then. A page may thus come out shorter than 15 rows.
    async fetchParcels(query) {
      const { resultList = [] } = await fetchParcels(query);
      // A server may answer those that were given back too.
      return {
        resultList: resultList.filter(row => query.parcelStatus !== abnormal || String(row.parcelStatus) === abnormal),
      };
    },
  });
  const selection = useParcelSelection(records);
  const giveBack = useBatchReturn(selection, {
    refuse: () => Toast.showShortCenter('请选择需要出库的包裹'),
    async send(content) {
      const packetIds = joinIds(selection.selected);
      // Parcels from tab '3' are sent with status 6, those from tab '4' with 7. The empty string
      // just satisfies the type, since the tabs without `leavesAs` show no ticks to send.
      await ask(pickPacketForRejectAction, {
        packetIds,
        outWay: getOutWay(),
        content,
        stationId,
        status: leavesAs ?? '',
      });
      // Reached when the request has gone through; a rejected one leaves the list as it was.
      records.load();
    },
  });
  // A scan replaces the search text and searches at once, without a further press.
  const scan = useScanText('UnusualDeliveryPage', text => {
    setCombineNo(text);
    records.load();
  });
  // The search text belongs to the tab that is left, so it is emptied before the new tab loads;
  // the range of days stays.
  const turnTo = (index: number) => {
    setPlace(index);
    setCombineNo('');
    records.loadAnew();
  };
  // Decides over ticks, bar and the room for the bar together. Where it is false, spreading it
  // into the row's props adds nothing, so those rows get no selection props.
  const canReturn = leavesAs !== undefined;

  return (
    <Page title="问题件">
      <PageTabs tabs={tabs} selected={place} onPress={turnTo} />
      <ListSearch
        placeholder="搜索快递单号、手机号"
        value={combineNo}
        onChangeText={setCombineNo}
        onSearch={records.load}
        onScan={scan}
      />
      <ArrivedList
        records={records.source}
        rowProps={parcel => ({
          parcelStatusName: title,
          isShowComment: Boolean(parcel.comment),
          ...(canReturn && selection.rowProps(parcel)),
        })}
      />
      {canReturn && <BarRoom />}
      <BatchSelectToolbar
        isBatch={canReturn}
        title="问题件退回"
        {...selection.barProps}
        onPrintPress={giveBack.press}
      />
      <RemarkDialog {...giveBack.dialog} />
    </Page>
  );
}
