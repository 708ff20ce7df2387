/*
 * Drives UnsentBatch through whole submits against a small model of station and phone, and checks
 * that parcels are neither lost nor stored twice. A Scene holds what the device keeps, what is in
 * stock and which labels were printed. Its open() starts a page on the device's current list, so
 * opening the same Scene again plays a restart. Failures are set on the Scene between calls:
 * stepsToLive stops the phone, losesReplies hides the station's answer. The tests of searching,
 * correcting and clearing use a Scene too, while the one on double presses counts calls on plain
 * mocks.
 */
import { playVoice } from '@/app/voice/playSound';
import { AppAlert, setToastView } from '@/common/base/toast';
import type { RefusedPacket } from '@/business/domain/types/parcel';
import type { ScanResultItem } from '../scanList';
import { batchRequest } from './batchRequest';
import { UnsentBatch } from './UnsentBatch';

jest.mock('@/app/voice/playSound');
setToastView(() => {});

/**
 * The fields agree with one another: row(3) has waybill 78912045563, phone 13857121003 and code
 * A3-2-3. Overriding just the barcode makes a clash of one kind, the same waybill under another
 * code or the same code on another waybill.
 */
const row = (number: number, more: Partial<ScanResultItem> = {}): ScanResultItem => ({
  barcode: `7891204556${number}`,
  inputPhone: `1385712${1000 + number}`,
  inputName: '陈志远',
  selectCompany: { companyId: 3, companyName: '中通' },
  pickerValue: 'A3-2',
  number: String(number),
  autoNumber: `A3-2-${number}`,
  type: '0',
  encodeType: '2',
  ...more,
});

/** The station's stock, and a phone that stops working at any of its steps. */
class Scene {
  stored: ScanResultItem[];
  stock: ScanResultItem[] = [];
  printed: string[] = [];
  hasLeft = false;
  /** The station answers, but the phone doesn't hear it. */
  losesReplies = false;
  steps = 0;
  spell: (mailNo: string) => unknown = String;

  constructor(
    rows: ScanResultItem[],
    public stepsToLive = Infinity,
  ) {
    this.stored = rows;
  }

  /**
   * With stepsToLive 0 the very first step hangs, because the count is compared before it is
   * raised. A hung step neither settles nor throws, so no catch or finally in the batch runs after
   * it, as when the app is killed.
   */
  private async step() {
    if (this.steps++ >= this.stepsToLive) await new Promise(() => {});
  }

  /** The page as it opens with what the device holds. */
  open() {
    return new UnsentBatch(this.stored, {
      // The steps on both sides let the phone stop before the station has taken anything in, or
      // after it has but before the answer arrives.
      savePackets: async rows => {
        await this.step();
        const refused = rows.flatMap(parcel => this.takeIn(parcel) ?? []);
        await this.step();
        // Thrown only after the rows went into stock. The save in the second-press test fails
        // without such a cause, and there the rows keep no note of what was sent.
        if (this.losesReplies) throw new Error('网络连接异常，请检查网络', { cause: 'no connection' });
        return refused;
      },
      // Goes through the scene on each call, so a spy put on find after open() still takes effect.
      findInStock: mailNo => this.find(mailNo),
      writeScanList: async rows => {
        await this.step();
        // The JSON copy cuts the link to the page's rows and to those in stock, so changing a
        // stocked parcel later leaves the device's list alone.
        this.stored = JSON.parse(JSON.stringify(rows)) as ScanResultItem[];
        await this.step();
      },
      storeScanList: async () => {},
      clearOldList: () => this.step(),
      printLabels: rows => this.printed.push(...rows.map(({ autoNumber }) => autoNumber)),
      clearOpener: () => {},
      leave: () => (this.hasLeft = true),
    });
  }

  async find(mailNo: string) {
    const parcel = this.stock.find(({ barcode }) => barcode === mailNo);
    // These two fields are what the batch compares with a row's pickerValue and number. An unknown
    // waybill gives undefined for both, so it doesn't pass as the row's own repeat.
    return { frameCode: parcel?.pickerValue, num: parcel?.number };
  }

  private takeIn(parcel: ScanResultItem): RefusedPacket | undefined {
    const refuse = (repeatType: string) => ({ mailNo: this.spell(parcel.barcode) as string, repeatType });
    // The code is checked before the waybill, so a row that is sent again unchanged is refused
    // with '2', although its waybill matches too.
    if (this.stock.some(({ autoNumber }) => autoNumber === parcel.autoNumber)) return refuse('2');
    if (this.stock.some(({ barcode }) => barcode === parcel.barcode)) return refuse('1');
    this.stock.push(parcel);
    return undefined;
  }
}

const codes = (rows: ScanResultItem[]) => rows.map(({ barcode }) => barcode);
const marks = (batch: UnsentBatch) => batch.state.originLocalScanResultList.map(({ repeatType }) => repeatType);
beforeEach(() => jest.mocked(playVoice).mockClear());

/**
 * A timer fires after the waiting promise callbacks have run, which takes a batch to its end or to
 * the step that hangs.
 */
