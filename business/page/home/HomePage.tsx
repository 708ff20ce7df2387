/*
 * Holds the tab panels of the home screen and the bar below them. Which tab is selected is kept in
 * the store; which ones have been visited is kept here, and decides which panels are rendered. On
 * mounting, the home tab is selected first, then the user is greeted and the station's data may be
 * loaded. A filter chosen on the home tab reaches the parcel tab through `parcelRequest`.
 */
import { use, useEffect, useEffectEvent, useLayoutEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PageContext } from '@/app/navigation/hooks';
import { PageBoundary } from '@/app/navigation/PageBoundary';
import { WhenLoaded } from '@/app/navigation/WhenLoaded';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { tabPlaces } from '@/business/domain/homeTabs';
import { ThemeColors } from '@/common/base/theme';
import { coveredPageStyle } from '@/native/coveredPageStyle';
import { HomeListeners } from './HomeListeners';
import { HomeTabBar } from './HomeTabBar';
import { ParcelFilterSender } from './ParcelFilterSender';
import { ShownContext } from './ShownContext';
import { greetUser, loadForStation } from './stationStart';
import { selectTab, type ParcelFilter, type TabContents } from './tabs';
import { TovikView } from './TovikView';

/**
 * A hidden panel keeps its state, because it is covered and taken from screen readers rather than
 * unmounted. `collapsable={false}` keeps React Native from leaving the view out of the native
 * tree.
 */
function TabPanel({ isShown, onBack, children }: { isShown: boolean; onBack?: () => void; children: ReactNode }) {
  return (
    <View style={[styles.panel, !isShown && coveredPageStyle]} aria-hidden={!isShown} collapsable={false}>
      <PageBoundary onBack={onBack}>
        <WhenLoaded>{children}</WhenLoaded>
      </PageBoundary>
    </View>
  );
}

/** The screen under all others, with its five tabs. A tab mounts when it is first chosen and stays. */
export default function HomePage({ contents }: { contents: TabContents }) {
  const { isTop } = use(PageContext);
  const selectedTab = useAppSelector(({ homePage }) => homePage.selectedTab);
  const userId = useStationId();
  const { selectTabTo, loadForStationTo } = useActions({ selectTabTo: selectTab, loadForStationTo: loadForStation });
  // Keeps the tab of the first render, before the layout effect below selects home; `start` needs
  // that earlier value.
  const [tabOfLastLogin] = useState(selectedTab);
  // Every login begins on the home tab: no other mounts before the store says so too.
  const [visited, setVisited] = useState<number[]>([]);
  // If the store still holds the parcel tab at first, home is shown, the two differ and nothing is
  // recorded. Once the layout effect has selected home they agree, and home becomes the first
  // entry of `visited`.
  const shownTab = visited.length ? selectedTab : tabPlaces.home;
  // Setting state during rendering makes React render again at once. The test with `includes` ends
  // this after one round.
  if (shownTab === selectedTab && !visited.includes(shownTab)) setVisited([...visited, shownTab]);
  // An object and not the bare filter, so that choosing the same filter again still makes a new
  // request.
  const [parcelRequest, setParcelRequest] = useState<{ filter: ParcelFilter }>();
  const { ParcelView, DataTabView, MeView } = contents;

  const selectHomeTab = useEffectEvent(() => void selectTabTo(tabPlaces.home));
  // Layout effects run before the effect that calls `start`, so home is already being selected by
  // then.
  useLayoutEffect(() => selectHomeTab(), []);

  // The store can no longer tell the earlier tab here, hence `tabOfLastLogin`. Nothing is loaded
  // if that was the parcel or inbound tab, or if another page is on top.
  const start = useEffectEvent(() => {
    greetUser(userId);
    if (isTop && tabOfLastLogin !== tabPlaces.parcel && tabOfLastLogin !== tabPlaces.inbound)
      void loadForStationTo(userId);
  });
  useEffect(() => start(), []);

  // Gives `false`, which React renders as nothing, for a tab neither shown nor visited. The shown
  // tab passes without a visit because home must appear before it is recorded. Home gets no
  // `onBack`, since going back leads there.
  const panel = (place: number, content: ReactNode) =>
    (place === shownTab || visited.includes(place)) && (
      <TabPanel
        key={place}
        isShown={place === shownTab}
        onBack={place === tabPlaces.home ? undefined : () => void selectTabTo(tabPlaces.home)}
      >
        {content}
      </TabPanel>
    );
  const showParcels = (filter: ParcelFilter) => {
    void selectTabTo(tabPlaces.parcel);
    setParcelRequest({ filter });
  };

  return (
    <View style={styles.page}>
      <HomeListeners />
      <View style={styles.page}>
        {panel(
          tabPlaces.home,
          <ShownContext value={isTop && shownTab === tabPlaces.home}>
            <TovikView selectTabPress={showParcels} />
          </ShownContext>,
        )}
        {panel(
          tabPlaces.parcel,
          <>
            <ParcelView />
            <ParcelFilterSender request={parcelRequest} />
          </>,
        )}
        {panel(tabPlaces.data, <DataTabView />)}
        {panel(tabPlaces.me, <MeView />)}
      </View>
      <HomeTabBar selectedTab={shownTab} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  panel: { ...StyleSheet.absoluteFill },
});
