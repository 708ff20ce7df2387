/*
 * Lists online payments and refunds of send orders, grouped by day, for a date range and an
 * optional search text. The search bar edits the range and the text, but neither starts a request
 * by itself. A search or a retry raises a counter that keys the load, and the load then reads both
 * values. The reply's days become sections, with DayHead showing the totals and Entry a single
 * payment that leads to its order.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { formatArray } from '@/app/format/json';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { selectSettlementLogActionName } from '@/business/domain/sendOrder/sendApi';
import type { SettlementLogDay, SettlementLogDetail } from '@/business/domain/types/sendOperations';
import { labelOf } from '@/business/domain/sendOrder/codes';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { SwipeSectionList } from '@/common/components/lists/SwipeSectionList';
import { Page } from '@/common/components/page/Page';
import { Days } from '@/common/components/pickers/Days';
import { HorizontalLine } from '@/common/components/rows/lines';
import { look } from '../parts/look';
import { ChannelMark } from '../parts/marks';
import { lastWeek, OrderSearchBar } from '../parts/OrderSearchBar';
import { useSendService } from '../useSendService';

/**
 * Two codes share one label, so 0 and 3 look alike in the list.
 */
const wallets = { 0: '微信', 3: '微信', 4: '支付宝' };
const settlementTypes = { 0: '支付', 23: '退款' };

/**
 * One payment or refund. With payType 4 and settlementTypeInt 23 the title reads 支付宝退款 and the
 * amount stands without a sign; with 3 and 0 it reads 微信支付 and the amount gets a plus.
 */
function Entry({ entry }: { entry: SettlementLogDetail }) {
  const { pushTo } = useNavigation();
  // Both labels are needed for the title. The kind also picks how the amount is drawn, and an
  // entry of neither kind shows no amount.
  const [wallet, kind] = [labelOf(wallets, entry.payType), labelOf(settlementTypes, entry.settlementTypeInt)];
  const open = () => {
    // Converted to a string first, so the flag matches as a number or as text. A deleted order has
    // no page to open, so a toast says so instead.
    if (String(entry.flag) === '-1') Toast.showShortCenter('该订单已被删除~');
    else void pushTo({ page: 'SendExpressDetailPage', params: { id: entry.id ?? '', originFrom: 'CollectMoneyPage' } });
  };
  return (
    <TouchableOpacity style={[look.row, styles.entry]} onPress={open} accessibilityRole="button">
      {!!wallet && <ChannelMark online={entry.payType} size={32} />}
      <View style={styles.texts}>
        <Text style={look.label}>{wallet && kind && wallet + kind}</Text>
        <Text style={look.small}>
          {entry.expressName}：{entry.expressNum || '暂无'}
        </Text>
        <Text style={look.small}>{entry.placeDate}</Text>
      </View>
      {kind === '支付' && <Text style={[look.strong, look.themed]}>+{entry.amount}</Text>}
      {kind === '退款' && <Text style={[look.strong, styles.refund]}>{entry.amount}</Text>}
      <HorizontalLine bottom={0} left={57} right={0} />
    </TouchableOpacity>
  );
}

/**
 * The defaults stand in for fields that are absent from the reply; a null would not be replaced.
 */
const DayHead = ({ day: { payDate, orderNum = '0', totalAmount = '0.00' } }: { day: SettlementLogDay }) => (
  <View style={[look.row, styles.day]}>
    <Text style={[look.value, look.fill]}>{payDate}</Text>
    <Text style={look.small}>
      共<Text style={look.themed}>{orderNum}</Text>笔，共计<Text style={look.themed}>{totalAmount}</Text>元
    </Text>
  </View>
);

/** Freight that was paid online, and its refunds. */
export default function CollectMoneyRecordPage() {
  const send = useSendService();
  // One object for the life of the page, shared with the search bar. Its current range is read
  // when a load runs.
  const [days] = useState(() => new Days(lastWeek));
  // Changes with the typing, while the load is keyed on the counter alone, so the text goes out
  // with the next search.
  const [searchName, setSearchName] = useState('');
  const [turn, setTurn] = useState(0); // each search counts, also one that changes nothing
  const { data, hasFailed } = useLoad(
    async () =>
      formatArray(await send(selectSettlementLogActionName, { ...days.current(), expressNumNamePhone: searchName })),
    { key: turn },
  );
  // Serves the search bar and the retry of the empty list alike. Raising the counter gives a new
  // key even when range and text are the same, so a failed request can be repeated.
  const find = () => setTurn(last => last + 1);
  // In a section, data holds the entries that the list draws, while day keeps the whole record for
  // the head. A day without details becomes an empty section, and before the first reply there are
  // no sections at all.
  return (
    <Page title="收款记录" hasBottomInset>
      <OrderSearchBar days={days} searchName={searchName} onType={setSearchName} onSearch={find} />
      <Text style={[look.small, styles.note]}>本账单为小程序支付、扫码支付的订单</Text>
      <SwipeSectionList
        dataSource={(data ?? []).map(day => ({ key: day.payDate, day, data: day.settlementLogDetailVOList ?? [] }))}
        resolve
        forbidPullRefresh
        renderSectionHeader={({ section }) => <DayHead day={section.day} />}
        renderItem={({ item }) => <Entry entry={item} />}
        ListEmptyComponent={
          <EmptyRecords records={{ hasFailed, reply: data }} emptyTitle="暂无相关数据~" onRetry={find} />
        }
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  note: { paddingHorizontal: 15, paddingTop: 10 },
  day: { height: 40, paddingHorizontal: 15, backgroundColor: ThemeColors.defaultBackgroundColor },
  entry: { paddingHorizontal: 15, paddingVertical: 10, backgroundColor: 'white' },
  texts: { flex: 1, gap: 3 },
  refund: { color: StateColors.success.text },
});
