/*
 * Checks that the batch and the form end up right when the server's replies come late, out of
 * order or not at all. `hold` keeps back a certain reply until the function it returns is called,
 * so a test can let other labels, a correction or a page change happen in between. The first test
 * does the same at random for a hundred labels, while the others each fix one order of events.
 * Replies must therefore be held before the scan that asks for them.
 */
import type { ScanResultItem } from '../scanList';
import { frameSelect, fullScreen, terminalBatch, terminalSingle, type InboundSwitches } from './switches';
import { Device, openInbound, phone, rest, stopClock, waybill, zhongtong } from './testing';

const [w1, w2, w3] = [waybill(1), waybill(2), waybill(3)];
const pass = stopClock();
const offline = () => Promise.reject(new Error('无法连接网络，请检查WiFi或移动网络是否可用。'));

describe.each<[string, InboundSwitches]>([
  ['full screen', fullScreen],
  ['frame select', frameSelect],
  ['terminal', terminalBatch],
])('%s', (_, page) => {
  test.each([1, 2])('a hundred labels and replies in any order, some lost: station type %i', async stationType => {
    const numbers = Array.from({ length: 100 }, (_, number) => number);
    // Hits 5, 22, 39, 56, 73 and 90, so 94 of the hundred parcels are expected as rows.
    const isBlack = (number: number) => number % 17 === 5;
    // Multiples of 7 get tag 1, and so does 0, whose remainder is 0 as well.
    const tagOf = (number: number) => (number % 7 ? 0 : 1);
    // Even numbers stay unknown and end up without a name. The black ones among them, 22, 56 and
    // 90, are listed all the same, because their status is what keeps them out.
    const contacts = numbers
      .filter(number => number % 2 || isBlack(number))
      .map(number => ({
        recipientMobile: phone(number),
        recipientName: `客户${number}`,
        status: isBlack(number) ? -1 : 0,
      }));
    const checks = Object.fromEntries(numbers.map(number => [waybill(number), { tag: tagOf(number) }]));
    const { engine, scan, opened, device } = openInbound(page, { stationType, contacts, checks });

    let seed = stationType;
    // A repeatable random draw from 0 to limit - 1: the same station type gives the same order in
    // every run. Its first use is the `below(6)` after the first label: seed 1 becomes 48271, and
    // 48271 % 6 is 1, so one reply is let through. The seed must not be 0, or it would stay 0.
    const below = (limit: number) => (seed = (seed * 48271) % 2147483647) % limit;
    const underWay: (() => void)[] = [];
    // Wraps a request so that it isn't even made until `answerOne` picks it. One that may be lost
    // then fails in about a quarter of the cases; for the rest no number is drawn.
    const late =
      <Args extends unknown[], Reply>(ask: (...args: Args) => Promise<Reply>, mayBeLost = false) =>
      async (...args: Args) => {
        await new Promise<void>(resolve => underWay.push(resolve));
        return mayBeLost && !below(4) ? offline() : ask(...args);
      };
    const { server } = engine.services;
    server.getCompanyByMail = late(server.getCompanyByMail);
    server.getCooperationCourierList = late(server.getCooperationCourierList, true);
    server.getUnsettledParcelAccount = late(server.getUnsettledParcelAccount);
    server.getPhoneByMailNo = late(server.getPhoneByMailNo, true);
    server.checkMailNo = late(server.checkMailNo);
    const answerOne = async () => {
      // With nothing under way the limit of 1 gives index 0, the splice finds nothing and the call
      // is skipped.
      underWay.splice(below(underWay.length || 1), 1)[0]?.();
      await rest();
      // Answered only about every other time, so a question also stays open while further replies
      // come in.
      if (engine.state.commonErrorModal && below(2)) engine.waybills.keepParcel();
    };

    for (const number of numbers) {
      await scan(waybill(number), phone(number));
      for (let left = below(6); left > 0; left--) await answerOne();
    }
    void engine.batch.complete();
    // Ends as soon as the next page opens. The limit of 1000 makes a batch that never completes
    // fail here instead of looping forever.
    for (let left = 1000; left > 0 && !opened.length; left--) await answerOne();

    const rows = opened[0]?.params?.localScanResultList as ScanResultItem[];
    // The newest row comes first, so the list is turned round to match the order of scanning.
    expect([...rows].reverse()).toMatchObject(
      numbers
        .filter(number => !isBlack(number))
        .map(number => ({
          barcode: waybill(number),
          inputPhone: phone(number),
          inputName: number % 2 ? `客户${number}` : '',
          type: String(tagOf(number)),
          selectCompany: zhongtong,
        })),
    );
    // Numbers that were given out while replies were pending mustn't be used twice.
    expect(new Set(rows.map(({ autoNumber }) => autoNumber)).size).toBe(rows.length);
    expect(device.read('localScanResultList')).toEqual(rows);
  });
});

