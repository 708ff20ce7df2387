/*
 * Checks how scanned labels become rows of a batch: a label fills the form, and the next one sends
 * that parcel to the batch, provided it is complete and nothing about it is open. `openInbound`
 * supplies an engine with a simulated station, device and server. `hold` is called before the scan
 * and keeps an answer back until the function it returned is run, which is how late answers are
 * put in order. Rows are listed newest first, and waybill, form and device are compared together
 * so that no parcel gets lost between them.
 */
import { Device, openInbound, phone, rest, stopClock, waybill, zhongtong } from './testing';
import { frameSelect, fullScreen, privacy, terminalBatch, type InboundSwitches } from './switches';
import { batchRequest, sentAs } from '../unsent/batchRequest';
import type { InboundEngine } from './InboundEngine';

const [w1, w2, w3] = [waybill(1), waybill(2), waybill(3)];
const yunda = { companyId: 3, companyName: '韵达快递' };
/**
 * Moves the stopped clock on by milliseconds, which lets the wait of one second after typing be
 * tested to its last millisecond.
 */
const pass = stopClock();

describe.each<[string, InboundSwitches]>([
  ['full screen', fullScreen],
  ['frame select', frameSelect],
  ['terminal', terminalBatch],
])('%s', (_, page) => {
  test('each new label sends the parcel before it to the batch, with the next number', async () => {
    const { engine, scan, rows, device } = openInbound(page);
    // The fourth scan repeats the label on the form and must not make a row. The first parcel got
    // 17001 and the second 17002, so the form shows 17003.
    for (const number of [1, 2, 3, 3]) await scan(waybill(number), phone(number));
    expect(rows()).toEqual([w2, w1]);
    expect(engine.state).toMatchObject({
      barcode: w3,
      inputPhone: phone(3),
      autoNumber: '17003',
      userStatus: 'new',
      selectCompany: zhongtong,
    });
    // The device holds the same rows in the same order; a restart reads them from there.
    expect(device.read('localScanResultList')).toEqual(engine.state.scanResultList);
    expect(engine.state.scanResultList[0]).toMatchObject({
      autoNumber: 'A1-1-17002',
      pickerValue: 'A1-1',
      number: '17002',
      inputPhone: phone(2),
    });
  });

  // A row gives the toast, the first waybill and what makes that parcel unfit: a waybill without a
  // recognised company, a cleared number, or a phone of four digits.
  test.each<[string, string, (engine: InboundEngine) => void]>([
    ['快递品牌不能为空', 'XY12345678', () => {}],
    ['取件码不能为空', w1, ({ numbers }) => numbers.type('')],
    ['请输入正确的手机号', w1, engine => engine.set({ inputPhone: '8642' })],
  ])('the first parcel keeps its place too while it can’t join: %s', async (reason, first, spoil) => {
    const { engine, scan, rows, spoken, told } = openInbound(page);
    await scan(first, phone(1));
    spoil(engine);
    // Clearing the number counts as typing, and a label before a camera waits a second after that.
    // Without this pause the labels would be held back rather than refused.
    await pass(1000);
    const phrases = spoken.length;
    for (const number of [2, 3]) await scan(waybill(number), phone(number));
    expect([engine.state.barcode, rows(), told]).toEqual([first, [], [reason, reason]]);
    // Two labels are refused, so the switches' phrase for an incomplete parcel is spoken twice,
    // just as the toast came twice.
    expect(spoken.slice(phrases)).toEqual(Array(2).fill(page.incompleteVoice));
  });

  test('a label that another page was opened over is judged when that has gone', async () => {
    const { engine, scan, hold, told } = openInbound(page);
    const recognise = hold('company', w1);
    await scan(w1);
    await scan(w2, phone(2));
    // The first parcel lacks its phone, so the waiting second label would be refused with a toast.
    // Nobody would see it while another page is on top, hence nothing may be judged yet.
    engine.life.componentWillDisappear();
    await recognise();
    expect([engine.state.barcode, told]).toEqual([w1, []]);
  });

  test.each<[string, (page: ReturnType<typeof openInbound>) => () => Promise<unknown>]>([
    ['their companies are recognised', ({ hold }) => hold('company', w1)],
    [
      'their phones are completed',
      ({ engine }) => {
        const { contacts } = engine.services;
        const { find } = contacts;
        const answers: (() => void)[] = [];
        // Each query is noted instead of answered. Releasing them runs the real search with the
        // query it came with.
        contacts.find = query => new Promise(resolve => answers.push(() => resolve(find(query))));
        return async () => {
          // Put back before the answers go out, so that look-ups started by them are answered at
          // once and don't wait for ever.
          contacts.find = find;
          answers.forEach(answer => answer());
          await rest();
        };
      },
    ],
  ])('labels that come faster than %s wait for their turn', async (_, holdUp) => {
    const opened = openInbound(page, { contacts: [{ recipientMobile: phone(1) }] });
    const { engine, scan, rows } = opened;
    const answer = holdUp(opened);
    // Masks the fourth to seventh digit, as 13812345678 becomes 138****5678. The parcel isn't
    // complete until the contacts have supplied the rest.
    await scan(w1, phone(1).replace(/^(...)..../, '$1****'));
    for (const number of [2, 3]) await scan(waybill(number), phone(number));
    expect([rows(), engine.state.barcode]).toEqual([[], w1]);
    await answer();
    // One answer sets off the whole queue: the first parcel joins, the second takes the form and
    // joins too, and the third stays there.
    expect([rows(), engine.state.barcode]).toEqual([[w2, w1], w3]);
    expect(engine.state.scanResultList.map(row => row.selectCompany.companyName)).toEqual(['中通快递', '中通快递']);
  });
});

test('a shelf code is for the label read before it, also when that one still waits', async () => {
  const { engine, scan, hold } = openInbound(frameSelect);
  const recognise = hold('company', w1);
  await scan(w1, phone(1));
  await scan(w2, phone(2));
  // A shelf's label arrives as JSON with the type "hj". It is read while the second label still
  // waits, so it has to wait in the same queue; handled at once it would move the first parcel to
  // shelf 3-2.
  engine.intake.scanHjCallback(JSON.stringify({ type: 'hj', code: '3-2' }));
  await recognise();
  expect([engine.state.scanResultList[0]?.autoNumber, engine.state.barcode, engine.state.selectPickerValue]).toEqual([
    'A1-1-17001',
    w2,
    ['A', '3', '2'],
  ]);
});

test('late answers reach their parcel in the batch and never the form', async () => {
  const contacts = [{ recipientMobile: phone(1), recipientName: '陈志远', recipientLabel: '三楼' }];
  const { engine, scan, hold, spoken } = openInbound(frameSelect, {
    contacts,
    settings: { matchLocalMobile: '0', substituteSms: '1' },
    phones: { [w1]: { mobile: phone(1) } },
    checks: { [w1]: { tag: 7 } },
  });
  // The two held answers concern different parcels: the check belongs to the first and the phone
  // look-up to the second. Both parcels are rows by the time the answers come.
  const answers = [hold('check', w1)];
  await scan(w1, phone(1));
  const lookUp = hold('phone', w2);
  await scan(w2, phone(2));
  await scan(w3, phone(3));
  const before = engine.state;
  for (const answer of [...answers, lookUp]) await answer();
  expect(engine.state.scanResultList.find(row => row.barcode === w1)).toMatchObject({
    type: '7',
    inputName: '陈志远',
    recipientLabel: '三楼',
  });
  expect(spoken).toContain('生鲜件');
  // Compares these fields instead of the whole state, because the rows within the state are meant
  // to change.
  const { barcode, inputPhone, inputName, wayBillType } = before;
  expect(engine.state).toMatchObject({ barcode, inputPhone, inputName, wayBillType });
});

test('questions come one after the other, about their own parcel, and what is refused leaves page and device', async () => {
  const checks = { [w1]: { tag: 3, forbidInput: 1 }, [w2]: { repeatNo: true } };
  const { engine, scan, hold, rows, device } = openInbound(frameSelect, { checks });
  // Both answers wait until the third parcel has the form, so that neither question is about the
  // parcel that the operator sees there.
  const [first, second] = [hold('check', w1), hold('check', w2)];
  for (const number of [1, 2, 3]) await scan(waybill(number), phone(number));
  await first();
  await second();
  expect(engine.state).toMatchObject({
    commonErrorModal: true,
    commonErrorTitle: '拦截件，请谨慎处理',
    commonErrorForbidInput: 1,
    repeatModalShow: false,
  });
  // Removes the parcel that the open question is about, the first one, and not the third on the
  // form. The question about the second opens right after it.
  engine.waybills.removeParcel();
  expect(rows()).toEqual([w2]);
  expect(engine.state).toMatchObject({
    commonErrorModal: false,
    repeatModalShow: true,
    barcode: w3,
    inputPhone: phone(3),
  });
  // With the repeated parcel gone as well, the list is empty on the page and on the device, so a
  // restart can't bring a refused parcel back.
  engine.waybills.refuseRepeat();
  await rest();
  expect([rows(), engine.state.repeatModalShow, device.read('localScanResultList')]).toEqual([[], false, []]);
});

test('a question names its parcel when the next one has taken the form', async () => {
  const { engine, scan } = openInbound(frameSelect, { checks: { [w1]: { tag: 3 } } });
  await scan(w1, phone(1));
  // No name is needed as long as the parcel asked about is the one on the form.
  expect(engine.state).toMatchObject({ commonErrorModal: true, askedRow: '' });
  await scan(w2, phone(2));
  // An open question doesn't stop the next label in a batch. As soon as the parcel is a row, the
  // question shows its code and waybill, two spaces apart.
  expect(engine.state).toMatchObject({ commonErrorModal: true, askedRow: `A1-1-17001  ${w1}`, barcode: w2 });
  engine.waybills.keepParcel();
  expect(engine.state.commonErrorModal).toBe(false);
});

test('without letter and shelf the number alone is the code that people see', async () => {
  const { engine, scan } = openInbound(fullScreen, {
    checks: { [w1]: { tag: 3 } },
    settings: { parcelEncodeType: '1', noShowCharacter: true },
  });
  await scan(w1, phone(1));
  await scan(w2, phone(2));
  // Here the code consists of the number only, so neither the hidden letter nor a shelf may turn
  // up before it.
  expect(engine.state.askedRow).toBe(`17001  ${w1}`);
});

test('masked phones are completed from the contacts however fast the labels come', async () => {
  const contacts = [1, 2, 3].map(number => ({ recipientMobile: phone(number), recipientName: `客户${number}` }));
  const { engine, scan, rows } = openInbound(frameSelect, { contacts });
  // The scans start together, none waiting for the one before. The order of the rows therefore
  // rests on the engine's queue and not on the test.
  await Promise.all([1, 2, 3].map(number => scan(waybill(number), phone(number).replace(/^(...)..../, '$1****'))));
  expect([rows(), engine.state.barcode]).toEqual([[w2, w1], w3]);
  expect(engine.state.scanResultList.map(({ inputPhone, inputName }) => [inputPhone, inputName])).toEqual([
    [phone(2), '客户2'],
    [phone(1), '客户1'],
  ]);
});

test('a hidden letter goes with a shelf whose own code begins with one, and such shelves are told apart', async () => {
  const { engine, scan, told } = openInbound(fullScreen, { settings: { noShowCharacter: true } });
  // `entries` counts from 0, so shelf 'B3' goes with parcel 1. The shelf is picked after the scan
  // because `selectPicker` works on the parcel that is on the form.
  for (const [place, shelf] of ['B3', 'C3', '3'].entries()) {
    await scan(waybill(place + 1), phone(place + 1));
    engine.numbers.selectPicker(['A', shelf, '2']);
  }
  await scan(waybill(4), phone(4));
  // The three parcels share the number 17001, each as the first on its shelf. No toast means that
  // they are not taken for duplicates.
  expect(told).toEqual([]);
  const { packetInfo } = batchRequest(engine.state.scanResultList, {});
  // Rows are newest first; turned round, the list reads in the order of scanning. The letter A
  // goes along for B3 and C3, whose codes begin with a letter, but stays away from shelf 3.
  expect(packetInfo.map(({ frameCode, num }) => `${frameCode}-${num}`).reverse()).toEqual([
    'AB3-2-17001',
    'AC3-2-17001',
    '3-2-17001',
  ]);
  // The first parcel's own row leaves the letter out, although the request for it says AB3.
  expect(engine.state.scanResultList.at(-1)?.autoNumber).toBe('B3-2-17001');
});

test('a code made of the phone is there as soon as the phone is, however long the express company is asked', async () => {
  const { engine, scan, rows, hold } = openInbound(frameSelect, {
    settings: { parcelEncodeType: '4' },
    contacts: [{ recipientMobile: phone(1) }],
  });
  // This answer is never released. The phone comes from the contacts instead, and its last four
  // digits make the code, so the parcel joins without the look-up.
  hold('phone', w1);
  await scan(w1, phone(1).replace(/^(...)..../, '$1****'));
  await scan(w2, phone(2));
  expect([rows(), engine.state.scanResultList[0]?.autoNumber]).toEqual([[w1], `A1-1-${phone(1).slice(7)}`]);
});

test('a black-listed recipient’s parcel leaves the batch although it was handed over before the answer', async () => {
  const { engine, scan, rows, hold, spoken } = openInbound(frameSelect, {
    contacts: [{ recipientMobile: phone(1), status: -1 }],
    phones: { [w1]: { mobile: phone(1) } },
  });
  const lookUp = hold('phone', w1);
  // The label carries another phone than the look-up will give. The black-listed one is known only
  // when the parcel has long become a row.
  await scan(w1, phone(9));
  await scan(w2, phone(2));
  expect(rows()).toEqual([w1]);
  await lookUp();
  expect([rows(), engine.state.barcode, spoken.includes('黑名单客户')]).toEqual([[], w2, true]);
});

test('a label that another parcel held up counts as soon as that one is complete', async () => {
  const { engine, scan, rows, told } = openInbound(frameSelect);
  await scan(w1);
  await scan(w2, phone(2));
  await scan(w2, phone(2)); // the camera still sees it
  // The second label was read twice yet complains once: a camera that keeps seeing a label must
  // not repeat the toast.
  expect(told).toEqual([`单号：${w1},请扫描手机号`]);
  for (const typed of ['1', phone(1).slice(0, 8), phone(1)]) {
    engine.form.typePhone(typed);
    // The label is read again after one digit and after eight. Neither may let the parcel go nor
    // use the label up, for the last scan below still has to count.
    if (typed !== phone(1)) await scan(w2, phone(2));
  }
  await scan(w2, phone(2));
  expect([rows(), engine.state.barcode, told.length]).toEqual([[w1], w2, 1]);
});

test('nor is a label lost that comes while the phone before it is being typed', async () => {
  const { engine, scan, rows } = openInbound(frameSelect);
  for (const number of [1, 2]) await scan(waybill(number), phone(number));
  // Four digits take the place of a complete phone, so the second parcel is unfinished again and
  // holds the third label up until the phone is whole.
  engine.form.typePhone('1385');
  await scan(w3, phone(3));
  expect(engine.state.barcode).toBe(w2);
  engine.form.typePhone(phone(2));
  await scan(w3, phone(3));
  expect([rows(), engine.state.barcode]).toEqual([[w2, w1], w3]);
});

