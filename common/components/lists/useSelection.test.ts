import { act, renderHook } from '@testing-library/react-native';
import { useSelection } from './useSelection';

const ids = (rows: { id: number }[]) => rows.map(({ id }) => id);
const rowsOf = (...given: number[]) => given.map(id => ({ id }));
const mount = (clearsWhen?: 'any' | 'all') =>
  renderHook((rows: { id: number }[]) => useSelection(rows, ({ id }) => id, { clearsWhen }), {
    initialProps: rowsOf(1, 2, 3),
  });

test.each([
  ['any', [], [1, 2, 3]],
  ['any', [2], []],
  ['all', [2], [1, 2, 3]],
  ['all', [1, 2, 3], []],
] as const)('select-all that clears when %s are ticked turns %j into %j', (clearsWhen, ticked, expected) => {
  const { result } = mount(clearsWhen);
  act(() => ticked.forEach(id => result.current.toggle({ id })));
  act(() => result.current.toggleAll());
  expect(ids(result.current.selected)).toEqual(expected);
});

test('ticks stay on reloaded rows, go with rows that leave, and do not spread to a new page', () => {
  const { result, rerender } = mount();
  act(() => result.current.toggleAll());
  rerender(rowsOf(3, 1, 4));
  expect([ids(result.current.selected), result.current.allSelected]).toEqual([[3, 1], false]);
  rerender([]);
  expect(result.current.barProps).toMatchObject({ selectedList: [], allSelected: false, listCount: 0 });
});
