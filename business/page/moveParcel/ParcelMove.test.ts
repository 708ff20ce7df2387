/*
 * Runs ParcelMove against mocked services and checks which transfers it asks for and what the form
 * holds afterwards. Each call of open builds a new ParcelMove with new mocks, so nothing passes
 * from one case to the next. Several cases change the form while a request is pending or after one
 * has failed, because that is when data of two parcels could mix.
 */
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { ParcelMove, type MoveServices } from './ParcelMove';

const [first, second] = ['78000000000001', '78000000000002'];
/**
 * What a fetched parcel puts into the form: F3-2 is split into F, 3 and 2, and the name is empty
 * because the record has none.
 */
const stored = { selectPickerValue: ['F', '3', '2'], autoNumber: '171', phone: '13857128642', name: '' };

/**
 * frameCode is the stored place of both parcels, contact the answer of getPhoneUser. A waybill
 * other than these two gets an empty record, which counts as not in stock.
 */
function open(frameCode = 'F3-2', contact = {}) {
  const parcels = { [first]: 1, [second]: 2 };
  const services = {
    getParcel: jest.fn(async (mailNo: string): Promise<Partial<ParcelRecord>> =>
      parcels[mailNo] ? { parcelId: parcels[mailNo], frameCode, num: '171', recipientMobile: '13857128642' } : {},
    ),
    transfer: jest.fn(),
    findContact: async () => undefined,
    getPhoneUser: async () => contact,
    // The commas tell a newly built code from a stored one: 'A,9,1' proves that a place was
    // chosen, 'F3-2' that the old code was sent untouched.
    getFrameCode: value => value.join(),
    say: jest.fn(),
    tell: jest.fn(),
    alert: jest.fn(),
  } satisfies MoveServices;
  return { move: new ParcelMove(services), ...services };
}

test.each([
  ['F3-2', ['F', '3', '2']],
  ['AB3-2', ['A', 'B3', '2']],
  ['F', ['F', '']],
])('a parcel at %s stays there until another place is chosen', async (frameCode, place) => {
  const { move, transfer } = open(frameCode);
  await move.enterWaybill(first);
  expect(move.state.selectPickerValue).toEqual(place);
  move.change({ phone: '13857128643' });
  // With an empty second value selectPicker ignores the choice, so the stored place is kept.
  move.selectPicker(['A', '', '0']);
  await move.save();
  expect(transfer).toHaveBeenCalledWith(expect.objectContaining({ parcelId: 1, frameCode, num: '171' }));
  await move.enterWaybill(first);
  move.selectPicker(['A', '9', '1']);
  await move.save();
  expect(transfer).toHaveBeenLastCalledWith(expect.objectContaining({ parcelId: 1, frameCode: 'A,9,1', num: '171' }));
  expect(move.state.mailNo).toBe('');
});

test('while the field holds another waybill, nothing is moved', async () => {
  const { move, transfer, tell } = open();
  await move.enterWaybill(first);
  // '78' fails the waybill check and the next one has no parcel, so both give the message. second
  // is in stock, but its first save only fetches it; the move takes another save.
  for (const mailNo of ['78', '78000000000009', second]) {
    move.change({ mailNo });
    await move.save();
  }
  expect(tell.mock.calls).toEqual([['非到站包裹，无法移库'], ['非到站包裹，无法移库']]);
  expect(transfer).not.toHaveBeenCalled();
  await move.save();
  expect(transfer).toHaveBeenCalledWith(expect.objectContaining({ parcelId: 2, mailNo: second }));
});

test('what is entered for a parcel outlasts every fetch of its waybill; the next parcel brings all its own', async () => {
  const { move } = open();
  // Not awaited yet: the shelf and number entered next must win over the answer, which still fills
  // in the phone.
  const fetch = move.enterWaybill(first);
  const { selectPickerValue } = move.state;
  move.selectPicker(selectPickerValue); // the shelf on show may be the right one
  move.change({ autoNumber: '9' });
  await fetch;
  expect(move.state).toMatchObject({ ...stored, autoNumber: '9', selectPickerValue });
  move.selectPicker(['A', '9', '1']);
  // One digit too many drops the fetched parcel, but the entries stay recorded under first and
  // count again when it's back in the field.
  move.change({ mailNo: `${first}0` }); // by mistake
  move.change({ mailNo: first });
  await move.searchInfoByMail();
  expect(move.state).toMatchObject({ ...stored, autoNumber: '9', selectPickerValue: ['A', '9', '1'] });
  // Fetching second discards the entries made for first, so first returns with its stored values
  // too.
  for (const mailNo of [second, first]) {
    await move.enterWaybill(mailNo);
    expect(move.state).toMatchObject(stored);
  }
});

