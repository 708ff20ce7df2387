/*
 * Lists the checks saved in a chosen range of days, each as a card with its scope, its time and
 * two counts. The chosen days form the request, and a changed choice changes the key of the load.
 * A press on a count opens `InventoryHasOutPage` with the whole check and the group's type, so the
 * scope and the time can be shown there without asking for the check again.
 */
import { StyleSheet, Text } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Page } from '@/common/components/page/Page';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { Spacer } from '@/common/components/rows/lines';
import { SectionTitle } from '@/common/components/rows/SectionTitle';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { asSent, recentDays } from '@/business/components/parcel/dayRanges';
import { FilterLine, RangeButton } from '@/business/components/parcel/FilterLine';
import type { CheckOrder } from '@/business/domain/types/stockCheck';
import { requireList, selectCheckOrderAction } from './checkApi';
import { LoadedList } from './LoadedList';
import { groupTitles } from './RecordedParcels';
import { checkScopeLabel, savedTimeOf } from './scopeTexts';

/** The checks that were saved in a range of days. */
export default function InventoryRecordPage() {
  const userId = useStationId();
  const ask = useAsk();
  // `asSent` is spread first, so `acrossMonths` set here wins over a value of the same name in it.
  const days = useDateRange(() => recentDays(3), { ...asSent, acrossMonths: true });
  const checks = useLoad(
    async () => {
      // The days are read when the load runs, not when the page is drawn, and renamed to the
      // lower-case fields that the request uses.
      const { startDate: starttime, endDate: endtime } = days.current();
      return requireList(await ask(selectCheckOrderAction, { starttime, endtime, userId }));
    },
    { key: days.choices },
  );
  return (
    <Page title="盘点记录">
      <FilterLine isCentred>
        <RangeButton {...days} />
      </FilterLine>
      <LoadedList loaded={checks} renderItem={({ item }) => <CheckCard check={item} />} />
    </Page>
  );
}

/**
 * A count that the server leaves out reads 0. With `checknum` 4 and no `nochecknum` the rows show
 * 4 and 0, and both can still be opened.
 */
function CheckCard({ check }: { check: CheckOrder }) {
  const { pushTo } = useNavigation();
  // The type is a string here, as `RecordedParams` has it, and goes on to the request unchanged.
  // `selectItem` must be the whole check, because its `id` tells the next page whose parcels to
  // ask for.
  const open = (type: '0' | '1') => void pushTo({ page: 'InventoryHasOutPage', params: { type, selectItem: check } });
  return (
    <>
      <Spacer />
      <SectionTitle
        title={checkScopeLabel(check)}
        rightComponent={<Text style={styles.time}>{savedTimeOf(check)}</Text>}
      />
      <SettingRow title={groupTitles[0]} value={String(check.checknum ?? 0)} onPress={() => open('0')} />
      <SettingRow title={groupTitles[1]} value={String(check.nochecknum ?? 0)} onPress={() => open('1')} isLast />
    </>
  );
}

const styles = StyleSheet.create({ time: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor } });
