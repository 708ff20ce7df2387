import { act, renderHook } from '@testing-library/react-native';
import { usePaging, type PagingProps } from './usePaging';

type Event = 'end' | 'pull' | PagingProps;

/** What a list asks for while its owner's values change; the owner's loader returns undefined. */
function askedFor(events: Event[], rules: Partial<Parameters<typeof usePaging>[0]> = {}) {
  const fetchPage = jest.fn();
  let owner: PagingProps = {};
  const { result, rerender } = renderHook(() => usePaging({ fetchPage, ...owner, ...rules }));
  for (const event of events) {
    if (event === 'end') act(() => result.current.nearEnd.onEndReached());
    else if (event === 'pull') act(() => result.current.refresh());
    else {
      owner = event;
      rerender({});
    }
  }
  return { pages: fetchPage.mock.calls.flat(), ...result.current };
}

test.each<[string, Event[], string[]]>([
  ['the second page can be asked for again', [{ page: '1' }, 'end', 'end', { page: 1 }, 'end'], ['2', '2', '2']],
  ['a later page is asked for once', [{ page: '3' }, 'end', 'end', { page: '4' }, 'end', 'end'], ['4', '5']],
  ['a resolved list asks only when pulled', [{ page: '2', resolve: true }, 'end', 'pull'], ['1']],
  [
    'after a refresh it goes on from the second page',
    [{ page: '3' }, 'end', 'pull', { page: '1' }, 'end'],
    ['4', '1', '2'],
  ],
])('%s', (_, events, pages) => expect(askedFor(events)).toMatchObject({ pages, isRefreshing: false }));

test('nothing is asked for while the list may not ask', () => {
  expect(askedFor([{ page: '1' }, 'end', 'pull'], { mayLoadMore: () => false, mayRefresh: () => false }).pages).toEqual(
    [],
  );
});

test.each(['1', '3'])('a lost reply after page %s ends the loading state, and the next end asks again', async page => {
  let fail = (_: Error) => {};
  const fetchPage = jest.fn(() => new Promise<void>((_, reject) => (fail = reject)));
  const { result } = renderHook(() => usePaging({ page, fetchPage }));
  act(() => result.current.nearEnd.onEndReached());
  act(() => result.current.nearEnd.onEndReached());
  expect(fetchPage).toHaveBeenCalledTimes(1);
  expect(result.current.loadStatus).toBe('loading');
  await act(async () => fail(new Error('offline')));
  expect(result.current.loadStatus).toBe('normal');
  act(() => result.current.nearEnd.onEndReached());
  expect(fetchPage).toHaveBeenCalledTimes(2);
});
