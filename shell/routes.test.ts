/*
 * Pins the exact pages that switch the swipe off, in table order, so gaining, losing or moving one
 * fails the test.
 */
import { routes } from './routes';

test('five pages are not closed by a swipe', () => {
  const entries = Object.entries(routes);
  expect(
    entries.flatMap(([name, route]) =>
      'navigationOptions' in route && route.navigationOptions?.gesturesEnabled === false ? name : [],
    ),
  ).toEqual([
    'ArriveStationPage',
    'HoldupGoodsPage',
    'PhotographOutGoodsSettingPage',
    'CooperateExpressBrandPage',
    'OrderPrintPreviewPage',
  ]);
});