const settle = () => new Promise(resolve => setTimeout(resolve));

test.each([
  ['all accepted', []],
  ['some refused', [row(99, { barcode: row(2).barcode }), row(3, { barcode: 'SF10000001' })]],
])('a phone that dies at any step loses no parcel and stores none twice: %s', async (_, inStock) => {
  const rows = [row(4), row(3), row(2), row(1)];
  // Each round lets the phone live one step longer. When everything is accepted a submit takes
  // seven steps: two for noting what is sent, two for the save, two for the empty list and one for
  // the old list. Lives 0 to 6 therefore end in a hang, and life 7 gets through and ends the loop.
  for (let life = 0, isOver = false; !isOver; life++) {
    const scene = new Scene(rows, life);
    scene.stock.push(...inStock);
    // Not awaited, since a submit that hangs would never return.
    void scene.open().submit();
    await settle();
    isOver = scene.steps <= life;

    // Device and stock count together: a parcel may be in both after a stop, but must not be in
    // neither.
    const held = () => codes([...scene.stored, ...scene.stock]);
    expect(held()).toEqual(expect.arrayContaining(codes(rows)));
    scene.stepsToLive = Infinity;
    const reopened = scene.open();
    await reopened.submit();
    expect(held()).toEqual(expect.arrayContaining(codes(rows)));
    expect(new Set(codes(scene.stock)).size).toBe(scene.stock.length);
    // Compared by identity, which leaves out the parcels that were in stock from the start, even
    // where one shares a waybill with a row.
    const taken = scene.stock.filter(parcel => !inStock.includes(parcel));
    expect(scene.printed).toEqual(expect.arrayContaining(taken.map(({ autoNumber }) => autoNumber)));
    expect(marks(reopened)).not.toContain(undefined); // what is left has been refused, with its reason
  }
});

// The first submit stocks 12 parcels unheard, and each row keeps a note of what was sent. Row 20
// is then corrected, so it no longer equals its note, and the second lost save must not renew that
// note. Row 19 is unchanged, but its number in stock becomes 7. On the third submit the station
// refuses all 12, and only rows 18 to 9 are recognised as their own repeats.
test('a repeat of the row’s own lost save counts as saved and gets its label, unless the row was changed since', async () => {
  const rows = Array.from({ length: 12 }, (_, index) => row(20 - index));
  const scene = new Scene(rows);
  scene.losesReplies = true;
  let batch = scene.open();
  await batch.submit();
  batch.edit(batch.state.localScanResultList[0]!);
  batch.changeEdited({ inputPhone: '13857129999' });
  batch.confirmEdit();
  await batch.submit(); // the correction doesn't become what is in stock by being sent
  batch = scene.open(); // after a restart
  scene.losesReplies = false;
  scene.stock.find(({ barcode }) => barcode === row(19).barcode)!.number = '7'; // somebody moved it
  await batch.submit();
  expect(codes(scene.stored)).toEqual(codes([row(20), row(19)]));
  // Rows run newest first and labels oldest first, so these are the codes from A3-2-9 up to
  // A3-2-18.
  expect(scene.printed).toEqual(
    rows
      .slice(2)
      .reverse()
      .map(({ autoNumber }) => autoNumber),
  );
  expect([marks(batch), scene.hasLeft]).toEqual([['2', '2'], false]);
});

// All 40 parcels are in stock and need a look-up to be recognised. One failure stops further
// look-ups, but those already under way, at most five at once, may still finish, hence a bound
// instead of an exact count. Rows not looked up stay as refused until the next press, and 40
// labels in the end mean that none was printed twice.
test('once a look-up gets no answer, the others wait for the next press', async () => {
  const scene = new Scene(Array.from({ length: 40 }, (_, index) => row(50 - index)));
  scene.losesReplies = true;
  const batch = scene.open();
  await batch.submit();
  scene.losesReplies = false;
  const findInStock = jest.spyOn(scene, 'find').mockRejectedValueOnce(new Error('网络连接异常，请检查网络'));
  await batch.submit();
  expect(findInStock.mock.calls.length).toBeLessThan(10);
  await batch.submit();
  expect([scene.stored, scene.printed.length, scene.hasLeft]).toEqual([[], 40, true]);
});