describe('while a number is being typed', () => {
  // The first parcel is on the form with the number 271 just typed, and two more labels have
  // arrived within the same second.
  const type = async (page: InboundSwitches) => {
    const opened = openInbound(page);
    await opened.scan(w1, phone(1));
    for (const typed of ['2', '27', '271']) opened.engine.numbers.type(typed);
    for (const number of [2, 3]) await opened.scan(waybill(number), phone(number));
    return opened;
  };

  test.each([frameSelect, fullScreen, privacy])(
    'the next labels before the camera wait until no digit has come for a second',
    async page => {
      const { engine, rows } = await type(page);
      // Another digit comes after 999 milliseconds each time and starts the second afresh.
      // Otherwise the first parcel would leave with 271 or 2712.
      for (const typed of ['2712', '27120']) {
        await pass(999);
        expect([engine.state.barcode, rows()]).toEqual([w1, []]);
        engine.numbers.type(typed);
      }
      await pass(1000);
      // When the second is over, both waiting labels go on in turn: the first row has 27120, the
      // next 27121 and the form 27122.
      expect(engine.state).toMatchObject({
        barcode: w3,
        autoNumber: '27122',
        scanResultList: [{ number: '27121' }, { barcode: w1, number: '27120' }],
      });
    },
  );

  test('so does one that is digits away from joining because of its courier’s bills', async () => {
    const { engine, scan, hold, rows } = openInbound(frameSelect, {
      stationType: 2,
      settings: { autoObtainCompany: '2' },
    });
    // With `autoObtainCompany` '2' the companies are picked by hand, so the parcels need this
    // choice to be complete.
    engine.companies.pick({ expressId: 1 });
    await scan(w1, phone(1));
    const bills = hold('bills');
    await scan(w2, phone(2));
    for (const typed of ['2', '27']) engine.numbers.type(typed);
    // The bills no longer stand in the way, but the last digit came less than a second ago. The
    // label needs both to be over.
    await bills();
    expect(rows()).toEqual([]);
    engine.numbers.type('271');
    await pass(1000);
    expect(engine.state).toMatchObject({ barcode: w2, scanResultList: [{ number: '271' }] });
  });

  test('a waybill that is cleared and typed anew isn’t cut in two either', async () => {
    const { engine, scan, rows } = openInbound(frameSelect);
    await scan(w1, phone(1));
    // Lengths 0, 1 and 9 mean a cleared field, one character and a piece of the waybill. A label
    // that came through now would send such a piece to the batch.
    for (const length of [0, 1, 9]) engine.form.typeWaybill(w1.slice(0, length));
    await scan(w2, phone(2));
    engine.form.typeWaybill(w1);
    await pass(1000);
    expect([rows(), engine.state.barcode]).toEqual([[w1], w2]);
  });

  test('"完成" waits for nothing, nor does a label that a terminal reads', async () => {
    const { engine, opened } = await type(frameSelect);
    // Pressing "完成" says that the typing is over, so the clock needn't move. The waiting labels
    // are taken along with 272 and 273.
    void engine.batch.complete();
    await rest();
    expect(opened[0]?.params?.localScanResultList).toMatchObject([
      { number: '273' },
      { number: '272' },
      { number: '271' },
    ]);
    // At a terminal each label is pulled by hand, so the same typing doesn't hold the next two
    // back.
    expect((await type(terminalBatch)).rows()).toEqual([w2, w1]);
  });
});

describe.each<[string, InboundSwitches]>([
  ['full screen', fullScreen],
  ['frame select', frameSelect],
  ['privacy', privacy],
  ['terminal', terminalBatch],
])('what is chosen for the parcel on the form is its own although the next label comes first: %s', (_, page) => {
  // A case consists of a name, how the choice is opened, how it is made, and what the first
  // parcel's row must then hold. The last case closes the list without choosing and expects
  // nothing of its own.
  test.each<[string, (engine: InboundEngine) => unknown, (engine: InboundEngine) => unknown, object]>([
    [
      'shelf',
      engine => engine.setNow({ pickerNumberModal: true }),
      ({ numbers }) => numbers.selectPicker(['A', '3', '2']),
      { pickerValue: 'A3-2' },
    ],
    [
      'courier',
      ({ companies }) => companies.openCouriers(),
      ({ companies }) => companies.pickCourier(8),
      { selectCourier: { expId: 8 } },
    ],
    [
      'company',
      ({ companies }) => companies.openPicker(),
      ({ companies }) => {
        companies.pick({ expressId: yunda.companyId });
        companies.closePicker();
      },
      { selectCompany: yunda, selectCourier: { expId: 7 } },
    ],
    ['nothing', ({ companies }) => companies.openCouriers(), ({ companies }) => companies.closeCouriers(), {}],
  ])('%s', async (__, open, choose, own) => {
    const { engine, scan, rows } = openInbound(page);
    // Couriers 7 and 8 exist for whichever company is asked about, and 7 is preselected. That is
    // why a change of company ends with courier 7 and the courier case has to pick 8.
    engine.services.server.getCooperationCourierList = async () => ({
      cooperationCourierList: [7, 8].map(expId => ({ expId, expName: '范然' })),
      selectCourier: { expId: 7 },
    });
    const station = engine.services.station();
    engine.services.station = () => ({ ...station, expressCompanyList: [zhongtong, yunda] });
    // A picker that is open over an empty form has no parcel to guard, so the first label must get
    // through regardless.
    engine.setNow({ pickerNumberModal: true });
    await scan(w1, phone(1)); // the form was empty
    engine.setNow({ pickerNumberModal: false });
    open(engine);
    for (const number of [2, 3]) await scan(waybill(number), phone(number));
    // As long as the choice is open both labels wait; taken at once, they would leave the shelf or
    // courier to the wrong parcel.
    expect([engine.state.barcode, rows()]).toEqual([w1, []]);
    choose(engine);
    await rest();
    expect(engine.state).toMatchObject({ barcode: w3, scanResultList: [{ barcode: w2 }, { barcode: w1, ...own }] });
  });
});

test('a phone typed into a field that keeps the focus is checked when the next label comes', async () => {
  const contacts = [
    { recipientMobile: phone(1), recipientName: '陈志远' },
    { recipientMobile: phone(2), status: -1 },
  ];
  const { engine, scan } = openInbound(frameSelect, { contacts });
  for (const number of [1, 2]) {
    await scan(waybill(number));
    // The field is never left, so it is the next label that has to start the contact look-up. The
    // first phone gets its name, and the second turns out to be black-listed, so its parcel is
    // missing from the rows.
    engine.form.typePhone(phone(number));
  }
  await scan(w3, phone(3));
  expect([engine.state.scanResultList, engine.state.barcode]).toMatchObject([[{ inputName: '陈志远' }], w3]);
});

