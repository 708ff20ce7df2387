/*
 * Tests the rules of a running check without a screen or a server: what is looked up, what is
 * told, and when a save may go out. All effects are handed to `StockScan` as functions, so the
 * tests replace them and write down what they hear. Look-ups stay open until a test answers them,
 * which lets it choose the order of the answers and act in between.
 */
import type { ApiEnvelope } from '@/app/request/types';
import type { CheckParcel } from '@/business/domain/types/stockCheck';
import { StockScan } from './StockScan';

/**
 * Number and id belong together: `parcel(2)` has the waybill 78000002, the code that `scan(2)`
 * reads.
 */
const parcel = (id: number): CheckParcel => ({ f_parcel_id: id, f_mail_no: `7800000${id}` });
const found = (id: number) => ({ e: '200', data: parcel(id) });

/** A check whose look-ups wait until the test answers them, the oldest first unless told otherwise. */
function openCheck(earlier: CheckParcel[] = []) {
  // One log for every effect, in order. Spoken phrases and beeps are plain strings, toasts are
  // arrays of one text, so the same wording can be told apart by how it was given.
  const heard: unknown[] = [];
  // Each entry settles one look-up. Called with a reply it resolves; called with nothing it
  // rejects, which stands for no answer from the server.
  const waiting: ((reply?: ApiEnvelope<Partial<CheckParcel>>) => void)[] = [];
  // The 7 is the id of the saved check and comes back as the argument of `onSaved`.
  const save = jest.fn(async (_list: readonly CheckParcel[]) => 7);
  const check = new StockScan(earlier, {
    lookUp: () =>
      new Promise((resolve, reject) => waiting.push(reply => (reply ? resolve(reply) : reject(new Error())))),
    save,
    cancel: async () => heard.push('cancelled'),
    beep: () => heard.push('beep'),
    speak: phrase => heard.push(phrase),
    toast: text => heard.push([text]),
  });
  return {
    check,
    heard,
    waiting,
    save,
    scan: (id: number) => check.scan(`7800000${id}`, { beeps: false }),
    listed: () => check.state.parcelList.map(({ f_parcel_id }) => f_parcel_id),
    // Takes the look-up out of `waiting`, so an empty list there means that none is open. The zero
    // timeout lets the promise steps behind the answer run before the test goes on.
    async answer(reply?: ApiEnvelope<Partial<CheckParcel>>, place = 0) {
      waiting.splice(place, 1)[0]!(reply);
      await new Promise(resolve => setTimeout(resolve));
    },
  };
}

test('only a new waybill is looked up, and overlapping answers lose and double nothing', async () => {
  const { check, scan, answer, listed, heard, waiting } = openCheck([parcel(1)]);
  for (const code of ['7800002', '7800 0002', '78000002', '78000002']) check.scan(code, { beeps: true });
  [3, 2, 1].forEach(scan);
  expect(waiting).toHaveLength(3);
  // The second look-up is answered first, with parcel 3; the two others then both bring parcel 2.
  // The list ends as 2, 3, 1: one row for parcel 2, and each new row above the older ones.
  await answer(found(3), 1);
  await answer(found(2));
  await answer(found(2));
  expect(listed()).toEqual([2, 3, 1]);
  expect(heard).toEqual(['beep', '运单号重复', ['运单号重复'], '运单号重复', ['运单号重复']]);
});

test('two labels side by side before a camera are each told once', async () => {
  const { check, answer, heard, waiting } = openCheck();
  // The labels alternate, so it isn't enough for the check to remember only the last code. Both
  // are shown four times in all, and each gives one beep; neither the found label nor the refused
  // one is told or looked up again.
  const showBoth = () => [1, 2, 1, 2].forEach(id => check.scan(`7800000${id}`, { beeps: true }));
  showBoth();
  await answer(found(1));
  await answer({ e: '500', m: '该包裹已出库' });
  showBoth();
  expect([heard, waiting]).toEqual([['beep', 'beep', '未查询到包裹', ['该包裹已出库']], []]);
});

// The columns are the reply, what is heard of it, and how many look-ups a second read starts. A
// refusal or an empty success is remembered, so the second read repeats the message and asks
// nothing. After a busy station or no reply nothing is known about the parcel, so it is looked up
// again.
test.each([
  ['a refusal', { e: '500', m: '该包裹已出库' }, ['未查询到包裹', ['该包裹已出库']], 0],
  ['a success without a parcel', { e: '200' }, ['未查询到包裹', ['未查询到包裹']], 0],
  ['a busy station', { e: '500', m: '系统繁忙' }, [['系统繁忙']], 1],
  ['no reply', undefined, [], 1],
])('%s adds no row; read again, the label is refused again or looked up', async (_, reply, told, lookUps) => {
  const { check, scan, answer, listed, heard, waiting } = openCheck();
  scan(1);
  await answer(reply);
  expect(heard.splice(0)).toEqual(told);
  scan(1);
  check.scan('78000001', { beeps: true }); // a camera goes on seeing it
  expect([listed(), heard, waiting.length]).toEqual([[], lookUps ? [] : told, lookUps]);
  // A typed number is looked up in each of these cases, even after a refusal or while a look-up
  // for the same number is still open.
  check.type('78000001');
  expect(waiting).toHaveLength(lookUps + 1);
});

