/*
 * Shows the parcels kept too long and lets the user resend notices, hand parcels out or go to
 * related pages. Range, company and filter form the query of `records`; `selection` holds the
 * ticks on those records, and both batch actions work on it. Each action gives a `press` for its
 * button and the props of a dialog that is rendered at the end of the page. A changed company, a
 * changed filter and a finished hand-out load the records again.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import type { PlainRouteName } from '@/app/navigation/targets';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { playVoice } from '@/app/voice/playSound';
import { BatchActionBar } from '@/common/components/page/BatchActionBar';
import { Page } from '@/common/components/page/Page';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';
import { FilterButton } from '@/common/components/pickers/FilterButton';
import { FilterPanel } from '@/common/components/pickers/FilterPanel';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { noParcelsYet } from '@/business/components/parcel/ArrivedList';
import { BarButton } from '@/business/components/parcel/BarButton';
import { BarRoom } from '@/business/components/parcel/BarRoom';
import { asSent, sinceMonthStart } from '@/business/components/parcel/dayRanges';
import { FilterLine, filterLineHeight, RangeButton } from '@/business/components/parcel/FilterLine';
import { IconButton } from '@/common/components/inputs/IconButton';
import { useCompanyChoice, useFilterChoice } from '@/business/components/parcel/listChoices';
import { ParcelList } from '@/business/components/parcel/ParcelList';
import { ParcelRow } from '@/business/components/parcel/ParcelRow';
import { RemarkDialog } from '@/business/components/parcel/RemarkDialog';
import { ResendNoticeDialog } from '@/business/components/parcel/ResendNoticeDialog';
import { useFetchStationParcels } from '@/business/components/parcel/useFetchParcels';
import { useParcelRecords, useParcelSelection } from '@/business/components/parcel/useParcelRecords';
import { useBatchHandOut, useBatchResend } from './batchActions';
import { BarButtons } from './BatchScreen';

/**
 * Stands outside the component, so the hook gets the same object in each render.
 */
const firstChoices = { 通知状态: 'all', 提货方式: 'all', 通知类型: 'all', 客户类型: 'all', 智能语音: 'all' };

/** The parcels that have waited too long. The title counts all of them, as the home tab did; the list has a range. */
export default function HoldupGoodsPage({ parcelRetentionCount }: { parcelRetentionCount?: number | string }) {
  const { pushTo } = useNavigation();
  const [showMenu, setShowMenu] = useState(false);
  const [selectCompany, setCompany] = useState<ExpressCompany>();
  const days = useDateRange(sinceMonthStart, asSent);
  const filter = useFilterChoice({ type: 'filter', firstChoices });
  // Without a chosen company `companyId` goes out as an empty string and is not left out. The
  // filter's parameters are spread last and would replace an equal key above them.
  const records = useParcelRecords({
    fetchParcels: useFetchStationParcels(),
    pageSize: 15,
    days,
    query: {
      retentionType: '1',
      isNeedCorner: '1',
      parcelStatus: '0,2,5',
      companyId: selectCompany?.companyId ?? '',
      ...filter.filterParams,
    },
  });
  // The callback may bring no company; then the button shows its general title again and the query
  // is no longer bound to one.
  const openCompanies = useCompanyChoice(company => {
    setCompany(company);
    records.load();
  });
  const selection = useParcelSelection(records);
  // The text in `retentionTime` is fixed wording, not a time worked out from the ticked parcels.
  // The reload goes through the selection, not straight to the records.
  const resend = useBatchResend(selection, { retentionTime: 'X小时', reload: selection.loadUnticked });
  // The callback is what follows a hand-out: the voice reports it, and the reload brings the list
  // up to date.
  const handOut = useBatchHandOut(selection, () => {
    playVoice('出库成功');
    records.load();
  });
  // Closes the menu before leaving, or it could still stand open when the user comes back. For the
  // buttons outside the menu this changes nothing. The type admits just pages that are opened by
  // name, as no parameters are passed.
  const open = (page: PlainRouteName) => {
    setShowMenu(false);
    void pushTo({ page });
  };

  // The number in the title is the one handed over at opening, so a hand-out or another range does
  // not change it: '12' gives 滞留件(12), and a missing or empty count gives 滞留件(0). The menu has a
  // single entry, which is why its handler ignores the index.
  return (
    <Page
      title={`滞留件(${parcelRetentionCount || 0})`}
      right={
        <>
          <IconButton name="dots" label="更多" onPress={() => setShowMenu(true)} />
          <IconButton name="settings" label="滞留设置" onPress={() => open('HoldUpSettingPage')} />
        </>
      }
    >
      <FilterLine>
        <RangeButton {...days} between="~" />
        <FilterButton
          title={selectCompany?.companyName ?? '快递类型'}
          isOn={Boolean(selectCompany)}
          isFlexible
          onPress={openCompanies}
        />
        <FilterButton title="筛选" icon="filter" isOn={filter.isOn} onPress={filter.open} />
      </FilterLine>
      <ParcelList
        records={records.source}
        emptyTitle={noParcelsYet}
        emptyKind="parcels"
        renderRow={({ item }) => <ParcelRow {...selection.rowProps(item)} />}
      />
      <BarRoom />
      <BatchActionBar
        isBatch
        {...selection.barProps}
        buttonEl={
          <BarButtons>
            <BarButton title="问题件" onPress={() => open('QuestionPhotographOutGoodsPage')} />
            <BarButton title="出库" onPress={handOut.press} />
            <BarButton title="重发通知" look="filled" onPress={resend.press} />
          </BarButtons>
        }
      />
      <DropDownMenu
        visible={showMenu}
        position="right"
        titles={['签收不出库']}
        onTouchedItemIndex={() => open('SignNoOutputPage')}
        onCancel={() => setShowMenu(false)}
      />
      <FilterPanel {...filter.panelProps(records.load)} modalStyles={styles.head} />
      <RemarkDialog {...handOut.dialog} />
      <ResendNoticeDialog {...resend.dialog} />
    </Page>
  );
}

/**
 * Built from the filter line's own height, so the head of the filter panel follows when that line
 * is made taller or shorter.
 */
const styles = StyleSheet.create({ head: { height: 44 + filterLineHeight } });
