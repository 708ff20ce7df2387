/*
 * Renders the bar over a real store with two routes, the page under test on top of the home page.
 * The tests then look at two effects: what is passed to the mocked `clickRecord`, and which routes
 * are left after a press on the back button.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { routeRegistry, type RouteParams } from '@/app/navigation/routes';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { clickRecord } from '@/app/voice/clickRecord';
import { NavBackButton, NavBar } from './NavBar';

// The mock stands in for the real recording and keeps its calls for the assertions.
jest.mock('@/app/voice/clickRecord', () => ({ clickRecord: jest.fn() }));
jest.useFakeTimers();

function openPage(routeName: string, params?: RouteParams, title?: string) {
  const routes = [
    { key: 'home', routeName: 'HomePage' },
    { key: 'top', routeName, params },
  ];
  const store = createStoreWithDevTool(rootReducer, { routes: { index: 1, routes } });
  const page = () => (
    <Provider store={store as unknown as Store}>
      <NavBar title={title} left={<NavBackButton />} />
    </Provider>
  );
  // The second render must not count the view again: the table below expects one call at most.
  const { rerender } = render(page());
  rerender(page());
  return store;
}

// The mock is shared by all tests, so its calls are cleared. Only `BatchInputGoodsPage` gets a
// description here; `HelpPage` has to fall back on the title.
beforeEach(() => {
  jest.mocked(clickRecord).mockClear();
  routeRegistry.setRoutes({ BatchInputGoodsPage: { desc: '批量入库', screen: () => null } });
});

test.each([
  [
    'its description',
    'BatchInputGoodsPage',
    { type: 'more' },
    '入库',
    { eventKey: 'BatchInputGoodsPage', eventName: '批量入库' },
  ],
  [
    'its own name for single inbound',
    'BatchInputGoodsPage',
    { type: 'one' },
    '入库',
    { eventKey: 'OneInputGoodsPage', eventName: '首页单次入库' },
  ],
  ['the title without a description', 'HelpPage', undefined, '帮助', { eventKey: 'HelpPage', eventName: '帮助' }],
  ['nothing without either', 'HelpPage', undefined, undefined, undefined],
])('a page view is counted once, under %s', (_, routeName, params, title, expected) => {
  openPage(routeName, params, title);
  expect(jest.mocked(clickRecord).mock.calls).toEqual(expected ? [[expected]] : []);
});

test('the back button leaves the page', async () => {
  const store = openPage('HelpPage', undefined, '帮助');
  fireEvent.press(screen.getByLabelText('返回'));
  // Going back is asynchronous, so due timers and pending promises have to run before the store is
  // read.
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(store.getState().routes.routes.map(({ routeName }) => routeName)).toEqual(['HomePage']);
});
