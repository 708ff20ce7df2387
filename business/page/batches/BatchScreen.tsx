/*
 * Gives the pages for batch work their common list, ticks and layout. A page calls `useBatchList`
 * with its parameters and the parcel states it wants, builds its actions on the returned
 * `selection`, and spreads the result into `BatchScreen` along with its buttons and dialogs. List,
 * count and bar therefore read the same records and ticks.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BatchBar } from '@/common/components/page/BatchBar';
import { Page } from '@/common/components/page/Page';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { BarRoom } from '@/business/components/parcel/BarRoom';
import { asSent, givenDays, sinceMonthStart, type GivenDays } from '@/business/components/parcel/dayRanges';
import { FilterLine, RangeButton, Total } from '@/business/components/parcel/FilterLine';
import { ParcelList } from '@/business/components/parcel/ParcelList';
import { ParcelRow } from '@/business/components/parcel/ParcelRow';
import { useFetchParcels } from '@/business/components/parcel/useFetchParcels';
import { useParcelRecords, useParcelSelection } from '@/business/components/parcel/useParcelRecords';
import { getPracelStatusType } from '@/business/domain/statusNames';
import type { ParcelRecord } from '@/business/domain/types/parcel';

/** Without days the current month. */
export interface BatchParams extends GivenDays {
  title?: string;
}

/**
 * Goes by the status names, not the codes. If `getPracelStatusType` words these two differently,
 * such parcels can be ticked.
 */
const isReturned = ({ parcelStatus }: ParcelRecord) =>
  ['拒收出库', '异常出库'].includes(getPracelStatusType(parcelStatus).name);

/** The parcels in these states that came in a range of days, and their ticks. */
export function useBatchList({ title, ...given }: BatchParams, parcelStatus: string) {
  // Days handed over by the opener come first; the start of the month is the fallback.
  const days = useDateRange(() => givenDays(given) ?? sinceMonthStart(), asSent);
  const records = useParcelRecords({
    fetchParcels: useFetchParcels(),
    pageSize: 20,
    days,
    query: { parcelStatus },
  });
  const selection = useParcelSelection(records, { clearsWhen: 'all', clearsWithEachPage: true });
  return { title, days, records, selection };
}

/**
 * Built on the hook's return type, so a page can spread the whole result and a field added to the
 * hook is accepted here too.
 */
interface BatchScreenProps extends ReturnType<typeof useBatchList> {
  /** After the count. */
  unit: string;
  /**
   * Passed on to the rows; `isReturned` decides about ticks on its own.
   */
  isNeedShowStatus: boolean;
  buttons: ReactNode;
  /** Its dialogs. */
  children: ReactNode;
}

export function BatchScreen({
  title,
  days,
  records,
  selection,
  unit,
  isNeedShowStatus,
  buttons,
  children,
}: BatchScreenProps) {
  // The bar counts ticks against the rows loaded so far: 3 ticks in a first page of 20 read
  // （3/20）, while `Total` shows the count from the reply. Once a loaded row is a returned one, the
  // bar gets no handler for ticking all, since that row may not be ticked.
  const { selected } = selection;
  return (
    <Page title={title}>
      <FilterLine>
        <RangeButton {...days} />
        <Total count={records.reply?.count ?? 0} unit={unit} />
      </FilterLine>
      <ParcelList
        records={records.source}
        emptyKind="parcels"
        renderRow={({ item }) => (
          <ParcelRow
            {...selection.rowProps(item)}
            isCanSelect={!isReturned(item)}
            isNeedShowStatus={isNeedShowStatus}
          />
        )}
      />
      <BarRoom />
      <BatchBar
        isBatch
        label={`已选（${selected.length}/${records.data.length}）`}
        labelStyle={styles.label}
        allSelected={selected.length === records.data.length}
        allSelectedOnPress={records.data.some(isReturned) ? undefined : selection.toggleAll}
        buttonEl={<BarButtons>{buttons}</BarButtons>}
      />
      {children}
    </Page>
  );
}

/**
 * Exported because a page with its own layout puts its buttons in the same row.
 */
export const BarButtons = ({ children }: { children: ReactNode }) => <View style={styles.buttons}>{children}</View>;

const styles = StyleSheet.create({
  label: { marginLeft: 5 },
  buttons: { flexDirection: 'row', alignItems: 'center' },
});
