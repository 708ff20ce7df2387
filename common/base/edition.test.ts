/*
 * Checks what the edition and the phone decide while modules load: accent colour and display name,
 * insets, and styles resolved for a platform. Each case describes its phone to `load`, which puts
 * mocks and build settings in place, then requires `theme` and `screen` afresh and hands both
 * back. The order matters because `screen` computes its insets once, at import, so a mock set
 * later would change nothing.
 */
import type { AppType } from '@/settings';

/** Loads the modules as a build of that edition on that phone would. */
function load({
  appType = 'tvkf' as AppType,
  os = 'android',
  height = 800,
  isPad = false,
  statusBar = 24,
  top = 0,
  bottom = 0,
}) {
  // The `!` is sound because `isolateModules` runs its callback at once, so this is assigned
  // before the return.
  let loaded!: { theme: typeof import('./theme'); screen: typeof import('./screen') };
  // Gives the callback its own module registry. With the shared one, the second case would get the
  // `iosTop` that was computed for the first.
  jest.isolateModules(() => {
    jest.doMock('react-native', () => ({
      Dimensions: { get: () => ({ width: 390, height }) },
      Platform: { OS: os, isPad },
      StatusBar: { currentHeight: os === 'ios' ? undefined : statusBar },
      StyleSheet: { create: (styles: object) => styles, hairlineWidth: 0.5 },
    }));
    jest.doMock('@/native/systemInsets', () => ({ systemInsets: { top, bottom } }));
    globalThis.buildSettings = { appType };
    // eslint-disable-next-line @typescript-eslint/no-require-imports
    loaded = { theme: require('./theme'), screen: require('./screen') };
  });
  return loaded;
}

afterAll(() => {
  globalThis.buildSettings = undefined;
});

test.each<[AppType, string, string]>([
  ['tvkf', '#FF5E24', 'Tovik快收'],
  ['mrvs', '#FF5E24', 'Morva驿站'],
  ['sendQuorvel', '#3093F3', 'Morva驿站'],
])('%s has its colour and name', (appType, color, name) => {
  const { theme } = load({ appType });
  expect([theme.ThemeColors.getThemeColor(), theme.appNameTitle()]).toEqual([color, name]);
});

// Expected are `iosTop`, `iosBottom` and Android's status bar height. 844 is a listed height, so
// that iPhone gets 50 and 34; 874 isn't, so the larger of 20 and its inset 62 counts. The iPad and
// the Android phone show that height alone isn't enough.
test.each([
  ['a notched iPhone', { os: 'ios', height: 844 }, [50, 34, 0]],
  ['a newer iPhone', { os: 'ios', height: 874, top: 62, bottom: 34 }, [62, 34, 0]],
  ['an Android phone that draws under its system bar', { bottom: 48 }, [20, 48, 24]],
  ['an older iPhone', { os: 'ios', height: 667 }, [20, 0, 0]],
  ['an iPad of the same height', { os: 'ios', height: 844, isPad: true }, [20, 0, 0]],
  ['an Android phone of the same height', { height: 844 }, [20, 0, 24]],
])('%s keeps its insets', (_, phone, insets) => {
  const { screen } = load(phone);
  expect([screen.iosTop, screen.iosBottom, screen.getStatusBarHeightAndroid()]).toEqual(insets);
});

// Android's own 50 replaces the shared 40 and its margin is added. On iOS there is nothing to
// merge, but the `android` key must still be gone.
test.each([
  ['android', { flex: 1, height: 50, margin: 4 }],
  ['ios', { flex: 1, height: 40 }],
])('styles resolve for %s', (os, expected) => {
  const { PlatformStyleSheet } = load({ os }).theme;
  const { bar, plain } = PlatformStyleSheet.create({
    bar: { flex: 1, height: 40, android: { height: 50, margin: 4 } },
    plain: { flex: 2 },
  });
  expect([bar, plain]).toEqual([expected, { flex: 2 }]);
  expect(PlatformStyleSheet.hairlineWidth).toBe(0.5);
});
