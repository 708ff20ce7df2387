// Stands in for the native shell and for the libraries that have a native part. Loaded before the app.
import { Component, createElement } from 'react';
import { AppState, Linking, NativeModules, Platform, UIManager } from 'react-native';
import type { NativeModuleName } from '@/native/moduleTypes';
import { nativeModules } from './nativeModules';

/** What reached the shell, newest last: "Module.operation", or "View command 3". */
export const shellCalls: string[] = [];

const platform = Platform.OS as 'android' | 'ios';
/**
 * Either part may be undefined, which Object.assign skips. Where both have an operation, the
 * platform's own wins.
 */
const partsOf = (name: NativeModuleName) => [nativeModules.both[name], nativeModules[platform][name]];

/** The app catches most failures of the shell, so asking for what is absent is reported here. */
function bindModule(name: NativeModuleName) {
  return new Proxy<Record<string, (...args: unknown[]) => unknown>>(Object.assign({}, ...partsOf(name)), {
    get(module, key) {
      // Symbols and keys such as "$$typeof" are looked up by tools that examine an object, not by
      // the app, and get no report.
      if (typeof key !== 'string' || !/^[A-Z]?[a-z]/.test(key)) return undefined;
      const operation = module[key];
      // The console's error becomes a complaint once collectErrorsAndWarnings has run. The caller
      // gets undefined, so calling it throws as well.
      if (!operation) return void console.error(`${platform} has no ${name}.${key} (phones/nativeModules.ts)`);
      return (...args: unknown[]) => {
        // Noted before the operation runs, so a call counts even if its answer never comes.
        shellCalls.push(`${name}.${key}`);
        return operation(...args);
      };
    },
  });
}
// Unlike jest.mock, doMock isn't hoisted, so its factory may use bindModule. It reaches only
// modules that are required later.
jest.doMock('@/native/binding', () => ({
  bindModule,
  // A module in neither part is simply absent and causes no complaint.
  bindOptionalModule: (name: NativeModuleName) => (partsOf(name).some(Boolean) ? bindModule(name) : undefined),
}));
NativeModules.SplashScreen = { hide: jest.fn() };
NativeModules.ActionSheetManager = { showActionSheetWithOptions: jest.fn() };
jest.mocked(Linking.openURL).mockResolvedValue(true);
AppState.currentState = 'active';

const mountedViews = new Map<number | null, string>();
let lastTag = 1000;
jest.doMock('react-native/Libraries/ReactNative/requireNativeComponent', () => ({
  __esModule: true,
  default: (name: string) =>
    class extends Component {
      /**
       * The tag ties a command to its view. Counting starts at 1000, so the first view gets 1002
       * and the next 1004.
       */
      _nativeTag = (lastTag += 2);
      override componentDidMount = () => void mountedViews.set(this._nativeTag, name);
      override componentWillUnmount = () => void mountedViews.delete(this._nativeTag);
      override render = () => createElement(name, this.props);
    },
}));
// A phone silently drops a command for a view that has left the tree.
UIManager.dispatchViewManagerCommand = (tag, command) => {
  // With ScanView mounted under tag 1002, command 3 is noted as "ScanView command 3". On iOS any
  // such command is an error.
  if (platform === 'android' && mountedViews.has(tag)) shellCalls.push(`${mountedViews.get(tag)} command ${command}`);
  else console.error(`View command ${command} is lost`);
};

jest.doMock('react-native-keychain', () => {
  type Options = { service: string };
  const kept = new Map<string, object>();
  return {
    // The library answers false, not null, when a service has nothing stored.
    getGenericPassword: async ({ service }: Options) => kept.get(service) ?? false,
    setGenericPassword: async (username: string, password: string, { service }: Options) =>
      kept.set(service, { username, password }),
    resetGenericPassword: async ({ service }: Options) => kept.delete(service),
  };
});
jest.doMock('@dr.pogodin/react-native-fs', () => ({
  DocumentDirectoryPath: '/documents',
  ExternalDirectoryPath: '/external',
  exists: async () => false,
  mkdir: async () => {},
  unlink: async () => {},
  // The promise is a field of the result, not the result itself.
  downloadFile: () => ({ promise: Promise.resolve({ statusCode: 200 }) }),
}));
jest.doMock('@react-native-camera-roll/camera-roll', () => ({ CameraRoll: { saveAsset: async () => ({}) } }));
jest.doMock('react-native-image-picker', () => ({
  // An answer without assets: no picture comes back.
  launchCamera: async () => ({}),
  launchImageLibrary: async () => ({}),
}));
jest.doMock('react-native-view-shot', () => ({ captureRef: async () => '/documents/capture.jpg' }));
// A plain string serves as a component: React renders an element of that type, with the props it
// was given.
jest.doMock('react-native-webview', () => ({ WebView: 'WebView' }));
