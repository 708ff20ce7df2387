/*
 * Lists a courier's bills for a range of days, split into tabs by status. Two things start a read:
 * picking a tab, which opens the list directly, and a change of the days, which does so through an
 * effect. Both end in `open`, which joins the days with the status of the tab and hands them to
 * the paged records. The effect also makes the first read when the page appears.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import dayjs from 'dayjs';
import { dateFormatFunc } from '@/app/format/dates';
import { plainYuan } from '@/app/format/money';
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { queryParcelAccountAction } from '@/business/domain/company/cooperationApi';
import type { CooperationBill } from '@/business/domain/types/cooperation';
import type { Id } from '@/business/domain/types/ids';
import { ThemeColors } from '@/common/base/theme';
import { RecordList } from '@/common/components/lists/RecordList';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import { Icon } from '@/common/components/media/Icon';
import { Page } from '@/common/components/page/Page';
import { WhiteTabs } from '@/common/components/page/WhiteTabs';
import type { DateRange } from '@/common/components/pickers/Days';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { look } from '../look';

const pageSize = 15;
const format = 'YYYYMMDD';
/**
 * The status goes into the request as it stands, so the first tab asks for three at once.
 * `statusLabel` looks titles up in the same table.
 */
const tabs = [
  { title: '全部', status: '1,2,3' },
  { title: '待结算', status: '2' },
  { title: '已结算', status: '3' },
];

/**
 * From the first of the month up to today: on 15 May 2024 that is 20240501 to 20240515.
 */
const thisMonth = () => ({ startDate: dayjs().startOf('month').format(format), endDate: dayjs().format(format) });

/** One courier's bills. */
export default function ExpressCooperationAccountPage({ expId, title }: { expId: Id; title: string }) {
  const stationId = useStationId();
  const ask = useAsk();
  const [tab, setTab] = useState(0);
  const days = useDateRange(thisMonth, { format });
  const records = usePagedRecords({
    pageSize,
    fetchPage: async (curPage, query: DateRange & { status: string }) => {
      const reply = await ask(queryParcelAccountAction, { curPage, pageSize, stationId, expId, ...query });
      // The reply's `offset` serves as the number beside the second tab, which stays without one
      // until a reply is there.
      return { rows: reply?.resultList ?? [], unsettled: reply?.offset };
    },
    keyOf: bill => bill.accountId,
  });
  // Passes a function, so that the days are looked up when the records ask for them; the tab is
  // fixed by the index of this call.
  const open = (index: number) => void records.openLive(() => ({ ...days.current(), status: tabs[index]!.status }));
  // An effect event sees the latest tab without making it a dependency. As a dependency, the tab
  // would start a second read after the one from `onSelect`.
  const openWithDays = useEffectEvent(() => open(tab));
  useEffect(() => openWithDays(), [days.choices]);

  return (
    <Page title={title} hasBottomInset>
      <SettingRow
        title="账单日期"
        value={`${days.range.startDate}~${days.range.endDate}`}
        right={<Icon name="calendar" size={20} color={ThemeColors.titleColor} />}
        onPress={days.openCalendar}
      />
      <WhiteTabs
        titles={tabs.map(known => known.title)}
        counts={[undefined, records.reply?.unsettled]}
        selected={tab}
        onSelect={index => {
          // `tab` keeps its old value until the next render, so `open` gets the index itself.
          setTab(index);
          open(index);
        }}
      />
      <RecordList
        records={records}
        emptyTitle="暂无任何订单数据~"
        keyExtractor={bill => bill.accountId}
        renderRow={({ item }) => <BillRow bill={item} />}
      />
    </Page>
  );
}

/**
 * Status 3 with pay type 4 has to be tested first, or the table would call it plainly settled.
 * Status 2 finds the second tab. Status 1 finds none, as "1,2,3" is compared as a whole, and its
 * label stays blank.
 */
function statusLabel({ status, payType }: CooperationBill) {
  if (Number(status) === 3 && Number(payType) === 4) return '线下结算';
  return tabs.find(tab => tab.status === String(status))?.title;
}

/**
 * Both counts are made numbers before they are added: as texts, "2" and "3" would join to "23"
 * instead of 5. A missing count is 0.
 */
const BillRow = ({ bill }: { bill: CooperationBill }) => (
  <View style={[look.card, look.padded]} testID="bill">
    <View style={look.spread}>
      <Text style={look.name}>{dateFormatFunc(bill.payTime, 'YYYY/MM/DD')}</Text>
      <Text style={[look.value, look.accent]}>{statusLabel(bill)}</Text>
    </View>
    <View style={look.spread}>
      <Text style={look.value}>
        入库包裹：{Number(bill.largeParcelInputNum ?? 0) + Number(bill.parcelInputNum ?? 0)}个
      </Text>
      <Text style={look.value}>
        代收费：<Text style={[look.name, look.accent]}>{plainYuan(bill.frozenAmount)}</Text>元
      </Text>
    </View>
    <Text style={look.note}>单号：{bill.accountId}</Text>
  </View>
);
