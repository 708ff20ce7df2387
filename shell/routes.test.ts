import { routes } from './routes';

test('the table holds every route, and five pages that a swipe does not close', () => {
  const entries = Object.entries(routes);
  expect(entries).toHaveLength(192);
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
