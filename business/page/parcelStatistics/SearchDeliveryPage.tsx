/*
 * Searches the picked-up parcels of the month it was opened with, by the text typed into its bar.
 * The text and whether a search has been made are kept here; from them comes the query, and
 * `PickedUpList` shows the result. The month can't be changed on this page.
 */
import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { RenderSearchInputView } from '@/common/components/inputs/RenderSearchInputView';
import { Page } from '@/common/components/page/Page';
import { noParcelsFound } from '@/business/components/parcel/ArrivedList';
import { daysOf, type ChosenMonth } from '@/business/components/parcel/dayRanges';
import { useFetchStationParcels } from '@/business/components/parcel/useFetchParcels';
import { useParcelRecords } from '@/business/components/parcel/useParcelRecords';
import { pickedUp, PickedUpList } from './PickedUpList';

/** Finds parcels among those that were picked up in one month. */
export default function SearchDeliveryPage(month: ChosenMonth & { parcelStatus?: string }) {
  const { popTo } = useNavigation();
  const [combinedNo, setCombinedNo] = useState('');
  const [hasSearched, setSearched] = useState(false);
  // There is no query until the first search. From then on it holds the `pickedUp` fields and the
  // text as typed so far.
  const records = useParcelRecords({
    fetchParcels: useFetchStationParcels(),
    pageSize: 15,
    days: daysOf(month),
    query: hasSearched ? { ...pickedUp, combinedNo } : undefined,
  });
  // `hasSearched` has to be set for the load to have a query. It is never reset, so later searches
  // only load again with the new text.
  const search = () => {
    Keyboard.dismiss();
    setSearched(true);
    records.load();
  };
  // The search field takes the place of the usual title bar, so the top padding of that bar is
  // applied here.
  return (
    <Page
      bar={
        <View style={{ paddingTop: navBarStyle().paddingTop, backgroundColor: ThemeColors.getThemeColor() }}>
          <RenderSearchInputView
            placeholder={'请输入手机号\\单号搜索'}
            onChangeText={setCombinedNo}
            backOnPress={() => void popTo()}
            searchOnPress={search}
          />
        </View>
      }
    >
      <PickedUpList records={records} emptyTitle={noParcelsFound} />
    </Page>
  );
}
