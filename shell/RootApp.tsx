/*
 * Starts the app and holds its frame. `RootApp` first shows only toasts while `initStore` prepares
 * the store; once that is there, it mounts the provider with the pages and the layers above them.
 * A second effect then asks for an update and offers the native flows a way to open and close
 * pages. Later siblings in the frame are drawn over earlier ones, so their order decides what
 * covers what.
 */
import { useEffect, useState } from 'react';
import { AppState, StatusBar, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { taps } from '@/common/base/taps';
import { emitDeviceEvent, onDeviceEvent } from '@/native/events';
import { offerFlowControls } from '@/native/flowControls';
import { isAndroid } from '@/native/platform';
import { takesBackStep } from '@/app/navigation/actions';
import { AppNavigator } from '@/app/navigation/AppNavigator';
import { createRoute } from '@/app/navigation/createRoute';
import { stackActions } from '@/app/navigation/routesReducer';
import { useAppSelector } from '@/app/store/hooks';
import type { AppStore } from '@/app/store/store';
import { CodePushPanel, CodePushSyncEventKey } from '@/app/updates/CodePushPanel';
import { installSystemFont } from '@/common/base/systemFont';
import { KeyboardWatcher } from '@/common/components/page/KeyboardAwareScroll';
import { TapShield } from '@/common/components/dialogs/TapShield';
import { ToastView } from '@/common/components/page/ToastView';
import { initStore } from './initStore';
import LoadingView from './LoadingView';
import { routes } from './routes';
import { closeSplashAd, showSplashAd } from './splashAd';

/**
 * Built once when the module loads, so the navigator gets the same pages at each render.
 */
const pages = createRoute(routes);
installSystemFont();

const askForUpdate = () => emitDeviceEvent(CodePushSyncEventKey);

/**
 * A component of its own because `useAppSelector` needs the provider above it, and `RootApp` is
 * what renders the provider.
 */
function Pages() {
  return <AppNavigator pages={pages} state={useAppSelector(state => state.routes)} />;
}

/** What the native shell starts. No page renders until the store is ready; the launch screen stays up so long. */
export function RootApp() {
  const [store, setStore] = useState<AppStore>();

  useEffect(() => {
    // Listens before the advert is asked for, so that no click on it goes unheard.
    const stopAdEvents = onDeviceEvent('onSplashAdClick', event => void closeSplashAd(event));
    void showSplashAd();
    void initStore(setStore);
    // Asks again whenever the app comes back to the foreground. Before the store is ready no panel
    // is mounted; the effect below makes up for that.
    const appState = AppState.addEventListener('change', state => state === 'active' && askForUpdate());
    return () => {
      stopAdEvents();
      appState.remove();
    };
  }, []);

  // The panel that answers is mounted by then.
  useEffect(() => {
    // The first run comes before the store exists; the effect runs again when `setStore` has
    // delivered it.
    if (!store) return;
    askForUpdate();
    // Past the double-tap guard: a flow's way in must neither be dropped nor make the tap after it count as a second one.
    offerFlowControls({
      openPage: (routeName, params) => void store.dispatch({ type: stackActions.push, routeName, params }),
      closePages() {
        // The first route stays as the bottom of the stack. With nothing above it there is nothing
        // to close, and no action is sent.
        const second = store.getState().routes.routes[1];
        if (second) store.dispatch({ type: stackActions.back, key: second.key });
      },
      takesBackStep,
    });
  }, [store]);

  // Toasts can show even while the store is still being prepared, as this view stands outside the
  // provider.
  if (!store) return <ToastView />;
  return (
    <GestureHandlerRootView style={styles.frame}>
      <Provider store={store as unknown as Store}>
        <KeyboardWatcher>
          <View style={styles.frame} {...taps.watchProps}>
            {isAndroid() && <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />}
            <CodePushPanel />
            <Pages />
            <LoadingView />
            <TapShield />
            <ToastView />
          </View>
        </KeyboardWatcher>
      </Provider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1, overflow: 'hidden' } });