describe('完成', () => {
  // Leaves the first parcel in the batch and the second on the form, which is the usual state when
  // somebody presses "完成".
  const complete = async (page = openInbound(frameSelect)) => {
    await page.scan(w1, phone(1));
    await page.scan(w2, phone(2));
    return page;
  };
  const finish = async ({ engine, opened }: Awaited<ReturnType<typeof complete>>) => {
    void engine.batch.complete();
    void engine.batch.complete(); // a second press
    await rest();
    // Counts the openings of the next page and lists their waybills, so one entry in the result
    // means that the second press did nothing.
    const handedOver = opened.filter(({ page }) => page === 'BatchLocalNoUploadPage');
    return handedOver.map(({ params }) =>
      (params?.localScanResultList as { barcode: string }[]).map(({ barcode }) => barcode),
    );
  };

  test('hands the rows and the parcel on the form over once, and counts its number once', async () => {
    const page = await complete();
    expect(await finish(page)).toEqual([[w2, w1]]);
    // The two parcels used 17001 and 17002. A number counted twice at the hand-over would leave
    // 17004 here.
    expect(page.engine.state).toMatchObject({ barcode: '', inputPhone: '', autoNumber: '17003', scanResultList: [] });
  });

  test('waits for the checks under way and the answers to their warnings', async () => {
    const page = openInbound(frameSelect, { checks: { [w2]: { tag: 1 } } });
    const check = page.hold('check', w2);
    await complete(page);
    expect(await finish(page)).toEqual([]);
    await check();
    // The answer is a warning, so the hand-over goes on waiting, now for the operator. Once the
    // second parcel is removed, only the first is handed over.
    expect(page.opened).toEqual([]);
    page.engine.waybills.removeParcel();
    await rest();
    expect(page.opened[0]?.params?.localScanResultList).toMatchObject([{ barcode: w1 }]);
  });

  // The number 17001 belongs to the row of the first parcel, so giving it to the second makes a
  // duplicate. After each refusal `isSubmitting` is false again, so that the button can be pressed
  // once more.
  test.each<[string, (page: ReturnType<typeof openInbound>) => void, string]>([
    ['a missing number', ({ engine }) => engine.numbers.type(''), '取件码不能为空'],
    ['a code that is taken', ({ engine }) => engine.numbers.type('17001'), '包裹编号重复'],
    ['a phone that is none', ({ engine }) => engine.form.typePhone('1385'), '请输入正确的手机号'],
  ])('%s keeps everything where it is', async (_, spoil, reason) => {
    const page = await complete();
    spoil(page);
    expect(await finish(page)).toEqual([]);
    expect([page.told, page.rows(), page.engine.state.barcode, page.engine.state.isSubmitting]).toEqual([
      [reason],
      [w1],
      w2,
      false,
    ]);
  });

  test('an only parcel without its phone isn’t lost', async () => {
    const page = openInbound(frameSelect);
    await page.scan(w1);
    expect([await finish(page), page.told, page.engine.state.barcode]).toEqual([[], ['请输入正确的手机号'], w1]);
  });

  test('with a full batch the rows go and the parcel on the form stays', async () => {
    const page = await complete();
    // Fills the batch to its limit of 100 with copies of one row. Waybill and code differ in each,
    // or the rows would count as repeated.
    page.engine.set({
      scanResultList: Array.from({ length: 100 }, (_, index) => ({
        ...page.engine.state.scanResultList[0]!,
        barcode: `7800000${index}`,
        autoNumber: `A1-1-${index}`,
      })),
    });
    await page.scan(w3, phone(3));
    const [handedOver] = await finish(page);
    // The third label found no room, so the second parcel is still on the form; it must not be
    // handed over as row 101.
    expect([handedOver?.length, page.engine.state.barcode, page.rows()]).toEqual([100, w2, []]);
    // Plays the part of the next page, which has dealt with the rows. The engine takes its list
    // from the device when it appears again, and the empty list makes room.
    page.device.write('localScanResultList', '[]');
    page.engine.life.componentWillAppear();
    await page.scan(w3, phone(3)); // the label that found no room is still at hand
    expect([page.rows(), page.engine.state.barcode]).toEqual([[w2], w3]);
  });

  test('a full batch goes also when the parcel on the form lacks its phone', async () => {
    const page = openInbound(frameSelect);
    // The hundredth parcel is still on the form after this loop. The label below sends it to the
    // batch, which is then full, and stays on the form without a phone.
    for (let number = 0; number < 100; number++) await page.scan(waybill(number), phone(number));
    await page.scan(waybill(100));
    const [handedOver] = await finish(page);
    expect([handedOver?.length, page.engine.state.barcode]).toEqual([100, waybill(100)]);
  });

  test('labels read while the rows are handed over wait until the page is back', async () => {
    const page = await complete();
    void page.engine.batch.complete();
    await page.scan(w3, phone(3));
    // The form has been emptied for the hand-over. A label put on it now would land between two
    // batches, so it is kept back.
    expect(page.engine.state.barcode).toBe('');
    page.engine.life.componentWillDisappear();
    page.device.write('localScanResultList', '[]');
    page.engine.life.componentWillAppear();
    await rest();
    // The label wasn't read again: it waited in the queue and takes the empty form when the page
    // returns.
    expect([page.engine.state.barcode, page.rows()]).toEqual([w3, []]);
  });
});

