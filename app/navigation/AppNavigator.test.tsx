import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { useAppSelector } from '../store/hooks';
import { rootReducer } from '../store/slices';
import { createStoreWithDevTool } from '../store/store';
import { AppNavigator } from './AppNavigator';
import { createRoute } from './createRoute';
import type { RouteParams } from './routes';

let mockPressBack = () => false;
jest.mock('../../native/backKey', () => ({ onBackKey: (handler: () => boolean) => void (mockPressBack = handler) }));

test('the back key closes the top page also before a sign-in, and leaves the app on the last', async () => {
  const pages = createRoute({ LoginPage: () => null, WebviewHelper: () => null });
  const routes = ['LoginPage', 'WebviewHelper'].map(routeName => ({ key: routeName, routeName }));
  const store = createStoreWithDevTool(rootReducer, { routes: { index: 1, routes } });
  const Pages = () => <AppNavigator pages={pages} state={useAppSelector(state => state.routes)} />;
  render(
    <Provider store={store as unknown as Store}>
      <Pages />
    </Provider>,
  );
  await act(async () => expect(mockPressBack()).toBe(true));
  expect(store.getState().routes.routes).toEqual([routes[0]]);
  expect(mockPressBack()).toBe(false);
});

test('a page gets its params whole and each by itself, and never in place of what the navigator gives', () => {
  const Page = jest.fn((_props: object) => null);
  const Screen = createRoute({ Page })['Page']!.screen;
  const open = (params?: RouteParams) => {
    const navigation = { state: { key: '1', routeName: 'Page', params } };
    render(<Screen navigation={navigation} />);
    return [Page.mock.lastCall![0], navigation];
  };
  const params = { type: 'one', navigation: 'hidden' };
  const [props, navigation] = open(params);
  expect(props).toEqual({ navParams: params, type: 'one', navigation });
  expect(open()[0]).toMatchObject({ navParams: {} });
});
