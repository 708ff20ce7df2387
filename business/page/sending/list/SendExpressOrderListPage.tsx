/*
 * Shows a station's express orders in sections by day, with tabs, search, filters and batch
 * printing. One `OrderList`, kept for the life of the page, holds the query state and the records;
 * the page subscribes to it and hands the user's input back to its methods. `useRowActions` works
 * on that same list, so what it changes in a row shows here. Ticks live apart in `useSelection`
 * and are dropped when the first page of records arrives anew.
 */
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View, type SectionList } from 'react-native';
import { getNowFormatDate } from '@/app/format/dates';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import type { SendOrderRow } from '@/business/domain/types/sendOperations';
import { useStationId } from '@/app/store/hooks';
import { IconButton } from '@/common/components/inputs/IconButton';
import { getExpressStationListAction, isOpenOnlineExpressAction } from '@/business/domain/sendOrder/onlineExpressApi';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { SwipeSectionList } from '@/common/components/lists/SwipeSectionList';
import { useRecords } from '@/common/components/lists/usePagedRecords';
import { useSelection } from '@/common/components/lists/useSelection';
import { BatchBar } from '@/common/components/page/BatchBar';
import { Page } from '@/common/components/page/Page';
import { TopTabMenu, topWidth, type TopTabMenuItem } from '@/common/components/page/TopTabMenu';
import { FilterPanel } from '@/common/components/pickers/FilterPanel';
import { look } from '../parts/look';
import { OrderSearchBar } from '../parts/OrderSearchBar';
import { useSendService } from '../useSendService';
import { bannerHeight, NotOpenedView, OpeningBanner, useBanner } from './openingHints';
import { OrderList, printTabs, type OrderListParams } from './OrderList';
import { OrderRow } from './OrderRow';
import { newFlatListhandleOrderToGroup } from './rowRules';
import { useRowActions } from './useRowActions';

/**
 * The order matters: the highlighted tab is the position of `filterStatus` in `printTabs`, and a
 * press hands its position here to `selectTopMenuChange`. Moving an entry needs the same move in
 * `OrderList`.
 */
const tabs: TopTabMenuItem[] = [
  { title: '未打印' },
  { title: '已打印' },
  { title: '全部' },
  { title: '筛选', icon: { name: 'filter' } },
  { title: '批量', icon: { name: 'grid' } },
];
/**
 * Height given to the filter panel's modal style, to which the banner adds its own while it shows:
 * 88 without it, 88 + 36 = 124 with it.
 */
const barAndTabs = 88;

