import { act, renderHook } from '@testing-library/react-native';
import type { ParcelListQuery, StationParcelList } from '@/business/domain/types/parcelData';
import { useParcelRecords, useParcelSelection } from './useParcelRecords';

type Query = Partial<ParcelListQuery>;

/** A list of two rows a page, whose requests wait until the test answers them, the oldest first. */
function openList(rules?: Parameters<typeof useParcelSelection>[1]) {
  const waiting: { query: Query; settle: (reply: StationParcelList) => void }[] = [];
  const fetchParcels = (query: Query) => new Promise<StationParcelList>(settle => waiting.push({ query, settle }));
  const list = renderHook(
    (query: Query) => {
      const records = useParcelRecords({ fetchParcels, pageSize: 2, query });
      return { records, selection: useParcelSelection(records, rules) };
    },
    { initialProps: { parcelStatus: '3' } },
  );
  const answer = (...ids: number[]) =>
    act(async () => waiting.shift()!.settle({ resultList: ids.map(parcelId => ({ parcelId })) }));
  return { ...list, waiting, answer };
}

test.each([
  [false, [1]],
  [true, []],
])('with clearsWithEachPage %s a further page leaves the ticks %j; a first page leaves none', async (each, left) => {
  const { result, answer } = openList({ clearsWithEachPage: each });
  await answer(1, 2);
  act(() => result.current.selection.toggle({ parcelId: 1 }));
  act(() => void result.current.records.listProps.fetchNextData('2'));
  await answer(3);
  expect(result.current.selection.parcelIds).toEqual(left);
  act(() => result.current.selection.toggle({ parcelId: 2 }));
  act(() => result.current.records.load());
  await answer(1, 2);
  expect(result.current.selection.parcelIds).toEqual([]);
});

test('typing loads nothing, and another tab shows no row of the last, even of a late reply', async () => {
  const { result, rerender, waiting, answer } = openList();
  await answer(1, 2);
  rerender({ parcelStatus: '3', combinedNo: '8642' });
  expect(waiting).toEqual([]);
  act(() => result.current.records.load());
  act(() => {
    result.current.records.loadAnew();
    rerender({ parcelStatus: '4' });
  });
  expect(waiting.map(({ query }) => query.combinedNo ?? query.parcelStatus)).toEqual(['8642', '4']);
  await answer(1);
  expect(result.current.records.data).toEqual([]);
  await answer(9);
  expect(result.current.records.data).toEqual([{ parcelId: 9 }]);
});
