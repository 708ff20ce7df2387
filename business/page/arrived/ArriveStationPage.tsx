/*
 * Lists the parcels that have arrived, either one by one or grouped by phone number, and lets the
 * user tick some to send their notice again. useArrivedParcels owns tabs, dates, filters and
 * records; this page passes its values and handlers to the controls and decides which of them a
 * tab shows. Ticked rows flow from `selection` into the resend hooks, which load through
 * `selection.loadUnticked`. The tab of all parcels is for viewing only: it has no ticks and no
 * batch bar.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { BatchSelectToolbar } from '@/common/components/page/BatchSelectToolbar';
import { NavBackButton, NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { PageTabs } from '@/common/components/page/PageTabs';
import { FilterButton } from '@/common/components/pickers/FilterButton';
import { FilterPanel } from '@/common/components/pickers/FilterPanel';
import { PickerPanel } from '@/common/components/pickers/PickerPanel';
import { ArrivedList } from '@/business/components/parcel/ArrivedList';
import { BarRoom } from '@/business/components/parcel/BarRoom';
import { FilterLine, filterLineHeight } from '@/business/components/parcel/FilterLine';
import { IconButton } from '@/common/components/inputs/IconButton';
import { useShelfChoice } from '@/business/components/parcel/listChoices';
import { SearchField } from '@/common/components/inputs/SearchField';
import { shelfChoiceOf } from '@/business/components/parcel/shelfWheels';
import { useDirectResend } from '@/business/components/parcel/useDirectResend';
import { useParcelSelection } from '@/business/components/parcel/useParcelRecords';
import { useAccountCheck, useResendPress } from './noticeListHooks';
import { PhoneGroups } from './PhoneGroups';
import { useArrivedParcels } from './useArrivedParcels';

/**
 * Expects eight digits without separators: YYYYMMDD becomes YYYY-MM-DD.
 */
const withDashes = (day: string) => `${day.slice(0, 4)}-${day.slice(4, 6)}-${day.slice(6)}`;

/** The parcels that wait, by the state of their notice or by their recipients. */
export default function ArriveStationPage() {
  // What isn't named here stays in `list`: the tab menu, the search text and the handlers of the
  // filter controls.
  const { records, days, filter, tabRole, isByPhone, selectCompany, frameCode, ...list } = useArrivedParcels();
  // The shelf button opens this picker, but the chosen shelf lives in `frameCode`: the picker's
  // selected value is derived from it and confirming goes to `list.chooseShelf`.
  const { shelfPicker, shelfColumns, openShelves } = useShelfChoice();
  const expressCompanyList = useAppSelector(({ express }) => express.expressCompanyList);
  const [isSearching, setSearching] = useState(false);
  // One selection feeds the row ticks, the batch bar and both resend hooks, so the IDs sent are
  // those ticked on screen.
  const selection = useParcelSelection(records);
  const resend = useDirectResend(selection.parcelIds, { reload: selection.loadUnticked });
  const pressResend = useResendPress(selection, list.noticeStatus, resend);
  useAccountCheck();

  // Spreading `!isAll && selection.rowProps(parcel)` adds nothing when isAll is true, which is how
  // the rows of that tab go without ticks.
  const isAll = tabRole === 'all';
  // Besides being shown, this text is part of the `loadKey` of PhoneGroups, together with
  // `records.loads`. A new date range or another load therefore changes the key, even though the
  // grouped view doesn't get `records` itself.
  const rangeText = `${withDashes(days.range.startDate)}~${withDashes(days.range.endDate)}`;
  const endSearch = () => {
    setSearching(false);
    list.setCombinedNo('');
    records.load();
  };
  // Replaces the page's whole bar while searching, so it has to bring its own back button and the
  // bar's style.
  const searchBar = (
    <View style={[styles.searchBar, navBarStyle()]}>
      <NavBackButton />
      <SearchField
        autoFocus
        placeholder="请输入收件人手机号/运单号"
        value={list.combinedNo}
        onChangeText={list.setCombinedNo}
        onSearch={records.load}
      />
      <NavRightButton title="搜索" style={styles.endSearch} onPress={endSearch} />
    </View>
  );

  // The controls depend on the tab: `noticeing` has no filter line at all, `noticefail` has one
  // without the shelf button, and only the tab of all parcels can switch between time and phone
  // number. BarRoom is rendered under the same condition that turns on the batch bar.
  return (
    <Page
      title="已到站"
      bar={isSearching ? searchBar : undefined}
      right={
        <>
          <IconButton name="search" label="搜索" onPress={() => setSearching(true)} />
          <IconButton name="calendar" label="选择时间" onPress={days.openCalendar} />
        </>
      }
    >
      <PageTabs tabs={list.topMenuArray} selected={list.topMenuFilterIndex} onPress={list.selectTopMenuChange} />
      {tabRole !== 'noticeing' && (
        <FilterLine>
          {isAll && (
            <FilterButton
              title={isByPhone ? '手机号' : '时间'}
              isOn={isByPhone}
              color={isByPhone ? ThemeColors.getThemeColor() : ThemeColors.contentColor}
              onPress={list.changeAllFilterType}
            />
          )}
          <FilterButton
            title={selectCompany?.companyName ?? '快递类型'}
            isOn={Boolean(selectCompany)}
            isFlexible
            onPress={list.openCompanies}
          />
          {tabRole !== 'noticefail' && (
            <FilterButton title={frameCode || '货架'} isOn={frameCode !== ''} onPress={openShelves} />
          )}
          <FilterButton title="筛选" icon="filter" isOn={filter.isOn} onPress={filter.open} />
        </FilterLine>
      )}
      <Text style={styles.range}>{rangeText}</Text>
      {isByPhone ? (
        <PhoneGroups loadKey={`${rangeText} ${records.loads}`} />
      ) : (
        <ArrivedList
          records={records.source}
          rowProps={parcel => ({
            expressCompanyList,
            isShowComment: Boolean(parcel.comment),
            needSendType: parcel.sendType === 4,
            ...(!isAll && selection.rowProps(parcel)),
          })}
        />
      )}
      {!isAll && <BarRoom />}
      <BatchSelectToolbar isBatch={!isAll} title="重发通知" {...selection.barProps} onPrintPress={pressResend} />
      <FilterPanel {...filter.panelProps(list.loadByDate)} modalStyles={styles.head} />
      <PickerPanel
        ref={shelfPicker}
        pickerTitleText="货架"
        pickerData={shelfColumns}
        selectedValue={shelfChoiceOf(frameCode)}
        onConfirm={list.chooseShelf}
      />
    </Page>
  );
}

/**
 * Used for the line height of the range text and again in `head`, so that the two can't drift
 * apart.
 */
const rangeHeight = 28;

/**
 * `head` is handed to the filter panel and adds up fixed heights: 88 + 28 = 116, plus the filter
 * line. A change to the height of the range or filter line reaches it through the constants.
 */
const styles = StyleSheet.create({
  searchBar: { flexDirection: 'row', alignItems: 'center', backgroundColor: 'white' },
  endSearch: { marginLeft: 10 },
  range: {
    fontSize: 13,
    lineHeight: rangeHeight,
    textAlign: 'center',
    color: ThemeColors.contentColor,
    backgroundColor: 'white',
  },
  head: { height: 88 + filterLineHeight + rangeHeight },
});
