import { use, useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { parseJson } from '../../../app/format/json';
import { PageContext, useNavigation } from '../../../app/navigation/hooks';
import { WhenLoaded } from '../../../app/navigation/WhenLoaded';
import { useActions, useAppSelector } from '../../../app/store/hooks';
import { ThemeColors } from '../../../common/base/theme';
import { coveredPageStyle } from '../../../native/coveredPageStyle';
import { onDeviceEvent } from '../../../native/events';
import { HomeTabBar } from './HomeTabBar';
import { ParcelFilterSender } from './ParcelFilterSender';
import { ShownContext } from './ShownContext';
import { greetUser, loadForStation } from './stationStart';
import { selectTab, tabPlaces, type ParcelFilter, type TabContents } from './tabs';
import { TovikView } from './TovikView';

function TabPanel({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  return (
    <View style={[styles.panel, !isShown && coveredPageStyle]} aria-hidden={!isShown}>
      <WhenLoaded>{children}</WhenLoaded>
    </View>
  );
}

/** The screen under all others, with its five tabs. A tab is built when it is first chosen and stays. */
export default function HomePage({ contents = {} }: { contents?: TabContents }) {
  const { isTop } = use(PageContext);
  const selectedTab = useAppSelector(({ homePage }) => homePage.selectedTab);
  const userId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const { selectTabTo, loadForStationTo } = useActions({ selectTabTo: selectTab, loadForStationTo: loadForStation });
  const { pushTo } = useNavigation();
  // The store still holds the last tab of an earlier login until the tab bar is there.
  const [isReady, setReady] = useState(false);
  const shownTab = isReady ? selectedTab : tabPlaces.home;
  const [visited, setVisited] = useState<number[]>([tabPlaces.home]);
  if (!visited.includes(shownTab)) setVisited([...visited, shownTab]);
  const [parcelRequest, setParcelRequest] = useState<{ filter: ParcelFilter }>();
  const { ParcelView, DataTabView, MeView } = contents;

  useEffect(() => {
    const removeListener = onDeviceEvent<unknown>('pushNotication', payload => {
      const { aps } = Object(parseJson(payload)) as { aps?: { url?: string } };
      if (aps?.url) void pushTo({ page: 'WebviewHelper', params: { uri: aps.url } });
    });
    greetUser(userId);
    if (isTop && selectedTab !== tabPlaces.parcel && selectedTab !== tabPlaces.inbound) void loadForStationTo(userId);
    return removeListener;
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each login
  }, []);

  const panel = (place: number, content: ReactNode) =>
    visited.includes(place) && (
      <TabPanel key={place} isShown={place === shownTab}>
        {content}
      </TabPanel>
    );
  const showParcels = (filter: ParcelFilter) => {
    void selectTabTo(tabPlaces.parcel);
    setParcelRequest({ filter });
  };

  return (
    <View style={styles.page}>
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
            {ParcelView && <ParcelView />}
            <ParcelFilterSender request={parcelRequest} />
          </>,
        )}
        {panel(tabPlaces.data, DataTabView && <DataTabView />)}
        {panel(tabPlaces.me, MeView && <MeView />)}
      </View>
      <HomeTabBar selectedTab={shownTab} onReady={() => setReady(true)} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  panel: { ...StyleSheet.absoluteFill },
});