test('an app that is killed after any write starts again with every stored row, and gives no number twice', async () => {
  for (let writes = 0; writes <= 8; writes++) {
    const device = new Device();
    const before = openInbound(frameSelect, { device });
    // Lets the writes of the opening finish, so that the limit set next counts only those caused
    // by scanning.
    await rest();
    device.writesLeft = writes;
    // Five labels make four rows, and each row costs two writes, which is why the limits run from
    // 0 to 8.
    for (const number of [1, 2, 3, 4, 5]) await before.scan(waybill(number), phone(number));
    device.writesLeft = Infinity;

    const { engine, rows, scan } = openInbound(frameSelect, { device });
    await rest();
    const restored = rows();
    // With 5 writes left, floor(5 / 2) = 2 rows return: `slice(2)` of [4, 3, 2, 1] gives [2, 1].
    // After an odd number the latest row is missing, so the list of rows must be the second of the
    // two writes.
    expect(restored).toEqual([4, 3, 2, 1].slice(4 - Math.floor(writes / 2)).map(waybill));
    await scan(waybill(8), phone(8));
    await scan(waybill(9), phone(9));
    expect(rows()).toEqual([waybill(8), ...restored]);
    // A set drops equal codes, so the sizes agree only if the number after a restart doesn't
    // repeat that of a restored row.
    expect(new Set(engine.state.scanResultList.map(({ autoNumber }) => autoNumber)).size).toBe(rows().length);
  }
});

// The columns are station type, open bills, whether the courier may come in, the reason shown, and
// how often the bills themselves were requested. Type 1 ignores nine bills, type 2 asks the
// operator from the first bill on, and type 4 lets three pass but bars four without requesting
// them.
test.each<[number, number, boolean, string, number]>([
  [1, 9, true, '', 0],
  [2, 0, true, '', 1],
  [2, 2, false, '该快递员有2个未结算的账单，是否允许继续入库？', 2],
  [4, 3, true, '', 0],
  [4, 4, false, '该快递员有4个未结算账单，合计金额¥123.45，快递员结算后可继续入库', 0],
])(
  'a station of type %i and a courier with %i open bills',
  async (stationType, openBills, isAllowed, reason, asked) => {
    const { engine, scan, told } = openInbound(frameSelect, { stationType, openBills });
    const ask = jest.spyOn(engine.services.server, 'getUnsettledParcelAccount');
    await scan(w1, phone(1));
    // Type 2 puts its reason into a dialog and type 4 into a toast, so the test takes whichever
    // there is.
    expect(engine.state.checkCanUploadContent || told[0] || '').toBe(reason);
    expect(await engine.bills.mayComeIn()).toBe(isAllowed);
    // Counts the requests of the scan and of `mayComeIn` together: an answer without bills is used
    // again, while one with open bills is asked for anew.
    expect(ask).toHaveBeenCalledTimes(asked);
  },
);

test('a label goes on whose courier is let in while his bills are asked for', async () => {
  const { engine, scan, hold, rows } = openInbound(frameSelect, { stationType: 2, openBills: 1 });
  await scan(w1, phone(1));
  const bills = hold('bills');
  await scan(w2, phone(2));
  // The permission overtakes the answer. When the bill is reported at last, the label must go on
  // all the same.
  engine.bills.letInToday();
  await bills();
  expect([rows(), engine.state.barcode]).toEqual([[w1], w2]);
});

test('a courier let in despite his bills is asked about no more today, and the label that waited counts', async () => {
  const { engine, scan, rows, device } = openInbound(frameSelect, { stationType: 2, openBills: 1 });
  // Gives the batch a row to begin with, so that the parcel on the form isn't its first; only the
  // waybill of that row matters here.
  engine.set({ scanResultList: [{ barcode: '78000000' } as never] });
  await scan(w1, phone(1));
  await scan(w2, phone(2));
  expect(engine.state.barcode).toBe(w1);
  engine.bills.letInToday();
  await scan(w2, phone(2));
  expect([rows()[0], engine.state.checkCanUploadModal]).toEqual([w1, false]);
  // A new page on the same device still knows the permission, so it must have been stored and not
  // merely remembered by the engine.
  const next = openInbound(frameSelect, { stationType: 2, openBills: 1, device });
  await next.scan(w3, phone(3));
  expect(next.engine.state.checkCanUploadModal).toBe(false);
});

test.each([
  ['is asked about', 2],
  ['is barred', 4],
])('the first parcel of a batch stays on the form while its courier %s', async (_, stationType) => {
  const { engine, scan, rows } = openInbound(frameSelect, { stationType, openBills: 4 });
  await scan(w1, phone(1));
  // Watched only after the first scan, whose own tone is allowed. The labels that can't go on must
  // not sound as if they had been taken.
  const tone = jest.spyOn(engine.services.voice, 'tone');
  for (const number of [2, 3]) await scan(waybill(number), phone(number));
  expect([engine.state.barcode, rows(), tone.mock.calls]).toEqual([w1, [], []]);
});