test('refused rows stay with their marks, the device keeps them as they were', async () => {
  const scene = new Scene([row(3), row(2), row(1)]);
  // Row 3 meets its own waybill under code A3-2-9 and gets '1'; row 2 meets its own code on
  // another waybill and gets '2'. Only row 1 goes in.
  scene.stock.push(row(9, { barcode: row(3).barcode }), row(2, { barcode: 'SF10000002' }));
  const batch = scene.open();
  await batch.submit();
  expect(batch.state.localScanResultList).toMatchObject([
    { barcode: row(3).barcode, repeatType: '1' },
    { barcode: row(2).barcode, repeatType: '2' },
  ]);
  expect(scene.stored).toEqual([row(3), row(2)]);
  expect(scene.printed).toEqual(['A3-2-1']);
  expect(scene.hasLeft).toBe(false);
  // Two different reasons, but one voice: the first refusal in the list decides it.
  expect(jest.mocked(playVoice).mock.calls).toEqual([['运单号重复']]);

  batch.edit(batch.state.localScanResultList[0]!);
  // Too short for a waybill, so confirming leaves the dialog open and the list unchanged.
  batch.changeEdited({ barcode: '123' });
  batch.confirmEdit();
  expect(batch.state.inputShelfModal).toBe(true);
  batch.changeEdited({ barcode: 'YT20000003' });
  batch.confirmEdit();
  batch.deleteItemPress(batch.state.localScanResultList[1]!, 'left');
  await batch.submit();
  expect(codes(scene.stock)).toContain('YT20000003');
  expect(scene).toMatchObject({ stored: [], printed: ['A3-2-1', 'A3-2-3'], hasLeft: true });
});

// Both presses start before anything has settled, so the second is stopped by the flag that the
// first sets before its first await. The flag is cleared after the failure too, which lets the
// later press send again.
test('a second press while the batch is on its way sends nothing, a failed request changes nothing', async () => {
  const send = jest.fn(() => Promise.reject<RefusedPacket[]>(new Error('系统繁忙')));
  const services = {
    savePackets: send,
    findInStock: async () => undefined,
    writeScanList: jest.fn(async (_rows: ScanResultItem[]) => {}),
    storeScanList: async () => {},
    clearOldList: async () => {},
    printLabels: jest.fn(),
    clearOpener: jest.fn(),
    leave: jest.fn(),
  };
  const batch = new UnsentBatch([row(1)], services);
  await Promise.all([batch.submit(), batch.submit()]);
  expect(send).toHaveBeenCalledTimes(1);
  expect(batch.state.originLocalScanResultList).toEqual([row(1)]);
  // The write before this one held the note of what was sent. A failure that isn't a lost answer
  // puts the rows back without it.
  expect(services.writeScanList).toHaveBeenLastCalledWith([row(1)]);
  await batch.submit();
  expect(send).toHaveBeenCalledTimes(2);
});

test('searches narrow what is shown; changes and submits work on all rows', async () => {
  // A phone search needs 11 characters, so the masked 138****1002 can be found by its end, but the
  // bare 1001 can't.
  const scene = new Scene([row(3), row(2, { inputPhone: '138****1002' }), row(1, { inputPhone: '1001' })]);
  const batch = scene.open();
  const found = (text: string) => {
    batch.searchScanned(text, 1);
    return codes(batch.state.localScanResultList);
  };
  expect(found('1002')).toEqual([row(2).barcode]);
  expect(found(row(3).barcode)).toEqual([row(3).barcode]);
  expect(found('12345')).toEqual([row(3).barcode]); // may be a parcel's number: no search
  expect(found('')).toHaveLength(3);
  expect(found('1001')).toEqual([]);
  // Place 1 is the waybill search, as the list of search types leaves one out. The text 1001 is
  // then compared with whole waybills and fits none.
  batch.chooseSearch(1);
  expect(batch.state).toMatchObject({ searchTitle: '运单号搜索', localScanResultList: [] });
  found('1002');
  batch.edit(batch.state.localScanResultList[0]!);
  batch.changeEdited({ inputPhone: '' });
  batch.confirmEdit();
  await settle();
  expect(batch.state.localScanResultList).toHaveLength(3);
  // The edit was made while one row was shown, yet three are stored, with only the middle one
  // changed.
  expect(scene.stored.map(({ inputPhone }) => inputPhone)).toEqual([row(3).inputPhone, '', '1001']);
  expect(batchRequest(scene.stored, { deliveryType: '2' })).toMatchObject({
    goodsGoingType: '1',
    packetInfo: [{}, { recipientMobile: '' }, {}],
  });
});

test('clearing asks first, with all rows in view, and empties the opener too', async () => {
  const scene = new Scene([row(2), row(1)]);
  const batch = scene.open();
  // Runs at the moment of the question, so it sees the list as the user would, then presses the
  // second button to confirm.
  const alert = jest.spyOn(AppAlert, 'alert').mockImplementation((_title, _message, buttons) => {
    expect(batch.state).toMatchObject({ localScanResultList: [row(2), row(1)], combinedNo: '' });
    buttons?.[1]?.onPress?.();
  });
  batch.searchScanned('1001', 1);
  batch.clearAll();
  await settle();
  expect(alert).toHaveBeenCalledWith('', '确认全部清除？', expect.anything());
  expect([batch.state.originLocalScanResultList, scene.stored]).toEqual([[], []]);
});

test('a refused parcel stays on the device also when its waybill comes back as a number', async () => {
  const scene = new Scene([row(2), row(1)]);
  scene.stock.push(row(1));
  // Number turns '78912045561' into 78912045561, which equals no barcode until it is made a string
  // again.
  scene.spell = Number;
  await scene.open().submit();
  expect([codes(scene.stored), scene.printed]).toEqual([codes([row(1)]), ['A3-2-2']]);
});
