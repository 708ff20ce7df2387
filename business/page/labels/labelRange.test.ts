/*
 * Checks how a range turns into codes, which ranges are refused, where the next range starts and
 * how a run stops at a failed chunk. The clock is fixed because codes, first numbers and stored
 * records depend on the day.
 */
import { setSerializer } from '@/app/storage/storage';
import { codesOf, faultOf, printInChunks, rangeAfter, restoreRange, storeRange } from './labelRange';

const rangeOf = (startNumber: string, endNumber: string) => ({
  selectPickerValue: ['F防水袋', '3', '2'],
  startNumber,
  endNumber,
});

// The 7th gives the '07' in '079' and the first number 7001, from 7 * 1000 + 1. Time still
// advances, so that awaited work with timers can finish.
beforeEach(() => jest.useFakeTimers({ now: new Date('2026-12-07T10:00:00'), advanceTimers: true }));
afterEach(() => jest.useRealTimers());

test.each([
  ['1', false, 'F-9'],
  ['1', true, '9'],
  ['2', true, '3-2-9'],
  ['5', false, 'F3-2-079'],
  ['6', true, '079'],
  ['8', false, 'F3-2-9'],
])('encode type %s, letter hidden: %s', (parcelEncodeType, noShowCharacter, code) => {
  // From '009' to '9' is a single label, and its leading zeros are dropped.
  expect(codesOf(rangeOf('009', '9'), { parcelEncodeType, noShowCharacter })).toEqual([code]);
});

test.each([
  ['', '', '起始编号不能为空'],
  ['1', '', '结束编号不能为空'],
  ['-5', '3', '编号格式错误'],
  ['1', '1.5', '编号格式错误'],
  ['20', '3', '结束编号必须大于起始编号'],
  ['3', '20', undefined],
])('from "%s" to "%s": %s', (start, end, fault) => expect(faultOf(rangeOf(start, end))).toBe(fault));

test('a range goes on within its day and encode type', async () => {
  await storeRange(7, '2', rangeAfter(rangeOf('1', '120')));
  // Yesterday's record must be ignored, so type 1 starts anew at 7001.
  await setSerializer({
    userId: 7,
    key: 'lastPrintCode1',
    value: JSON.stringify({ lastTime: '2026-12-06', startNumber: '5' }),
  });
  expect(await restoreRange(7, '2')).toEqual(rangeOf('121', '122'));
  expect(await restoreRange(7, '1')).toEqual({ selectPickerValue: ['A'], startNumber: '7001', endNumber: '7002' });
  expect(await restoreRange(7, '5')).toMatchObject({ startNumber: '1', endNumber: '2' });
});

test.each([
  [0, [50, 50, 20], { sent: 120, printed: 120 }],
  [1, [50], { sent: 50, printed: 0 }],
  [2, [50, 50], { sent: 100, printed: 50 }],
])('of 120 labels, chunk %s fails', async (failing, sizes, progress) => {
  // push returns the new length, so each job is its chunk's turn, counted from 1. Failing chunk 0
  // therefore means that none fails.
  const asked: number[] = [];
  const printer = {
    onChunk: async () => {},
    getCommands: async (codes: string[]) => asked.push(codes.length),
    print: async (turn: number) => turn !== failing,
  };
  const run = { say() {}, left: new AbortController().signal };
  const outcome = await printInChunks(codesOf(rangeOf('1', '120'), { parcelEncodeType: '2' }), printer, run);
  expect([asked, outcome]).toEqual([sizes, progress]);
});
