import { Suspense, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '../../../app/store/hooks';
import { ThemeColors } from '../../../common/base/theme';
import { coveredPageStyle } from '../../../native/coveredPageStyle';
import { HomeTabBar } from './HomeTabBar';
import { tabPlaces, type TabContents } from './tabs';
import { TovikView } from './TovikView';

function TabPanel({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  return (
    <View style={[styles.panel, !isShown && coveredPageStyle]} aria-hidden={!isShown}>
      <Suspense fallback={null}>{children}</Suspense>
    </View>
  );
}

/** The screen under all others, with its five tabs. A tab is built when it is first chosen and stays. */
export default function HomePage({ contents = {} }: { contents?: TabContents }) {
  const selectedTab = useAppSelector(({ homePage }) => homePage.selectedTab);
  const [visited, setVisited] = useState<number[]>([tabPlaces.home]);
  if (!visited.includes(selectedTab)) setVisited([...visited, selectedTab]);
  const { ParcelView, DataTabView, MeView } = contents;

  const panel = (place: number, content: ReactNode) =>
    visited.includes(place) && (
      <TabPanel key={place} isShown={place === selectedTab}>
        {content}
      </TabPanel>
    );

  return (
    <View style={styles.page}>
      <View style={styles.page}>
        {panel(tabPlaces.home, <TovikView />)}
        {panel(tabPlaces.parcel, ParcelView && <ParcelView />)}
        {panel(tabPlaces.data, DataTabView && <DataTabView />)}
        {panel(tabPlaces.me, MeView && <MeView />)}
      </View>
      <HomeTabBar selectedTab={selectedTab} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  panel: { ...StyleSheet.absoluteFill },
});
