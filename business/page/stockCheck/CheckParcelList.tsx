/*
 * Draws the parcels of a saved stock check as read-only rows, together with a line that says which
 * check they come from. The list receives its loading state from outside and passes it on to
 * LoadedList. It adds the express companies from the store, which the rows need, and the step to
 * the detail page.
 */
import { StyleSheet, Text } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { FilterLine } from '@/business/components/parcel/FilterLine';
import type { CheckParcel } from '@/business/domain/types/stockCheck';
import { CheckParcelListItem } from './CheckParcelListItem';
import { LoadedList, type Loaded } from './LoadedList';
import { idOf } from './ScanList';

/** One group of a saved check; each row opens its parcel's detail. */
export function CheckParcelList({ loaded }: { loaded: Loaded<CheckParcel> }) {
  const { pushTo } = useNavigation();
  const expressCompanyList = useAppSelector(({ express }) => express.expressCompanyList);
  // The check's records carry their id as f_parcel_id, while the detail page is given it as
  // parcelId. It is set after the spread, so it wins over a parcelId already in the record.
  const openDetail = ({ itemData }: { itemData: CheckParcel }) =>
    void pushTo({ page: 'ParcelDetailPage', params: { detailData: { ...itemData, parcelId: itemData.f_parcel_id } } });
  return (
    <LoadedList
      loaded={loaded}
      keyExtractor={idOf}
      renderItem={({ item }) => (
        <CheckParcelListItem
          item={item}
          isShowComment={Boolean(item.remark)}
          expressCompanyList={expressCompanyList}
          itemOnPress={openDetail}
        />
      )}
    />
  );
}

/** Which check the rows belong to. */
export const ScopeLine = ({ scope, time }: { scope: string; time?: string }) => (
  <FilterLine>
    <Text style={styles.scope}>{scope}</Text>
    <Text style={styles.time}>{time}</Text>
  </FilterLine>
);

const styles = StyleSheet.create({
  scope: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  time: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
});
