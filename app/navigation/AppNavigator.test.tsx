import { act, render } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { useAppSelector } from '../store/hooks';
import { rootReducer } from '../store/slices';
import { createStoreWithDevTool } from '../store/store';
import { pushRoute } from './actions';
import { AppNavigator } from './AppNavigator';
import { createRoute } from './createRoute';
import { usePageFocus } from './hooks';
import type { RouteParams, RouteTable } from './routes';
import { serverTarget } from './targets';

/**
 * Jest lifts the mock above the imports, and its factory may use an outer variable only if the
 * name begins with "mock".
 */
let mockPressBack = () => false;
jest.mock('@/native/backKey', () => ({ onBackKey: (handler: () => boolean) => void (mockPressBack = handler) }));

function showStack(table: RouteTable, ...names: string[]) {
  const pages = createRoute(table);
  const routes = names.map(routeName => ({ key: routeName, routeName }));
  const store = createStoreWithDevTool(rootReducer, { routes: { index: routes.length - 1, routes } });
  const Pages = () => <AppNavigator pages={pages} state={useAppSelector(state => state.routes)} />;
  render(
    <Provider store={store as unknown as Store}>
      <Pages />
    </Provider>,
  );
  return store;
}

test('the back key closes the top page also before a sign-in, and leaves the app on the last', async () => {
  const store = showStack({ LoginPage: () => null, WebviewHelper: () => null }, 'LoginPage', 'WebviewHelper');
  // The handler must answer true at once; the async act then lets the step back finish before the
  // stack is read.
  await act(async () => expect(mockPressBack()).toBe(true));
  expect(store.getState().routes.routes).toMatchObject([{ routeName: 'LoginPage' }]);
  // With one page left the handler returns false, which leaves the key to the system.
  expect(mockPressBack()).toBe(false);
});

test('a covered page stays mounted, gives up the keyboard and hears when it is on top again', () => {
  const heard: string[] = [];
  // Replaced for one call only: closing B dismisses the keyboard again, and that call isn't
  // recorded.
  jest.spyOn(Keyboard, 'dismiss').mockImplementationOnce(() => void heard.push('keyboard closed'));
  const pageNamed = (name: string) =>
    function Page() {
      useEffect(() => void heard.push(`${name} mounted`), []);
      usePageFocus({
        componentWillAppear: () => heard.push(`${name} shown`),
        componentWillDisappear: () => heard.push(`${name} hidden`),
      });
      return null;
    };
  const store = showStack({ A: pageNamed('A'), B: pageNamed('B') }, 'A');
  // splice(0) also empties the list, so the next check sees only what came after.
  expect(heard.splice(0)).toEqual(['A mounted', 'A shown']);
  act(() => void store.dispatch(pushRoute(serverTarget('B'))));
  expect(heard.splice(0)).toEqual(['keyboard closed', 'A hidden', 'B mounted', 'B shown']);
  // A plain action doesn't pass through originPop, whose 700 ms guard is module state shared by
  // these tests.
  act(() => void store.dispatch({ type: 'Navigation/BACK' }));
  expect(heard).toEqual(['B hidden', 'A shown']);
});

test('a page gets its params whole and each by itself, and never in place of what the navigator gives', () => {
  const Page = jest.fn((_props: object) => null);
  const Screen = createRoute({ Page })['Page']!.screen;
  const open = (params?: RouteParams) => {
    const navigation = { state: { key: '1', routeName: 'Page', params } };
    render(<Screen navigation={navigation} />);
    return [Page.mock.lastCall![0], navigation];
  };
  // The param called "navigation" collides with the navigator's own prop, which must win;
  // navParams still holds it.
  const params = { type: 'one', navigation: 'hidden' };
  const [props, navigation] = open(params);
  expect(props).toEqual({ navParams: params, type: 'one', navigation });
  expect(open()[0]).toMatchObject({ navParams: {} });
});