test.each<[string, InboundSwitches]>([
  ['camera', frameSelect],
  ['terminal', terminalBatch],
])('a courier who settles his bills when he is told to brings his parcels in: %s', async (_, page) => {
  // Kept in a variable because the test changes it below: the simulated server then reports
  // settled bills without the page being opened anew.
  const world = { stationType: 4, openBills: 4 };
  const { engine, scan, lookAway, rows, told } = openInbound(page, world);
  const asked = jest.spyOn(engine.services.server, 'getUnsettledParcelAccountNum');
  for (const number of [1, 2]) await scan(waybill(number), phone(number));
  expect([rows(), told.at(-1)]).toEqual([[], expect.stringContaining('快递员结算后可继续入库')]);
  const requests = asked.mock.calls.length;
  // A camera reports the label for as long as it sees it, and these repeats must not ask the
  // server each time. A terminal has no such reports.
  if (page.camera) for (let report = 0; report < 3; report++) await scan(w2, phone(2)); // the label stays before it
  expect(asked).toHaveBeenCalledTimes(requests);

  world.openBills = 0;
  // With the label out of sight, the next scan is a new attempt and asks about the bills again,
  // which have been settled meanwhile.
  lookAway();
  await scan(w2, phone(2));
  expect([rows(), engine.state.barcode]).toEqual([[w1], w2]);
});

test('labels behind a barred courier’s parcel wait for one answer about his bills, not each for its own', async () => {
  const { engine, scan, lookAway, spoken } = openInbound(terminalBatch, { stationType: 4, openBills: 4 });
  await scan(w1, phone(1));
  lookAway();
  let giveUp = () => {};
  const ask = jest.spyOn(engine.services.server, 'getUnsettledParcelAccountNum');
  // The request stays open until `giveUp` rejects it. The variable keeps only the latest request,
  // which is enough because the three labels must share one.
  ask.mockClear().mockImplementation(() => new Promise((_, reject) => (giveUp = () => reject(new Error()))));
  for (const number of [2, 3, 4]) await scan(waybill(number), phone(number));
  giveUp();
  await rest();
  // One failed answer refuses three labels, and at a terminal each of them has to be heard.
  expect([ask.mock.calls.length, spoken.filter(phrase => phrase === '错误').length]).toEqual([1, 3]);
});

test.each<[string, InboundSwitches, string[]]>([
  ['camera', frameSelect, []],
  ['terminal', terminalBatch, ['错误']],
])(
  'a label counts when it is read again after the network failed at the courier’s bills: %s',
  async (_, page, told) => {
    const { engine, scan, rows, spoken } = openInbound(page, { stationType: 2 });
    const { server } = engine.services;
    const ask = server.getUnsettledParcelAccount;
    server.getUnsettledParcelAccount = () => Promise.reject(new Error('无法连接网络，请检查WiFi或移动网络是否可用。'));
    await scan(w1, phone(1));
    const phrases = spoken.length;
    await scan(w2, phone(2));
    // At a camera the label is simply read again, so nothing is said. At a terminal somebody must
    // learn that the label has to be scanned once more.
    expect([rows(), engine.state.barcode, spoken.slice(phrases)]).toEqual([[], w1, told]);
    server.getUnsettledParcelAccount = ask;
    await scan(w2, phone(2));
    expect([rows(), engine.state.barcode]).toEqual([[w1], w2]);
  },
);

test('a row that was given the waybill of another can be corrected again by itself', async () => {
  const { engine, scan, device } = openInbound(frameSelect);
  for (const number of [1, 2, 3]) await scan(waybill(number), phone(number));
  const correct = (barcode: string) => {
    engine.batch.edit(engine.state.scanResultList[1]!);
    engine.batch.type({ barcode });
    engine.batch.saveEdit();
  };
  // For a moment two rows carry the same waybill. The second correction must find its row by
  // itself, since a search by waybill could change the other one.
  correct(w2);
  correct('78108489537499');
  expect(engine.state.scanResultList).toMatchObject([
    { barcode: w2, inputPhone: phone(2) },
    { barcode: '78108489537499', inputPhone: phone(1) },
  ]);
  await rest();
  expect(device.read('localScanResultList')).toEqual(engine.state.scanResultList);
});

test('a row that gets another phone by hand keeps the name that was shown, but not the last recipient’s comment', async () => {
  const contacts = [{ recipientMobile: phone(1), recipientName: '陈志远', recipientLabel: '三楼' }];
  const { engine, scan } = openInbound(frameSelect, { contacts });
  for (const number of [1, 2]) await scan(waybill(number), phone(number));
  const [row] = engine.state.scanResultList;
  expect(row?.recipientLabel).toBe('三楼');
  engine.batch.edit(row!);
  engine.batch.type({ inputPhone: phone(9) });
  engine.batch.saveEdit();
  // The label belongs to the recipient with the old phone and is emptied. The name stays because
  // the operator saw it when saving, and the code doesn't change with the phone here.
  expect(engine.state.scanResultList).toMatchObject([
    { inputPhone: phone(9), inputName: '陈志远', recipientLabel: '', autoNumber: row?.autoNumber },
  ]);
});

test('a parcel of the batch can be scanned anew once its row is deleted', async () => {
  const { engine, scan, lookAway, rows, told } = openInbound(frameSelect);
  for (const number of [1, 2]) await scan(waybill(number), phone(number));
  lookAway();
  // The first parcel is already a row, so its label is refused; read twice without looking away,
  // it is still one toast.
  for (const number of [1, 1]) await scan(waybill(number), phone(number));
  expect(told).toEqual(['运单号重复']);
  engine.batch.deleteItemPress(engine.state.scanResultList[0]!, 'left');
  lookAway();
  await scan(w1, phone(1));
  // After the deletion the label is new again: it takes the form and sends the second parcel to
  // the batch.
  expect([rows(), engine.state.barcode]).toEqual([[w2], w1]);
});