test('a page that was left writes nothing over the batch of the next one', async () => {
  const device = new Device();
  const left = openInbound(frameSelect, { device, checks: { [w1]: { tag: 7 } } });
  const [check, couriers] = [left.hold('check', w1), left.hold('couriers')];
  for (const number of [1, 2]) await left.scan(waybill(number), phone(number));
  left.engine.life.componentWillDisappear();
  left.engine.life.componentWillUnmount();

  const next = openInbound(frameSelect, { device });
  for (const number of [3, 4]) await next.scan(waybill(number), phone(number));
  await check();
  await couriers();
  // Of each page only the first parcel is a row, as its second was still on the form. Had the left
  // page saved its own list on the late replies, w3 would be gone.
  expect(device.read('localScanResultList')).toMatchObject([{ barcode: w3 }, { barcode: w1 }]);
});

test('a parcel taken out while its courier’s bills are asked for leaves no empty row, and the next label counts', async () => {
  const { engine, scan, hold, rows } = openInbound(frameSelect, {
    stationType: 2,
    settings: { autoObtainCompany: '2' },
    contacts: [{ recipientMobile: phone(2), status: -1 }],
  });
  engine.companies.pick({ expressId: 1 });
  const lookUp = hold('phone', w2);
  for (const number of [1, 2]) await scan(waybill(number), phone(number));
  // Held only after the first two labels, so that it is w3 which waits for the bills while w2 is
  // taken out.
  const bills = hold('bills');
  await scan(w3, phone(3));
  await lookUp();
  await bills();
  expect([rows(), engine.state.barcode]).toEqual([[w1], w3]);
});

// The row leaves the form with the code of phone(1), and the late reply brings phone(9). Way 4
// takes the last four digits, so the code changes with the phone, whereas the typed 88 stays.
test.each([
  ['4', '', phone(9).slice(7)],
  ['7', '', `17${phone(9).slice(7)}`],
  ['4', '88', '88'],
  ['3', '', '7401'],
])('a row’s code by way %s, typed "%s", follows a phone that is corrected late', async (way, typed, number) => {
  const { engine, scan, hold } = openInbound(frameSelect, {
    settings: { parcelEncodeType: way },
    phones: { [w1]: { mobile: phone(9) } },
  });
  const lookUp = hold('phone', w1);
  await scan(w1, phone(1));
  if (typed) engine.numbers.type(typed);
  // As long as the pause in typing that the form allows.
  await pass(1000);
  await scan(w2, phone(2));
  await lookUp();
  expect(engine.state.scanResultList).toMatchObject([{ inputPhone: phone(9), number, autoNumber: `A1-1-${number}` }]);
});

test('a row that gets another phone loses the name that came with the first', async () => {
  const { engine, scan, hold } = openInbound(frameSelect, {
    contacts: [{ recipientMobile: phone(1), recipientName: '陈志远', recipientLabel: '三楼' }],
    phones: { [w1]: { mobile: phone(9) } },
  });
  const lookUp = hold('phone', w1);
  await scan(w1, phone(1));
  // Leaving the field looks the contact up. It has to settle before the next label, so that the
  // row takes the name along.
  engine.form.leavePhone();
  await rest();
  await scan(w2, phone(2));
  // Checked before the reply is let through, so that the loss below can only come from the reply.
  expect(engine.state.scanResultList[0]?.inputName).toBe('陈志远');
  await lookUp();
  expect(engine.state.scanResultList[0]).toMatchObject({ inputPhone: phone(9), inputName: '', recipientLabel: '' });
});

const other = '159****6892';

// The reply allows the substitute in each row; the station's own setting decides. With 0 the phone
// is dropped and the code 8601 stays, with 1 the other phone takes its place and the code becomes
// its last four digits, 6892.
test.each<[string, string, string, Partial<ScanResultItem>, string[]]>([
  ['a contact’s, by its last digits', `*******${phone(1).slice(7)}`, '0', { inputPhone: '', number: '8601' }, ['警告']],
  ['the label’s', phone(1), '0', { inputPhone: '', number: '8601' }, ['警告']],
  ['the label’s, and the other can be notified', phone(1), '1', { inputPhone: other, number: '6892' }, []],
])('a row’s phone that is contradicted goes with its contact: %s', async (_, shown, substituteSms, left, warned) => {
  const { engine, scan, hold, told, spoken } = openInbound(frameSelect, {
    settings: { parcelEncodeType: '4', substituteSms },
    contacts: [{ recipientMobile: phone(1), recipientName: '陈志远', recipientLabel: '三楼' }],
    phones: { [w1]: { mobile: other, substituteSms: '1' } },
  });
  const lookUp = hold('phone', w1);
  await scan(w1, shown);
  engine.form.leavePhone();
  await rest();
  await scan(w2, phone(2));
  expect(engine.state.scanResultList).toMatchObject([{ inputPhone: phone(1), inputName: '陈志远', number: '8601' }]);
  // Only what the late reply causes to be spoken is compared. `told` isn't emptied, so nothing may
  // have been told before either.
  spoken.length = 0;
  await lookUp();
  expect(engine.state.scanResultList).toMatchObject([
    { ...left, inputName: '', recipientLabel: '', autoNumber: `A1-1-${left.number}` },
  ]);
  expect([spoken, told]).toEqual([warned, warned.map(() => `单号：${w1},请输入正确的手机号`)]);
});

test.each([frameSelect, fullScreen, terminalBatch, terminalSingle])(
  'a repeat that isn’t allowed leaves the form also when its phone is yet to come',
  async page => {
    const { engine, scan, hold } = openInbound(page, {
      checks: { [w1]: { repeatNo: true } },
      phones: { [w1]: { mobile: phone(1) } },
    });
    const lookUp = hold('phone', w1);
    await scan(w1);
    expect(engine.state.repeatModalShow).toBe(true);
    engine.waybills.refuseRepeat();
    // The phone arrives after the refusal. It must neither stay on the form nor keep the waybill
    // there.
    await lookUp();
    expect(engine.state).toMatchObject({ repeatModalShow: false, barcode: '', inputPhone: '' });
  },
);

test('a courier who was let in isn’t asked about again by a question that waited', async () => {
  const { engine, scan } = openInbound(frameSelect, { stationType: 2, openBills: 1 });
  // Both parcels raise the question, and the second waits behind the first. One answer has to
  // settle the two.
  for (const number of [1, 2]) await scan(waybill(number), phone(number));
  engine.bills.letInToday();
  expect([engine.state.checkCanUploadModal, engine.questions.areOpen]).toEqual([false, false]);
});

test('while 完成 waits for a check, neither the back key nor the label still in view counts', async () => {
  const { engine, scan, hold, opened, device } = openInbound(frameSelect);
  const check = hold('check', w2);
  for (const number of [1, 2]) await scan(waybill(number), phone(number));
  // Not awaited: it can't finish before the check of w2 is let through.
  void engine.batch.complete();
  engine.life.onBackPressed();
  expect(engine.state.noSaveListModal).toBe(false);
  // The label is still in view while the batch is waiting. This report must neither open a second
  // page nor bring w2 back later.
  await scan(w2, phone(2));
  await check();
  expect(opened).toMatchObject([{ page: 'BatchLocalNoUploadPage' }]);
  engine.life.componentWillDisappear();
  // Empties the stored batch while the page is away, so that only the label's own history can keep
  // w2 off the form.
  device.write('localScanResultList', '[]');
  engine.life.componentWillAppear();
  await rest();
  expect(engine.state.barcode).toBe('');
});
