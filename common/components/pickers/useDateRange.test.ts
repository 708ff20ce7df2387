/*
 * Runs `useDateRange` with the navigation mocked. `openCalendar` then only records what `pushTo`
 * was given, and the tests play the calendar themselves by calling the recorded
 * `callbackSelectPress`.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { DateRange } from './Days';
import { useDateRange } from './useDateRange';

const mockPushTo = jest.fn<void, [{ page: string; params: { callbackSelectPress: (range: DateRange) => void } }]>();
jest.mock('@/app/navigation/hooks', () => ({ useNavigation: () => ({ pushTo: mockPushTo }) }));

test('the calendar opens on the held range; an accepted choice reaches the page as it is by then, in its format', () => {
  const first = { startDate: '20260301', endDate: '20260305' };
  const heard: unknown[] = [];
  const { result, rerender } = renderHook(
    (company: string) =>
      useDateRange(() => first, {
        format: 'YYYYMMDD',
        acrossMonths: true,
        // Gets the days already in the page's format, where comparing texts follows the order of
        // time: 20251230 is refused and 20260130 passes.
        accept: ({ startDate }) => startDate >= '20260101',
        onChange: range => heard.push({ company, ...range }),
      }),
    { initialProps: 'old' },
  );
  result.current.openCalendar();
  const [opened] = mockPushTo.mock.lastCall!;
  expect(opened).toMatchObject({ page: 'SelectDatePage', params: { ...first, originPage: 'ParcelView' } });
  // The calendar already holds its callback from the render with "old". That "new" is heard below
  // shows that the callback reaches the latest render.
  rerender('new');

  act(() => opened.params.callbackSelectPress({ startDate: '2025-12-30', endDate: '2026-01-02' }));
  expect(result.current.range).toEqual(first);
  act(() => opened.params.callbackSelectPress({ startDate: '2026-01-30', endDate: '2026-02-02' }));
  expect(result.current.range).toEqual({ startDate: '20260130', endDate: '20260202' });
  expect(heard).toEqual([{ company: 'new', ...result.current.range }]);
});

test('days that nobody chose go on with the new day; chosen ones stay', () => {
  let today = '2026-03-31';
  const { result } = renderHook(() => useDateRange(() => ({ startDate: '2026-03-30', endDate: today })));
  today = '2026-04-01';
  // Gives the end day twice, as `current` answers it and as the hook's range holds it afterwards,
  // because asking must also bring the rendered range up to date.
  const asked = () => {
    let days: DateRange | undefined;
    act(() => void (days = result.current.current()));
    return [days?.endDate, result.current.range.endDate];
  };
  expect(asked()).toEqual(['2026-04-01', '2026-04-01']);
  result.current.openCalendar();
  act(() => mockPushTo.mock.lastCall![0].params.callbackSelectPress({ startDate: today, endDate: today }));
  today = '2026-04-02';
  expect(asked()).toEqual(['2026-04-01', '2026-04-01']);
});