test('when fetches are lost, no parcel moves with what belongs to another', async () => {
  const { move, getParcel, transfer } = open('A', { recipientMobile: '13857128642', recipientName: '陈志远' });
  await move.enterWaybill(first);
  const lost = new Error('no network');
  // Lost are the fetch of second and the second fetch of first. The 9 is entered beside second, so
  // it must not travel with first, which moves with its stored 171.
  getParcel.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost);
  await move.enterWaybill(second);
  move.change({ autoNumber: '9' });
  await move.enterWaybill(first);
  await move.checkPhoneUser();
  // No parcel is held after the lost fetch, so this save fetches first again. The contact found
  // just before was dropped for the same reason, which is why recipientName stays empty.
  await move.save();
  expect(transfer).not.toHaveBeenCalled();
  await move.save();
  expect(transfer).toHaveBeenCalledWith(expect.objectContaining({ parcelId: 1, num: '171', recipientName: '' }));
});

test('a red-listed recipient fills the form until "剔除"', async () => {
  const { move, alert } = open('A', {
    recipientMobile: '13857128642',
    recipientName: '陈志远',
    status: 2,
    sendType: 3,
  });
  // An entered phone makes the recipient the form's own. Without it, and with no parcel fetched,
  // checkPhoneUser would drop the contact.
  move.change({ phone: '13857128642' });
  await move.checkPhoneUser();
  expect(move.state).toMatchObject({ name: '陈志远', showSelf: true, showSms: false });
  // The third argument of alert is the list of buttons, and 剔除 is the first of them.
  (alert.mock.lastCall as Parameters<MoveServices['alert']>)[2][0]?.onPress?.();
  expect(move.state).toMatchObject({ name: '', phone: '' });
});

test('the second tap of a double tap leaves the success standing', async () => {
  const { move, tell } = open();
  await move.enterWaybill(first);
  await move.save();
  // The waybill is now empty and less than 500 ms have passed, so save returns without a word.
  // Otherwise it would report a parcel that isn't in stock.
  await move.save();
  expect(tell.mock.calls).toEqual([['移库成功']]);
});

const emptied = { phone: '', name: '', autoNumber: '', selectPickerValue: ['A普通', '1', '1'], selectCompany: {} };

// Each row has a title, what the operator does while the transfer is pending, and the form
// expected once it's done. In the last row the moved waybill is back in the field, so the whole
// form is reset.
test.each<[string, (move: ParcelMove) => unknown, object]>([
  ['half typed', move => move.change({ mailNo: '7800000' }), { ...emptied, mailNo: '7800000' }],
  [
    'typed with its phone',
    move => [{ mailNo: second }, { phone: '13857128643' }].forEach(move.change),
    { ...emptied, mailNo: second, phone: '13857128643' },
  ],
  ['scanned', move => move.enterWaybill(second), { ...stored, mailNo: second }],
  ['the same again', move => ['', first].forEach(mailNo => move.change({ mailNo })), { ...emptied, mailNo: '' }],
])('a moved parcel leaves the form with all that is its own; the next waybill is %s', async (_, enter, form) => {
  const { move, transfer } = open();
  let answer = () => {};
  // Keeps the transfer pending until answer is called, so that enter runs between the request and
  // its success.
  transfer.mockReturnValueOnce(new Promise<void>(resolve => (answer = resolve)));
  await move.enterWaybill(first);
  move.change({ name: '陈志远', autoNumber: '9' });
  const save = move.save();
  await enter(move);
  answer();
  await save;
  expect(move.state).toMatchObject(form);
  await move.enterWaybill(first); // it brings back nothing that was entered before
  expect(move.state).toMatchObject(stored);
});
