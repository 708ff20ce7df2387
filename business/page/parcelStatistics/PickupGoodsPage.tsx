/*
 * Lists the parcels picked up in a month, which a picker lets the user change. The month is kept
 * as bare year and month texts: the picker adds the units 年 and 月, `monthOf` removes them, and
 * `daysOf` makes the range for the query. The same month goes along to the search and the
 * statistics.
 */
import { useRef, useState } from 'react';
import { getYearMonths } from '@/app/format/dates';
import { useNavigation } from '@/app/navigation/hooks';
import { Page } from '@/common/components/page/Page';
import { FilterButton } from '@/common/components/pickers/FilterButton';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { daysOf, type ChosenMonth } from '@/business/components/parcel/dayRanges';
import { FilterLine, Total } from '@/business/components/parcel/FilterLine';
import { IconButton } from '@/common/components/inputs/IconButton';
import { useFetchStationParcels } from '@/business/components/parcel/useFetchParcels';
import { useParcelRecords } from '@/business/components/parcel/useParcelRecords';
import { pickedUp, PickedUpList } from './PickedUpList';

/** This month and the two before it, newest first, under their years. */
function monthColumns() {
  // The set keeps the order in which the years come, so the newest stays first. If the months are
  // the first of 2024 and then 12 and 11 of 2023, the second entry is { "2023年": ["12月", "11月"] }.
  const months = getYearMonths({ month: 3 });
  return [...new Set(months.map(({ year }) => year))].map(year => ({
    [`${year}年`]: months.filter(other => other.year === year).map(({ month }) => `${month}月`),
  }));
}

/**
 * Takes the picker's texts as well as bare ones: ["2023年", "12月"] and ["2023", "12"] both give
 * year "2023" and month "12".
 */
const monthOf = ([year = '', month = '']: string[]): ChosenMonth => ({
  selectYear: year.replace('年', ''),
  selectMonth: month.replace('月', ''),
});

/** The parcels that were picked up in one month. */
export default function PickupGoodsPage() {
  const { pushTo } = useNavigation();
  const picker = useRef<PickerPanelHandle>(null);
  // Begins with the first month that `getYearMonths` gives, whose key holds year and month joined
  // by a hyphen.
  const [month, setMonth] = useState(() => monthOf(getYearMonths()[0]!.key.split('-')));
  const records = useParcelRecords({
    fetchParcels: useFetchStationParcels(),
    pageSize: 15,
    days: daysOf(month),
    query: pickedUp,
  });
  const search = () => void pushTo({ page: 'SearchDeliveryPage', params: { parcelStatus: '1', ...month } });
  // The statistics page declares the state as a number, the search page as a string.
  const count = () => void pushTo({ page: 'PickupGoodsStatisticsPage', params: { parcelStatus: 1, ...month } });
  return (
    <Page title="已提货" right={<IconButton name="search" label="搜索" onPress={search} />}>
      <FilterLine>
        <FilterButton title={`${month.selectYear}-${month.selectMonth}`} onPress={() => picker.current?.show()} />
        <Total before="" count={records.reply?.count} unit="个包裹" />
        <FilterButton title="统计" onPress={count} />
      </FilterLine>
      <PickedUpList records={records} showsOutWay />
      <PickerPanel
        ref={picker}
        pickerTitleText="选择日期"
        pickerData={monthColumns()}
        selectedValue={[`${month.selectYear}年`, `${month.selectMonth}月`]}
        onConfirm={chosen => {
          // The picked texts lose their units before they are stored. Otherwise `selectedValue`
          // would add them a second time and match no entry of the picker.
          setMonth(monthOf(chosen));
          records.load();
        }}
      />
    </Page>
  );
}