describe.each([
  ['picked by hand', '2'],
  ['recognised', '1'],
])('late couriers of a company %s', (_, autoObtainCompany) => {
  const open = async (world: Parameters<typeof openInbound>[1] = {}) => {
    const opened = openInbound(frameSelect, { settings: { autoObtainCompany }, ...world });
    // Held before the company is picked, for picking already asks for the couriers.
    const answer = opened.hold('couriers');
    if (autoObtainCompany === '2') opened.engine.companies.pick({ expressId: 1 });
    for (const number of [1, 2, 3]) await opened.scan(waybill(number), phone(number));
    return { ...opened, answer };
  };

  test('reach the form and every row', async () => {
    const { engine, answer, rows } = await open();
    expect(rows()).toEqual([w2, w1]);
    await answer();
    const { selectCompany, selectCourier, scanResultList } = engine.state;
    expect([selectCompany, selectCourier]).toEqual([zhongtong, { expId: 7, expName: '范然' }]);
    // The one answer must fill in the rows too, since they left the form before their courier was
    // known.
    expect(scanResultList).toMatchObject([{ selectCourier: { expId: 7 } }, { selectCourier: { expId: 7 } }]);
  });

  test('hold the next label up where their bills are looked at', async () => {
    const { engine, answer, rows } = await open({ stationType: 2, openBills: 1 });
    // Whose bills to look at isn't known before the couriers are there, so not even the first
    // parcel may join. The answer then leads to the question, which holds it up further.
    expect(rows()).toEqual([]);
    await answer();
    expect([engine.state.checkCanUploadModal, rows()]).toEqual([true, []]);
  });
});

test('couriers that can’t be had leave those of the same company, but never another one’s', async () => {
  const { engine, scan } = openInbound(frameSelect);
  const { services } = engine;
  const station = services.station();
  services.station = () => ({ ...station, expressCompanyList: [{ ...zhongtong, companyId: 2 }] });
  await scan(w1, phone(1));
  // An empty list is what comes when the couriers can't be had. The next parcel of the same
  // company keeps courier 7, while picking company 2 drops him.
  services.server.getCooperationCourierList = async () => ({ cooperationCourierList: [], selectCourier: {} });
  await scan(w2, phone(2));
  expect(engine.state.selectCourier.expId).toBe(7);
  engine.companies.pick({ expressId: 2 });
  expect(engine.state).toMatchObject({ selectCourier: {}, cooperationCourierList: [] });
});

test('a row keeps the courier of the company that was picked for it', async () => {
  const { engine, scan } = openInbound(frameSelect);
  const { services } = engine;
  const station = services.station();
  services.station = () => ({ ...station, expressCompanyList: [{ ...zhongtong, companyId: 2 }] });
  const answers: (() => void)[] = [];
  services.server.getCooperationCourierList = companyId => {
    const courier = { expId: Number(companyId) * 10, expName: '范然' };
    // The answers are collected newest first, so the oldest request, made for the first company,
    // is answered last. It must not overwrite courier 20, who belongs to the company picked for
    // the row.
    return new Promise(resolve =>
      answers.unshift(() => resolve({ cooperationCourierList: [courier], selectCourier: courier })),
    );
  };
  await scan(w1, phone(1));
  engine.companies.pick({ expressId: 2 });
  await scan(w2, phone(2));
  for (const answer of answers) {
    answer();
    await rest();
  }
  expect(engine.state.scanResultList[0]?.selectCourier?.expId).toBe(20);
});

test('a batch bills the courier who was chosen for each parcel, and names none who isn’t known', async () => {
  const { engine, scan } = openInbound(frameSelect);
  const [fan, yuan] = [
    { expId: 7, expName: '范然' },
    { expId: 8, expName: '袁二' },
  ];
  engine.services.server.getCooperationCourierList = async () => ({
    cooperationCourierList: [fan, yuan],
    selectCourier: fan,
  });
  await scan(w1, phone(1));
  await scan(w2, phone(2));
  // The second parcel is on the form at this point, so courier 8 is his alone and the first row
  // keeps 7.
  await engine.companies.pickCourier(8);
  engine.services.server.getCooperationCourierList = async () => ({ cooperationCourierList: [], selectCourier: {} });
  await scan(w3, phone(3));
  engine.set({ selectCourier: {} });
  await scan(waybill(4), phone(4));
  const rows = engine.state.scanResultList;
  // Turning the request into JSON drops undefined fields, so the third parcel must show no `expId`
  // at all, just as the server would receive it.
  const sent = JSON.stringify(batchRequest(rows, {}).packetInfo.map(({ mailNo, expId }) => ({ mailNo, expId })));
  expect(JSON.parse(sent)).toEqual([{ mailNo: w3 }, { mailNo: w2, expId: 8 }, { mailNo: w1, expId: 7 }]);
  expect(sentAs({ ...rows[2]!, selectCourier: yuan })).toBe(sentAs(rows[2]!)); // he doesn't make it another parcel
});

test('without a network no parcel inherits the company before it', async () => {
  const page = openInbound(frameSelect);
  await page.scan(w1, phone(1));
  page.engine.services.server.getCompanyByMail = () => Promise.reject(new Error('网络连接异常，请检查网络'));
  await page.scan(w2, phone(2));
  expect([page.engine.state.selectCompany, page.spoken.at(-1)]).toEqual([{}, '新用户请核对']);
  await page.scan(w3, phone(3));
  // The second parcel stays without a company instead of taking over the first one's, so the third
  // label is refused with that very reason.
  expect([page.rows(), page.engine.state.barcode, page.told]).toEqual([[w1], w2, ['快递品牌不能为空']]);
});