export default function SendExpressOrderListPage({ navParams }: { navParams: OrderListParams }) {
  const ask = useAsk();
  const send = useSendService();
  const stationId = useStationId();
  const { pushTo } = useNavigation();
  // The initializer runs on the first render alone, so state, records and row actions keep
  // referring to one list. Building it in the render body would lose the query and the rows each
  // time.
  const [list] = useState(() => new OrderList(send));
  // Both methods are passed without their object, so they must not depend on how they are called.
  // `getState` must return the same object until something changes, or React would render again
  // and again.
  const state = useSyncExternalStore(list.subscribe, list.getState);
  const records = useRecords(list.records);
  const selection = useSelection(records.data, row => row.id, { clearsWhen: 'all' });
  const { printBatch, pressButton, toDetail, dialogs } = useRowActions(list);
  const { isNoticeSend, closeBanner } = useBanner();

  // Orders and couriers load side by side unless `needChangeSortList` is set. In that case no
  // order request starts here, and `takeCouriers` gets the couriers together with the parameters
  // first.
  useLoad(async () => {
    if (!navParams.needChangeSortList) void list.getFilterData();
    list.takeCouriers(await ask(getExpressStationListAction, { stationId }), navParams);
  });
  // Just the number 0 means not opened; a missing reply or field counts as opened. The empty list
  // compares with `false`, so while the answer is pending it shows the ordinary empty view and not
  // the invitation to open the service.
  const opened = useLoad(async () => (await ask(isOpenOnlineExpressAction, { stationId }))?.isOpenOnlineExpress !== 0, {
    onEachAppear: true,
  });

  // An effect event calls the latest `clear` without being a dependency. As a dependency, a
  // `clear` that changed between renders would rerun the effect and wipe ticks the user has just
  // set.
  const clearTicks = useEffectEvent(selection.clear);
  useEffect(() => {
    // Further pages leave the ticks alone, since their rows join those already ticked. `reply` is
    // among the dependencies so that a reload which stays on page '1' clears them too.
    if (records.page === '1') clearTicks();
  }, [records.page, records.reply]);

  // Other rows begin at the first one.
  const rows = useRef<SectionList<SendOrderRow, { date: string }>>(null);
  // Keyed on the query alone, so a reload of the same query does not move the list. Without a
  // mounted list or a responder nothing happens.
  useEffect(() => rows.current?.getScrollResponder()?.scrollTo({ y: 0, animated: false }), [records.queryKey]);

  // Must have the same format as the section dates from `newFlatListhandleOrderToGroup`, because
  // the header compares the two as strings to show 今日.
  const today = getNowFormatDate({ format: 'MM-DD' });
  // Outside batch mode a row gets `undefined` for `isSelected`, which differs from `false`, an
  // unticked row in batch mode. The batch button passes `selection.select` along so that
  // `printBatch` can replace the ticks with the orders still to be printed.
  return (
    <Page
      title="寄件订单"
      right={
        <View style={styles.icons}>
          <IconButton name="printer" label="打印机" onPress={() => pushTo({ page: 'PrintListPage' })} />
          <IconButton name="list" label="寄件业务" onPress={() => pushTo({ page: 'OrderPage' })} />
        </View>
      }
    >
      {isNoticeSend && <OpeningBanner onClose={closeBanner} />}
      <TopTabMenu
        menuArray={tabs}
        selectIndex={printTabs.indexOf(state.filterStatus)}
        onPress={(_, place) => list.selectTopMenuChange(place)}
        menuWidth={topWidth(tabs)}
        menuStyle={[styles.tab, { width: topWidth(tabs) }]}
        selectTextColor={ThemeColors.titleColor}
        noSelectTextColor={ThemeColors.contentColor}
        selectColor={ThemeColors.getThemeColor()}
        noSelectColor="white"
      />
      <OrderSearchBar
        days={list.days}
        searchName={state.searchName}
        onType={list.type}
        onSearch={() => void list.getFilterData()}
      />
      <SwipeSectionList<SendOrderRow, { date: string }>
        getRef={rows}
        dataSource={newFlatListhandleOrderToGroup(records.data)}
        page={records.page}
        resolve={records.resolve}
        fetchData={list.getFilterData}
        hideResolvedTitle
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={state.showBatch ? styles.aboveBar : styles.aboveInset}
        keyExtractor={row => String(row.id)}
        renderSectionHeader={({ section }) => (
          <Text style={[look.small, styles.day]}>{section.date === today ? '今日' : section.date}</Text>
        )}
        renderItem={({ item }) => (
          <OrderRow
            row={item}
            isSelected={state.showBatch ? selection.isSelected(item) : undefined}
            onTick={selection.toggle}
            onOpen={toDetail}
            onButton={pressButton}
          />
        )}
        ListEmptyComponent={
          opened.data === false && !records.hasFailed ? (
            <NotOpenedView />
          ) : (
            <EmptyRecords records={records} emptyTitle="暂无相关数据~" />
          )
        }
      />
      <BatchBar
        {...selection.barProps}
        isBatch={state.showBatch}
        labelStyle={styles.all}
        title={state.filterStatus === '1' ? '批量再次打印' : '批量打印'}
        onPrintPress={() => printBatch(selection.selected, selection.select)}
      />
      <FilterPanel
        visible={state.isShowFilterView}
        buttons={state.sortList}
        selected={state.sortName}
        modalStyles={{ height: barAndTabs + (isNoticeSend ? bannerHeight : 0) }}
        onTouchedItemIndex={list.tapOption}
        cancelOrConfirmPress={list.cancelOrConfirmPress}
        hiddenPress={list.closeFilters}
        onCancel={list.closeFilters}
      />
      {dialogs}
    </Page>
  );
}

/**
 * `aboveBar` adds 48 to the bottom inset while the batch bar shows, so that the last order can be
 * scrolled clear of it.
 */
const styles = StyleSheet.create({
  icons: { flexDirection: 'row' },
  tab: { backgroundColor: 'white' },
  day: { paddingHorizontal: 10, paddingVertical: 7, backgroundColor: ThemeColors.defaultBackgroundColor },
  aboveInset: { paddingBottom: iosBottom },
  aboveBar: { paddingBottom: 48 + iosBottom },
  all: { marginLeft: 5 },
});
