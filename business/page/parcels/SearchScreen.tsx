/*
 * Joins the search bar, optional tabs and the list of results around one `ParcelSearch`, which
 * holds the text, the kind and the tab. Typing only changes that state; a submit, a scan, a chosen
 * tab or a phone given by the caller starts the request. The two flags make two pages of it: one
 * that scans and insists on a text, and one with tabs that also searches without any.
 */
import { useState, useSyncExternalStore } from 'react';
import { useScanText } from '@/app/device/useScanText';
import { usePageFocus } from '@/app/navigation/hooks';
import { Toast } from '@/common/base/toast';
import { Page } from '@/common/components/page/Page';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';
import { PageTabs } from '@/common/components/page/PageTabs';
import { ParcelList } from '@/business/components/parcel/ParcelList';
import { ParcelRow } from '@/business/components/parcel/ParcelRow';
import { useFetchParcels } from '@/business/components/parcel/useFetchParcels';
import { offeredKinds, ParcelSearch, searchTabs } from './ParcelSearch';
import { SearchBar } from './SearchBar';

interface SearchScreenProps {
  /** Whose waiting parcels are looked up each time the page is seen. */
  phoneNumber?: string;
  /** Offers the camera, and asks for a text before it searches. */
  hasScanner?: boolean;
  /** Offers all parcels and the waiting ones. */
  hasTabs?: boolean;
}

export function SearchScreen({ phoneNumber, hasScanner = false, hasTabs = false }: SearchScreenProps) {
  const fetchParcels = useFetchParcels();
  // Made once, so text and results outlast renders. It goes on using the `fetchParcels` of the
  // first render.
  const [search] = useState(() => new ParcelSearch(fetchParcels));
  const { combinedNo, searchTitle, topMenuFilterIndex } = useSyncExternalStore(search.subscribe, search.getState);
  const [isMenuShown, setMenuShown] = useState(false);
  const needsText = hasScanner;
  // Without a phone number this does nothing, so a user who comes back finds the text and the
  // results as they were.
  usePageFocus({ componentWillAppear: () => search.show(phoneNumber) });

  const submit = () => {
    if (needsText && !combinedNo) return Toast.showShortBottom('请输入搜索条件~');
    search.search();
  };
  // Scans go past the check in `submit`; `ParcelSearch.scan` itself drops what isn't a string.
  const scan = useScanText('SearchParcelPage', search.scan);
  const chooseKind = (index: number) => {
    setMenuShown(false);
    // The menu's titles are made from `offeredKinds` in the same order, so the index fits. The
    // choice overrides the guessed kind until the text changes, when `type` guesses anew.
    search.chooseKind(offeredKinds[index]!);
    // With a scanner and no text the kind is only noted, and no message appears as it would on a
    // submit.
    if (!needsText || combinedNo) search.search();
  };

  return (
    <Page
      bar={
        <SearchBar
          text={combinedNo}
          title={searchTitle}
          onChangeText={search.type}
          onSubmit={submit}
          onScan={hasScanner ? scan : undefined}
          openKinds={() => setMenuShown(true)}
        />
      }
    >
      <PageTabs whenRender={hasTabs} tabs={searchTabs} selected={topMenuFilterIndex} onPress={search.chooseTab} />
      <ParcelList records={search.searchList} renderRow={({ item }) => <ParcelRow item={item} />} />
      <DropDownMenu
        visible={isMenuShown}
        position="right"
        titles={offeredKinds.map(({ name }) => name)}
        onTouchedItemIndex={chooseKind}
        onCancel={() => setMenuShown(false)}
      />
    </Page>
  );
}
