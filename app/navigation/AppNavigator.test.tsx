import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { useAppSelector } from '../store/hooks';
import { rootReducer } from '../store/slices';
import { createStoreWithDevTool } from '../store/store';
import { AppNavigator } from './AppNavigator';
import { routeRegistry } from './routes';

let mockPressBack = () => false;
jest.mock('../../native/backKey', () => ({ onBackKey: (handler: () => boolean) => void (mockPressBack = handler) }));

test('the back key closes the top page also before a sign-in, and leaves the app on the last', async () => {
  const entry = { desc: '', screen: () => null };
  routeRegistry.setRoutes({ LoginPage: entry, WebviewHelper: entry });
  const routes = ['LoginPage', 'WebviewHelper'].map(routeName => ({ key: routeName, routeName }));
  const store = createStoreWithDevTool(rootReducer, { routes: { index: 1, routes } });
  const Pages = () => <AppNavigator state={useAppSelector(state => state.routes)} />;
  render(
    <Provider store={store as unknown as Store}>
      <Pages />
    </Provider>,
  );
  await act(async () => expect(mockPressBack()).toBe(true));
  expect(store.getState().routes.routes).toEqual([routes[0]]);
  expect(mockPressBack()).toBe(false);
});