test('a save waits for the running look-ups; what comes meanwhile is not taken, and heard to be so', async () => {
  const { check, scan, answer, save, heard, waiting } = openCheck();
  const onSaved = jest.fn();
  [1, 2].forEach(scan);
  void check.uploadCheckOrder(onSaved);
  // A second save and a cancellation during the first have no effect: there is one call of `save`,
  // one of `onSaved`, and no 'cancelled' in the log.
  void check.uploadCheckOrder(onSaved);
  void check.cancel(onSaved);
  scan(3);
  check.type('78000004');
  check.scan('78000005', { beeps: true });
  await answer(found(1));
  expect(save).not.toHaveBeenCalled();
  await answer(found(2));
  // The save starts only after both look-ups are in, and takes the list with the newest first.
  // None of the three codes that came meanwhile started a look-up.
  expect([save.mock.calls, onSaved.mock.calls, waiting]).toEqual([[[[parcel(2), parcel(1)]]], [[7]], []]);
  expect(heard).toEqual(['错误', '错误']);
});

test('what got no answer is looked up again before a save; while one is missing, nothing is saved', async () => {
  const { check, scan, answer, save, waiting, heard } = openCheck([parcel(9)]);
  // Doesn't wait for the save itself, which may hang on open look-ups; the timeout only lets it
  // get as far as it can.
  const finish = () => {
    void check.uploadCheckOrder(() => {});
    return new Promise(resolve => setTimeout(resolve));
  };
  [1, 2, 3].forEach(scan);
  await answer({ e: '500', m: '系统繁忙，请稍后再试' });
  await answer();
  await answer();
  scan(3);
  await answer(found(3));
  await finish();
  // Parcel 3 was read again and found, so the save asks only for 1 and 2, the two still without an
  // answer.
  expect([save.mock.calls, waiting.length]).toEqual([[], 2]);
  await answer(found(1));
  await answer();
  // Parcel 1 was found, but 2 got no answer again, so this attempt ends without a save. On the
  // next one a refusal settles parcel 2, and the list goes out without it.
  expect([save.mock.calls, waiting]).toEqual([[], []]);
  await finish();
  await answer({ e: '500', m: '该包裹已出库' });
  expect(save.mock.calls).toEqual([[[parcel(1), parcel(3), parcel(9)]]]);
  expect(heard).toEqual([['系统繁忙，请稍后再试'], '未查询到包裹', ['该包裹已出库']]);
});

test('a save first takes the waybill that was typed and not entered, and passes over all else in the field', async () => {
  const { check, answer, save, waiting, heard } = openCheck([parcel(1)]);
  // Gives the lengths of the lists saved by this attempt; `splice` empties the record, so each
  // attempt counts by itself. Without an argument the field keeps the text from before.
  const finish = async (typed?: string) => {
    if (typed !== undefined) check.edit(typed);
    void check.uploadCheckOrder(() => {});
    await new Promise(resolve => setTimeout(resolve));
    return save.mock.calls.splice(0).map(([list]) => list.length);
  };
  // Neither text starts a look-up: 5678 isn't taken for a waybill, and 78000001 is already in the
  // list. Both saves go out with the one row.
  expect([await finish('5678'), await finish('78000001')]).toEqual([[1], [1]]);
  expect(await finish('78000002')).toEqual([]);
  await answer();
  // The typed waybill got no answer, so it still holds the save back until it is looked up again
  // and found.
  expect(await finish()).toEqual([]);
  await answer(found(2));
  expect([save.mock.calls.splice(0), await finish()]).toEqual([[[[parcel(2), parcel(1)]]], [2]]);

  // A code of another form can be entered by hand and is looked up then. Left in the field it
  // doesn't hold up a save: no look-up is open afterwards and three rows are saved.
  check.edit('A9-1-27003');
  check.type('A9-1-27003');
  await answer(found(3));
  expect([await finish(), waiting, heard]).toEqual([[3], [], []]);
});

test('an empty list is not saved, and after a refused save the check goes on', async () => {
  const { check, scan, answer, save, heard, listed } = openCheck();
  const onSaved = jest.fn();
  await check.uploadCheckOrder(onSaved);
  expect(heard).toEqual([['请先扫描单号']]);
  scan(1);
  await answer(found(1));
  save.mockRejectedValueOnce(new Error());
  // The promise resolves although the save was refused, or this `await` would fail the test.
  // `onSaved` isn't called, the list is kept, and the next scan is taken as before.
  await check.uploadCheckOrder(onSaved);
  scan(2);
  await answer(found(2));
  expect([listed(), onSaved.mock.calls]).toEqual([[2, 1], []]);
});
