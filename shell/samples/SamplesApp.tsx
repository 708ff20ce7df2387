/*
 * Runs the component samples as a small app with the real reducer, navigator and toast view, but a
 * route table of its own. The list page opens a group by its title, or one of two further pages by
 * route name. A theme change first writes the shared settings and then the state that keys the
 * page tree, so all pages mount again and read the new colour.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { AppNavigator } from '@/app/navigation/AppNavigator';
import { createRoute } from '@/app/navigation/createRoute';
import { useNavigation } from '@/app/navigation/hooks';
import type { RouteParams } from '@/app/navigation/routes';
import { serverTarget } from '@/app/navigation/targets';
import { useAppSelector } from '@/app/store/hooks';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import Example from '@/business/page/runtime/Example';
import NetworkCheckPage from '@/business/page/runtime/NetworkCheckPage';
import { ThemeColors } from '@/common/base/theme';
import { KeyboardWatcher } from '@/common/components/page/KeyboardAwareScroll';
import { ScrollPage } from '@/common/components/page/Page';
import { HorizontalLine, Spacer } from '@/common/components/rows/lines';
import { ListCell } from '@/common/components/rows/ListCell';
import { NavRightButton } from '@/common/components/page/NavBar';
import { ToastView } from '@/common/components/page/ToastView';
import { hideLaunchScreen } from '@/native/launchScreen';
import { settings } from '@/settings';
import { groups } from './groups';

function SampleGroupPage({ title }: RouteParams) {
  // The title is both heading and lookup key, so two groups must not share one. An unknown title
  // gives a page without samples.
  const samples = groups.find(group => group.title === title)?.samples ?? [];
  return (
    <ScrollPage title={title as string}>
      {samples.map(({ title: caption, View: SampleView }) => (
        <View key={caption}>
          <Text style={styles.caption}>{caption}</Text>
          <SampleView />
        </View>
      ))}
    </ScrollPage>
  );
}

/** Pages that no page of the app opens. */
const ownPages = { 网络检查: 'NetworkCheckPage', 相机: 'Example' };

/**
 * switchTheme arrives as a route param, because the navigator renders this page and SamplesApp
 * can't pass it props.
 */
function SamplesPage({ switchTheme }: RouteParams) {
  const { pushTo } = useNavigation();
  const right = (
    <NavRightButton
      title="换主题色"
      titleStyle={{ color: ThemeColors.getThemeColor() }}
      onPress={switchTheme as () => void}
    />
  );
  return (
    <ScrollPage title="组件样例" left={null} right={right}>
      <HorizontalLine />
      {groups.map(({ title }) => (
        <ListCell key={title} title={title} onPress={() => void pushTo(serverTarget('SampleGroupPage', { title }))} />
      ))}
      <Spacer />
      {Object.entries(ownPages).map(([title, page]) => (
        <ListCell key={page} title={title} onPress={() => void pushTo(serverTarget(page))} />
      ))}
    </ScrollPage>
  );
}

function Pages() {
  // Built once per mount, so the navigator doesn't get a new table on every render. The route
  // state is in the store, outside the keyed view, so the open page stays open when a theme change
  // mounts this again.
  const [pages] = useState(() =>
    createRoute({ SamplesPage: { screen: SamplesPage }, SampleGroupPage, NetworkCheckPage, Example }),
  );
  return <AppNavigator pages={pages} state={useAppSelector(state => state.routes)} />;
}

function openSamples(switchTheme: () => void) {
  // The first route is written by hand, since it must carry the switchTheme function.
  const first = { key: 'samples', routeName: 'SamplesPage', params: { switchTheme } };
  return createStoreWithDevTool(rootReducer, { routes: { index: 0, routes: [first] } }) as unknown as Store;
}

/** Every component of the kit in its states, in both theme colours. Only development and test builds open it, as `?app=Samples`. */
export function SamplesApp() {
  const [appType, setAppType] = useState(settings.appType);
  const [store] = useState(() =>
    openSamples(() => {
      // Must come before setAppType, as the new render reads colours from settings. 'tvkf' becomes
      // 'sendQuorvel' and the next press turns it back; any other start value also goes to
      // 'sendQuorvel' first.
      settings.appType = settings.appType === 'sendQuorvel' ? 'tvkf' : 'sendQuorvel';
      setAppType(settings.appType);
    }),
  );
  // The void keeps the effect from returning a result that React would take for a cleanup
  // function.
  useEffect(() => void hideLaunchScreen(), []);
  return (
    <GestureHandlerRootView style={styles.app}>
      <Provider store={store}>
        <KeyboardWatcher>
          <View key={appType} style={styles.app}>
            <Pages />
          </View>
          <ToastView />
        </KeyboardWatcher>
      </Provider>
    </GestureHandlerRootView>
  );
}

/**
 * Built once at load, so a colour that follows the theme must be read during rendering instead, as
 * SamplesPage does.
 */
const styles = StyleSheet.create({
  app: { flex: 1, overflow: 'hidden' },
  caption: {
    fontSize: 13,
    lineHeight: 18,
    color: ThemeColors.contentColor,
    marginHorizontal: 10,
    marginTop: 15,
    marginBottom: 5,
  },
});
