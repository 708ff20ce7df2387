/*
 * Checks which page an entry opens and what the store goes through until it is open. The table
 * calls the resolver directly, without a store. The other tests dispatch the whole action to a
 * real store and wait with `settled`; one of them holds the server's reply back to look at the
 * state in between.
 */
import { apiDeps } from '@/app/request/apiDeps';
import type { Dispatchable } from '@/app/store/middleware';
import { settled } from '@/app/store/hooks';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { openFunction, resolveInboundPage } from './openFunction';

// Mode 2 with "more" on an H40: the mode is common, the type is not "one", so the scanner check
// picks BatchBarGunInputGoodsPage. The last row keeps its page although mode 3 would change
// BatchInputGoodsPage.
test.each([
  // page, single or batch, inbound mode, device: page that opens
  ['BatchInputGoodsPage', 'one', '1', 'Phone', 'BatchInputGoodsPage'],
  ['BatchInputGoodsPage', 'one', '2', 'Phone', 'SimpleInputGoodsPage'],
  ['BatchInputGoodsPage', 'more', '2', 'Phone', 'BatchInputGoodsPage'],
  ['BatchInputGoodsPage', 'one', '2', 'H40', 'SimpleInputGoodsPage'],
  ['BatchInputGoodsPage', 'more', '2', 'H40', 'BatchBarGunInputGoodsPage'],
  ['BatchInputGoodsPage', 'more', '3', 'H40', 'BatchInputGoodsHHPage'],
  ['BatchInputGoodsPage', 'more', undefined, 'H40', 'BatchInputGoodsPage'],
  ['PhotographOutGoodsPage', '', '1', 'H40', 'BarGunPhotographOutGoodsPage'],
  ['PhotographOutGoodsPage', '', '1', 'DT50', 'PhotographOutGoodsPage'],
  ['PrivacyInputGoodsPage', 'one', '3', 'H40', 'PrivacyInputGoodsPage'],
])('%s (%s) in mode %s on %s', (page, type, way, deviceName, expected) => {
  Object.assign(apiDeps, { deviceName });
  expect(resolveInboundPage({ page, params: { type } }, way)).toBe(expected);
});

test('the overlay shows until inbound opens, so that a second press opens no second page', async () => {
  let answer = (_: Response) => {};
  jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(resolve => (answer = resolve)));
  const store = createStoreWithDevTool(rootReducer);
  const opened = settled(store.dispatch(openFunction({ page: 'BatchInputGoodsPage' }) as Dispatchable));
  // Lets the steps before the request run. Awaiting `opened` here would hang, since fetch has no
  // reply yet.
  await new Promise(setImmediate);
  expect(store.getState().loading.loadingQueue).toBe(1);
  answer(Response.json({ e: '200' }));
  await opened;
  expect(store.getState().loading.loadingQueue).toBe(0);
});

test('a link to the home screen returns to it', async () => {
  const routes = ['HomePage', 'WebviewHelper'].map(routeName => ({ key: routeName, routeName }));
  const store = createStoreWithDevTool(rootReducer, { routes: { index: 1, routes } });
  await settled(store.dispatch(openFunction({ page: 'HomePage' }) as Dispatchable));
  // `toMatchObject` also compares the length of arrays, so a WebviewHelper left on top or a second
  // HomePage fails here.
  expect(store.getState().routes.routes).toMatchObject([{ key: 'HomePage' }]);
});
