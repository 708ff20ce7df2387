/*
 * Drives the paged list hook and its tick selection together, with requests that the test settles
 * by hand. `openList` queues them and `answer` settles the oldest, so replies can come late or not
 * at all. The cases follow which ticks and rows survive a further page, a reload, a changed query
 * or a new day.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import type { ParcelListQuery, StationParcelList } from '@/business/domain/types/parcelData';
import { asSent, recentDays } from './dayRanges';
import { useParcelRecords, useParcelSelection } from './useParcelRecords';

jest.mock('@/app/navigation/hooks', () => ({ useNavigation: () => ({}) }));

type Query = Partial<ParcelListQuery>;

/** A list of two rows a page, whose requests wait until the test answers them, the oldest first. */
function openList(rules?: Parameters<typeof useParcelSelection>[1]) {
  // Requests stay here until answered; `answer` fails if none is waiting, so calling it also
  // proves that a request was made.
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

// First column is the rule, second the ids still ticked after a further page.
test.each([
  [false, [1]],
  [true, []],
])(
  'with clearsWithEachPage %s a further page leaves the ticks %j; a first page leaves none, a reload all',
  async (each, left) => {
    const { result, answer } = openList({ clearsWithEachPage: each });
    await answer(1, 2);
    act(() => result.current.selection.toggle({ parcelId: 1 }));
    act(() => void result.current.records.listProps.fetchNextData('2'));
    // This page repeats rows 1 and 2. The next answer needs another request although the test asks
    // for none, so a page without new rows makes the list go on by itself.
    await answer(1, 2);
    await answer(3);
    expect(result.current.selection.parcelIds).toEqual(left);
    act(() => result.current.selection.toggle({ parcelId: 2 }));
    act(() => result.current.records.load());
    // Parcel 2 was ticked and comes back, yet a plain load leaves it unticked.
    await answer(1, 2);
    expect(result.current.selection.parcelIds).toEqual([]);
    act(() => result.current.selection.toggleAll());
    act(() => result.current.selection.reload());
    await answer(2, 3);
    // Rows 1 and 2 were ticked before the reload. Parcel 1 is gone and 3 is new, which leaves 2.
    expect(result.current.selection.parcelIds).toEqual([2]);
  },
);

test('after a reload that never came another query begins without ticks', async () => {
  const { result, rerender, waiting, answer } = openList();
  await answer(1, 2);
  act(() => result.current.selection.toggle({ parcelId: 1 }));
  act(() => result.current.selection.reload());
  // Takes the reload's request out of the queue, so the next answer goes to the new query. Parcel
  // 1 is in that reply too and must not regain its tick.
  waiting.pop();
  rerender({ parcelStatus: '3,4' });
  await answer(1, 3);
  expect(result.current.selection.parcelIds).toEqual([]);
});

test('a page left open overnight asks once for the new days when it is pulled down', async () => {
  // The clock starts at 23:00 on 31 March. The two functions stay real so that awaited work can
  // finish while time stands still.
  jest.useFakeTimers({ now: new Date(2026, 2, 31, 23), doNotFake: ['setImmediate', 'queueMicrotask'] });
  const asked: unknown[] = [];
  const fetchParcels = async ({ startDate, endDate }: Query) => {
    asked.push([startDate, endDate]);
    return {};
  };
  const { result } = renderHook(() => {
    const days = useDateRange(() => recentDays(2), asSent);
    return { days, records: useParcelRecords({ fetchParcels, pageSize: 2, days, query: { parcelStatus: '3' } }) };
  });
  await act(async () => {});
  const { queryKey } = result.current.records;
  jest.setSystemTime(new Date(2026, 3, 1, 8));
  await act(() => result.current.records.source.fetchNextData('1'));
  // Exactly two requests: the pull asks for the new days straight away, and the range that changes
  // with it doesn't load again.
  expect(asked).toEqual([
    ['20260330', '20260331'],
    ['20260331', '20260401'],
  ]);
  expect(result.current.days.range.endDate).toBe('20260401');
  expect(result.current.records.queryKey).not.toBe(queryKey); // other rows begin at the first one
  jest.useRealTimers();
});

test('typing loads nothing, a pulled list takes the text as it stands, and another tab shows no row of the last, even of a late reply', async () => {
  const { result, rerender, waiting, answer } = openList();
  await answer(1, 2);
  rerender({ parcelStatus: '3', combinedNo: '8642' });
  expect(waiting).toEqual([]);
  act(() => void result.current.records.source.fetchNextData('1'));
  // Both happen in one act, so the old tab gets no request of its own from `loadAnew`; just the
  // pulled one and the new tab's are waiting.
  act(() => {
    result.current.records.loadAnew();
    rerender({ parcelStatus: '4' });
  });
  expect(waiting.map(({ query }) => query.combinedNo ?? query.parcelStatus)).toEqual(['8642', '4']);
  // Settles the pulled request of the tab already left; its row must not show up.
  await answer(1);
  expect(result.current.records.data).toEqual([]);
  await answer(9);
  expect(result.current.records.data).toEqual([{ parcelId: 9 }]);
});
