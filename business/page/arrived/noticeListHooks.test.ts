/*
 * Checks which parcels `useResendPress` still sends after the station has told their present
 * state. `press` runs the hook on a real selection with two ticked rows and hands back a function
 * that gives the station's answer when the test wants it. What happens then is logged in `sent`:
 * the ids for a resend, or a text for a reload.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ParcelSelection } from '@/business/components/parcel/useParcelRecords';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { useSelection } from '@/common/components/lists/useSelection';
import { useResendPress } from './noticeListHooks';

/**
 * The name must begin with "mock": Jest lifts `jest.mock` calls above the other code and lets
 * their factories use outer variables with that prefix.
 */
const mockAsk = jest.fn();
jest.mock('@/app/hooks/useAsk', () => ({ useAsk: () => mockAsk }));
jest.mock('@/app/store/hooks', () => ({ useStationId: () => 1001 }));
jest.mock('@/business/components/parcel/useParcelRecords', () => ({}));

beforeEach(() => void jest.useFakeTimers());

/**
 * A string, while the answers below carry numbers, so the tests also cover the comparison across
 * the two types.
 */
const failed = '5';
const rows = [1, 2].map(parcelId => ({ parcelId }) as ParcelRecord);

/** Both rows ticked and "重发通知" pressed; the station's answer waits for the test. */
async function press() {
  const sent: unknown[] = [];
  let answer = (_found: Partial<ParcelRecord>[]) => {};
  mockAsk.mockImplementation(() => new Promise(resolve => (answer = resolve)));
  const { result } = renderHook(() => {
    const selection = useSelection(rows, ({ parcelId }) => parcelId);
    // Worked out in each render, so the ids logged show which ticks the resend saw.
    const parcelIds = selection.selected.map(({ parcelId }) => parcelId);
    const loadUnticked = () => {
      selection.clear();
      sent.push('loaded anew');
    };
    const shown = { ...selection, parcelIds, loadUnticked } as unknown as ParcelSelection;
    return { selection, pressResend: useResendPress(shown, failed, () => sent.push(parcelIds)) };
  });
  // Ticking and pressing need an `act` of their own, because the press must use the callback
  // rendered after the ticks.
  act(() => result.current.selection.toggleAll());
  act(() => result.current.pressResend());
  return { sent, result, answer: (...found: Partial<ParcelRecord>[]) => act(async () => answer(found)) };
}

// With states 0 and 5, parcel 1 no longer matches "5" and loses its tick, so [2] is sent. With 0
// and 2 no tick is left and the list loads instead.
test.each([
  ['no other phone was faster', [5, 5], [1, 2]],
  ['another phone has sent one', [0, 5], [2]],
  ['another phone has sent both', [0, 2], 'loaded anew'],
  ['the answer leaves out the states', [undefined, undefined], [1, 2]],
])('where %s (%j), "重发通知" goes on with %j', async (_, states, expected) => {
  const { sent, answer } = await press();
  await answer(...states.map((noticeStatus, index) => ({ parcelId: index + 1, noticeStatus })));
  expect(sent).toEqual([expected]);
});

test('notices that an earlier press has sent while the station was asked are not sent again', async () => {
  const { sent, result, answer } = await press();
  // The answer still calls both parcels failed, so it takes no tick away; the empty selection
  // alone must stop the resend.
  act(() => result.current.selection.clear());
  await answer(...rows.map(row => ({ ...row, noticeStatus: 5 })));
  expect(sent).toEqual(['loaded anew']);
});
