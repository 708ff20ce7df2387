import { frameSelect, fullScreen, privacy, terminalBatch, terminalSingle, type InboundSwitches } from './switches';
import { openInbound, phone, rest, waybill, zhongtong } from './testing';

const [w1, w2] = [waybill(1), waybill(2)];
const corrected = waybill(9);
const known = { recipientMobile: phone(1), recipientName: '陈志远' };
type Page = ReturnType<typeof openInbound>;

/** Returns how to say something to the open microphone. */
function listen({ services }: Page['engine']) {
  let understand = (_payload: string) => {};
  services.listen = (event, handler) => {
    if (event === 'onSpeechRecognitionText') understand = handler as typeof understand;
    return () => {};
  };
  return (value: string) => understand(JSON.stringify({ value }));
}

describe.each<[string, InboundSwitches]>([
  ['frame select', frameSelect],
  ['privacy', privacy],
  ['terminal', terminalSingle],
])('a save on the page "%s"', (_, page) => {
  test.each<[string, (page: Page) => void, object]>([
    ['phone', ({ engine }) => engine.form.typePhone(phone(8)), { mailNo: w1, recipientMobile: phone(8) }],
    ['waybill', ({ engine }) => engine.form.typeWaybill(corrected), { mailNo: corrected, recipientMobile: phone(7) }],
  ])(
    'stores the name and number that were typed, after one digit of the %s was corrected',
    async (_, correct, packet) => {
      const opened = openInbound(page, { params: { type: 'one' }, settings: { parcelEncodeType: '3' } });
      await opened.scan(w1, phone(7));
      opened.engine.form.typeName('李雷');
      opened.engine.numbers.type('88');
      correct(opened);
      await opened.engine.saving.savePacket();
      expect(opened.saved).toMatchObject([{ packetInfo: [{ ...packet, recipientName: '李雷', num: '88' }] }]);
    },
  );

  test('replaces what was found for the phone before its correction', async () => {
    const { engine, scan, saved } = openInbound(page, { params: { type: 'one' }, contacts: [known] });
    await scan(w1, phone(1));
    expect(engine.state.inputName).toBe('陈志远');
    engine.form.typePhone(phone(8));
    await engine.saving.savePacket();
    expect(saved).toMatchObject([{ packetInfo: [{ recipientMobile: phone(8), recipientName: '' }] }]);
  });
});

test.each([frameSelect, fullScreen, privacy])(
  'an emptied phone stands for the contact’s, but not for a waybill that was typed over the first',
  async page => {
    const send = async (change = (_engine: Page['engine']) => {}) => {
      const { engine, scan, saved, told } = openInbound(page, { params: { type: 'one' }, contacts: [known] });
      await scan(w1, phone(1));
      engine.form.typePhone('');
      change(engine);
      await engine.saving.savePacket();
      return [...saved.map(({ packetInfo }) => packetInfo[0]?.recipientMobile), ...told];
    };
    expect(await send()).toEqual([phone(1)]);
    for (const enter of ['typeWaybill', 'enterWaybill'] as const)
      expect(await send(({ form }) => form[enter](corrected))).toEqual(['信息填写不完整']);
  },
);

describe.each<[string, InboundSwitches]>([
  ['frame select', frameSelect],
  ['full screen', fullScreen],
  ['privacy', privacy],
  ['terminal', terminalBatch],
])('the contact of the parcel before a typed waybill: %s', (_, page) => {
  const masked = '159****6892';
  const typeOver = async (mobile = '') => {
    const opened = openInbound(page, {
      params: { type: 'one' },
      settings: { substituteSms: '1' },
      contacts: [{ ...known, recipientLabel: '三楼' }],
      phones: { [corrected]: { mobile, substituteSms: '1' } },
    });
    const { form } = opened.engine;
    await opened.scan(w1, phone(1));
    form.typeWaybill(corrected);
    form.leaveWaybill();
    await rest();
    form.leavePhone();
    await rest();
    form.typePhone('');
    return opened;
  };

  test('isn’t meant by its emptied phone, though that was looked at again', async () => {
    const { engine, saved, told } = await typeOver();
    await engine.saving.savePacket();
    expect([saved, told]).toEqual([[], ['信息填写不完整']]);
  });

  test('leaves neither name nor label to the phone that the express company gives', async () => {
    const { engine, saved } = await typeOver(masked);
    engine.form.leaveWaybill();
    await engine.saving.savePacket();
    expect(saved).toMatchObject([{ packetInfo: [{ recipientMobile: masked, recipientName: '', comment: '' }] }]);
  });
});

test('nor does the contact of an emptied phone leave them to another that comes for the same waybill', async () => {
  const { engine, scan, hold, saved } = openInbound(fullScreen, {
    params: { type: 'one' },
    settings: { substituteSms: '1' },
    contacts: [{ ...known, recipientLabel: '三楼' }],
    phones: { [w1]: { mobile: '159****6892', substituteSms: '1' } },
  });
  const lookUp = hold('phone', w1);
  await scan(w1, phone(1));
  engine.form.leavePhone();
  await rest();
  engine.form.typePhone('');
  await lookUp();
  engine.form.leaveWaybill();
  await engine.saving.savePacket();
  expect(saved).toMatchObject([{ packetInfo: [{ recipientMobile: '159****6892', recipientName: '', comment: '' }] }]);
});

test('nor does an emptied phone stand for one that the express company has contradicted', async () => {
  const { engine, scan, hold, saved, told } = openInbound(frameSelect, {
    params: { type: 'one' },
    contacts: [known],
    phones: { [w1]: { mobile: '159****6892' } },
  });
  const lookUp = hold('phone', w1);
  await scan(w1, phone(1));
  engine.form.leavePhone();
  await rest();
  await lookUp();
  await engine.saving.savePacket();
  expect([saved, told, engine.state.inputName]).toEqual([[], ['信息填写不完整'], '']);
});

test.each<[string, InboundSwitches, string]>([
  ['frame select', frameSelect, ''],
  ['frame select, single', frameSelect, 'one'],
  ['full screen', fullScreen, ''],
  ['privacy, single', privacy, 'one'],
  ['terminal', terminalBatch, ''],
])(
  'a waybill that was pasted or typed with other characters is whole, and its parcel stays: %s',
  async (_, page, type) => {
    for (const typed of [`${w1} `, `${w1}.`, ` ${w1.slice(0, 6)} ${w1.slice(6)}\n`]) {
      const { engine, scan, rows } = openInbound(page, { params: { type } });
      await rest();
      engine.form.typeWaybill(typed);
      engine.form.leaveWaybill();
      engine.form.typePhone(phone(1));
      engine.form.leavePhone();
      await rest();
      await scan(w2, phone(2));
      expect([...rows(), engine.state.barcode]).toEqual(type ? [w1] : [w1, w2]);
    }
  },
);

test.each([frameSelect, terminalBatch])(
  'a waybill that a keyboard gave in small letters is known again by its label',
  async page => {
    const { engine, scan, rows } = openInbound(page);
    engine.services.server.getCompanyByMail = async () => zhongtong;
    engine.form.typeWaybill('yt8861234567890');
    engine.form.leaveWaybill();
    engine.form.typePhone(phone(1));
    engine.form.leavePhone();
    await scan('YT8861234567890', phone(1));
    expect([engine.state.barcode, rows()]).toEqual(['YT8861234567890', []]);
  },
);

test('a web address that was scanned passes for no waybill', async () => {
  const { engine } = openInbound(terminalSingle);
  engine.form.enterWaybill(`https://example.org/${w1}`);
  expect(engine.state.barcode).toBe(`https://example.org/${w1}`);
});

test('a label that is read again for its phone leaves the name and number that were typed', async () => {
  const { engine, scan, saved } = openInbound(terminalSingle, { settings: { parcelEncodeType: '3' } });
  await scan(w1);
  engine.form.typeName('李雷');
  engine.numbers.type('88');
  await scan(w1, phone(1));
  await engine.saving.savePacket();
  expect(saved).toMatchObject([{ packetInfo: [{ recipientMobile: phone(1), recipientName: '李雷', num: '88' }] }]);
});

test('a label that is still before the camera doesn’t overwrite the phone that is being corrected', async () => {
  const { engine, scan } = openInbound(frameSelect);
  await scan(w1, phone(1));
  engine.form.typePhone('138571286');
  for (const number of [2, 1]) await scan(waybill(number), phone(number));
  expect(engine.state).toMatchObject({ barcode: w1, inputPhone: '138571286' });
});

test('what was typed for a parcel that is taken out goes with it, also when it had no phone yet', async () => {
  const { engine, scan } = openInbound(frameSelect, {
    settings: { parcelEncodeType: '3' },
    checks: { [w1]: { tag: 3 } },
  });
  await scan(w1);
  engine.form.typeName('李雷');
  engine.numbers.type('88');
  engine.waybills.removeParcel();
  engine.form.enterWaybill(w2);
  await rest();
  expect(engine.state).toMatchObject({ barcode: w2, inputName: '', autoNumber: '7402' });
});

test('a typed name goes into the row although the phone is corrected last, and late replies leave it there', async () => {
  const { engine, scan, hold } = openInbound(terminalBatch, {
    contacts: [known],
    phones: { [w1]: { mobile: phone(1) } },
  });
  const lookUp = hold('phone', w1);
  await scan(w1, phone(7));
  engine.form.typeName('李雷');
  engine.form.typePhone(phone(8));
  await scan(w2, phone(2));
  await lookUp();
  expect(engine.state.scanResultList).toMatchObject([{ inputPhone: phone(8), inputName: '李雷' }]);
});

test('a phone corrected while the company is recognised isn’t put back to the label’s', async () => {
  const { engine, scan, hold } = openInbound(frameSelect, { phones: { [w1]: { mobile: phone(7) } } });
  const recognise = hold('company', w1);
  await scan(w1, phone(7));
  engine.form.typePhone(phone(8));
  await recognise();
  expect(engine.state.inputPhone).toBe(phone(8));
});

test.each([
  ['stays', '2'],
  ['follows the phone', '4'],
])('the row editor writes only what was changed in it, also when a late reply came and the code %s', async (_, way) => {
  const { engine, scan, hold } = openInbound(frameSelect, {
    settings: { parcelEncodeType: way },
    phones: { [w1]: { mobile: phone(1) } },
  });
  const lookUp = hold('phone', w1);
  for (const number of [7, 2]) await scan(waybill(number === 7 ? 1 : number), phone(number));
  engine.batch.edit(engine.state.scanResultList[0]!);
  engine.batch.type({ inputName: '李雷' });
  await lookUp();
  engine.batch.saveEdit();
  await rest();
  expect(engine.state.scanResultList).toMatchObject([{ barcode: w1, inputPhone: phone(1), inputName: '李雷' }]);
});

test.each([
  ['the same phone', 'has contradicted it', phone(1), '159****8888'],
  ['the same phone', 'has found another', phone(1), phone(9)],
  ['another phone', 'has found a third one', phone(8), phone(9)],
])(
  'a row gets %s, typed in its editor after the express company %s; name and code stay as shown there',
  async (_, __, inputPhone, mobile) => {
    const { engine, scan, hold } = openInbound(frameSelect, {
      settings: { parcelEncodeType: '4' },
      contacts: [{ recipientMobile: phone(9), recipientName: '王芳', recipientLabel: '五楼', status: 2 }],
      phones: { [w1]: { mobile } },
    });
    const lookUp = hold('phone', w1);
    for (const number of [1, 2]) await scan(waybill(number), phone(number));
    const [row] = engine.state.scanResultList;
    engine.batch.edit(row!);
    await lookUp();
    for (const text of ['', inputPhone]) engine.batch.type({ inputPhone: text });
    engine.batch.saveEdit();
    expect(engine.state.scanResultList).toEqual([{ ...row, inputPhone, typed: { inputPhone } }]);
  },
);

test.each([
  ['another phone', {}, { inputPhone: phone(9) }],
  ['the same phone', { mobile: '159****8888' }, { inputPhone: phone(1), inputName: '陈志远' }],
])('a row keeps %s, typed in its editor, when the look-up answers later', async (_, found, kept) => {
  const { engine, scan, hold } = openInbound(frameSelect, { contacts: [known], phones: { [w1]: found } });
  const lookUp = hold('phone', w1);
  for (const number of [1, 2]) await scan(waybill(number), phone(number));
  engine.batch.edit(engine.state.scanResultList[0]!);
  engine.batch.type({ inputPhone: kept.inputPhone });
  engine.batch.saveEdit();
  await lookUp();
  expect(engine.state.scanResultList).toMatchObject([kept]);
});

test.each([
  ['4', phone(1).slice(7)],
  ['8', '177401'],
])('a number by way %s is the parcel’s own on every shelf, also on one that was used today', async (way, number) => {
  const { engine, scan, saved } = openInbound(frameSelect, {
    params: { type: 'one' },
    settings: { parcelEncodeType: way },
  });
  for (const label of [2, 1]) {
    await scan(waybill(label), phone(label));
    engine.intake.scanHjCallback(JSON.stringify({ type: 'hj', code: `${label}-1` }));
    await rest();
    engine.numbers.selectPicker(['A', '2', '1']);
    await engine.saving.savePacket();
  }
  expect(saved[1]).toMatchObject({ packetInfo: [{ frameCode: 'A2-1', num: number }] });
});

/** Both ways in which a label is read, and what they say of the parcel's own. */
describe.each<[string, InboundSwitches, string, string[]]>([
  ['camera', frameSelect, '', []],
  ['camera, single', frameSelect, 'one', []],
  ['terminal', terminalBatch, '', ['单号重复']],
  ['terminal, single', terminalSingle, '', ['单号重复']],
])('while a waybill is being typed: %s', (_, page, type, ofOwn) => {
  const hold = async (typed: string) => {
    const opened = openInbound(page, { params: { type } });
    await opened.scan(w1, phone(1));
    opened.engine.form.typeWaybill(typed);
    await opened.scan(w2, phone(2));
    return opened;
  };

  test.each([w1.slice(0, 3), w1.slice(0, -1)])('a label is held up behind "%s"', async typed => {
    const { engine, told, spoken, rows } = await hold(typed);
    expect([engine.state.barcode, rows(), told, spoken.at(-1)]).toEqual([typed, [], ['请检查单号'], '错误']);
  });

  test('the parcel’s own label changes nothing, and the next takes it along once it is whole', async () => {
    const { engine, scan, told, rows } = await hold(w1.slice(0, -1));
    engine.form.typeWaybill(corrected);
    await scan(w1, phone(1));
    await scan(w1);
    expect([engine.state.barcode, rows(), [...new Set(told)]]).toEqual([corrected, [], ['请检查单号', ...ofOwn]]);
    if (engine.isSingle) return;
    await scan(w2, phone(2));
    expect([engine.state.barcode, rows()]).toEqual([w2, [corrected]]);
  });

  test.each<[string, (page: Page) => void]>([
    ['the emptied field', ({ engine }) => engine.form.typeWaybill('')],
    ['a reset', ({ engine }) => engine.form.resetData()],
  ])('%s lets the label in', async (_, free) => {
    const opened = await hold(w1.slice(0, 3));
    free(opened);
    await opened.scan(w2, phone(2));
    expect(opened.engine.state.barcode).toBe(w2);
  });
});

test('a label is held up also after a press that couldn’t store the unfinished waybill: its field keeps the focus', async () => {
  for (const typed of [w1.slice(0, 3), w1.slice(0, -1)]) {
    const save = () => Promise.reject(new Error('系统繁忙'));
    const { engine, scan, told } = openInbound(terminalSingle, { save });
    await scan(w1, phone(1));
    engine.form.typeWaybill(typed);
    await engine.saving.savePacket();
    await scan(w2, phone(2));
    expect([engine.state.barcode, told.at(-1)]).toEqual([typed, '请检查单号']);
    engine.form.leaveWaybill();
    engine.form.reset();
    await scan(w2, phone(2));
    expect(engine.state.barcode).toBe(w2);
  }
});

test('a label in view waits for a waybill that is typed anew: only the operator knows where that ends', async () => {
  const { engine, scan, told } = openInbound(frameSelect);
  await rest();
  for (const length of [3, 9, 10]) {
    engine.form.typeWaybill(w1.slice(0, length));
    await scan(w2, phone(2));
  }
  expect([engine.state.barcode, told]).toEqual([w1.slice(0, 10), ['请检查单号']]);
});

test('a phone that was typed as it was stays whatever the look-up under way finds', async () => {
  const { engine, scan, hold } = openInbound(frameSelect, { phones: { [w1]: { mobile: phone(9) } } });
  const lookUp = hold('phone', w1);
  await scan(w1, phone(1));
  for (const typed of [phone(1).slice(0, -1), phone(1)]) engine.form.typePhone(typed);
  await lookUp();
  expect(engine.state.inputPhone).toBe(phone(1));
});

test.each<[string, number, string, string[], string, string[]]>([
  ['the company', 1, w1.slice(0, -1), [], w1.slice(0, -1), ['请检查单号']],
  ['the company', 1, corrected, [corrected], w2, []],
  ['the courier’s bills', 2, w1.slice(0, -1), [], w1.slice(0, -1), ['请检查单号']],
  ['the courier’s bills', 2, corrected, [corrected], w2, []],
])(
  'a label that waits for %s meets the waybill as it is typed by then: station type %i, "%s"',
  async (_, stationType, typed, joined, onForm, toasts) => {
    const settings = { autoObtainCompany: stationType === 2 ? '2' : '1' };
    const { engine, scan, hold, rows, told } = openInbound(frameSelect, { stationType, settings });
    const answers = [hold('company', w1), hold('bills')];
    if (stationType === 2) engine.companies.pick({ expressId: 1 });
    for (const number of [1, 2]) await scan(waybill(number), phone(number));
    engine.form.typeWaybill(typed);
    for (const answer of answers) await answer();
    expect([rows(), engine.state.barcode, told]).toEqual([joined, onForm, toasts]);
  },
);

test.each([frameSelect, fullScreen, privacy, terminalBatch, terminalSingle])(
  'a piece of a waybill that was left on the form makes room for every label, its own and one behind rows too',
  async page => {
    for (const type of ['one', '']) {
      const { engine, scan, told, rows } = openInbound(page, { params: { type } });
      const leave = (piece: string) => {
        engine.form.typeWaybill(piece);
        engine.form.leaveWaybill();
      };
      leave('7');
      await scan(w1, phone(1));
      leave(w1.slice(0, 7));
      await scan(w1);
      engine.form.typePhone(phone(1));
      if (engine.isSingle) engine.form.reset();
      await scan(w2, phone(2));
      leave('7');
      await scan(corrected, phone(3));
      expect([engine.state.barcode, rows(), told]).toEqual([corrected, engine.isSingle ? [] : [w1], []]);
    }
  },
);

test.each([frameSelect, fullScreen, privacy, terminalBatch])(
  'a phone that is spoken for a parcel never goes to the next one, whose label was read meanwhile',
  async page => {
    const { engine, scan, spoken } = openInbound(page);
    const understand = listen(engine);
    await scan(w1, phone(1));
    await engine.voiceInput.startSpeechRecognition('phone');
    await scan(w2, phone(2));
    understand(phone(9));
    await rest();
    engine.voiceInput.abort();
    expect([engine.state.barcode, engine.state.inputPhone, spoken.at(-1)]).toEqual([w2, phone(2), '错误']);
  },
);

test('nor does a company that is picked for one which a late check has taken out', async () => {
  const { engine, scan, spoken } = openInbound(frameSelect);
  await scan(w1, phone(1));
  engine.companies.openPicker();
  engine.form.takeOut(w1);
  await scan(w2, phone(2));
  engine.companies.pick({ expressId: 3 });
  await rest();
  expect([engine.state.barcode, engine.state.selectCompany, spoken.at(-1)]).toEqual([w2, zhongtong, '错误']);
});

describe('a waybill that is spoken, or read on another page,', () => {
  const entered = { barcode: w2, inputPhone: '', inputName: '' };
  const kept = { barcode: w1, inputPhone: phone(1) };
  const refusal = `单号：${w1},请提交入库`;
  test.each<[string, InboundSwitches, string, object, string[]]>([
    ['is the next label of a batch', frameSelect, '', entered, [w1]],
    ['is the next label of a batch', fullScreen, '', entered, [w1]],
    ['is the next label of a batch', terminalBatch, '', entered, [w1]],
    ['takes the place of a single parcel at a terminal', terminalSingle, '', entered, []],
    ['is heard to wait for a single parcel on a camera page', frameSelect, 'one', kept, []],
    ['is heard to wait for a single parcel on a camera page', fullScreen, 'one', kept, []],
  ])('%s', async (_, page, type, form, joined) => {
    const { engine, scan, rows, spoken, told } = openInbound(page, { params: { type }, contacts: [known] });
    await scan(w1, phone(1));
    engine.form.enterWaybill(w2);
    await rest();
    expect([engine.state, rows(), told]).toMatchObject([form, joined, form === kept ? [refusal] : []]);
    if (form === kept) expect(spoken.at(-1)).toBe('错误');
  });

  test.each<[string, InboundSwitches, string[], string, string[], string[]]>([
    ['behind another of the batch', frameSelect, [w1], w2, [w1], ['中通', '新用户请核对', '中通']],
    ['behind one that waits for a press', terminalSingle, [w1], w1, [], ['中通', '新用户请核对', '错误']],
    ['on an empty form', terminalSingle, [], w2, [], ['中通', '错误']],
  ])('counts once, when it is whole: %s', async (_, page, labels, onForm, joined, heard) => {
    const { engine, scan, hold, rows, spoken } = openInbound(page);
    await rest();
    engine.saving.setAutoPacket(true);
    const recognise = hold('company', w1);
    for (const label of labels) await scan(label, phone(1));
    const understand = listen(engine);
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'] });
    await engine.voiceInput.startSpeechRecognition('barcode');
    for (let length = 1; length <= w2.length; length++) {
      understand(w2.slice(0, length));
      await rest();
    }
    jest.runAllTimers();
    jest.useRealTimers();
    await recognise();
    expect([engine.state.barcode, rows(), spoken]).toEqual([onForm, joined, heard]);
    expect(engine.state.showSpeechRecogModal).toBe(false);
  });

  test.each([frameSelect, terminalBatch])('has its own label from the moment in which that is read', async page => {
    const { engine, scan, lookAway, rows } = openInbound(page);
    await scan(w1);
    engine.form.enterWaybill(w2);
    await rest();
    await scan(w2, phone(2));
    lookAway();
    await scan(w1, phone(1));
    expect([rows(), engine.state.barcode]).toEqual([[w2], w1]);
  });

  test.each([frameSelect, fullScreen, privacy, terminalBatch])(
    'is the next label again behind one that took its place and has found its phone since',
    async page => {
      const { engine, scan, rows } = openInbound(page, {
        settings: { substituteSms: '1' },
        phones: { [w2]: { mobile: phone(2) } },
      });
      await scan(w1);
      for (const mailNo of [w2, w1]) {
        engine.form.enterWaybill(mailNo);
        await rest();
      }
      expect([rows(), engine.state]).toMatchObject([[w2], { barcode: w1, inputPhone: '' }]);
    },
  );

  test.each([frameSelect, fullScreen, privacy, terminalBatch])('is heard to be listed already', async page => {
    const { engine, scan, spoken, rows } = openInbound(page);
    await scan(w1, phone(1));
    await scan(w2, phone(2));
    engine.form.reset();
    engine.form.enterWaybill(w1);
    await rest();
    expect([engine.state.barcode, rows(), spoken.at(-1)]).toEqual(['', [w1], '运单号重复']);
  });

  test.each(['', '7'])('takes the phone on the form where the waybill before is only "%s"', async piece => {
    const { engine } = openInbound(terminalSingle);
    engine.form.typeWaybill(piece);
    engine.form.typePhone(phone(1));
    engine.form.enterWaybill(w2);
    await rest();
    expect(engine.state).toMatchObject({ barcode: w2, inputPhone: phone(1) });
  });

  test('is only a correction where the phone is yet to come', async () => {
    const { engine, scan } = openInbound(terminalBatch);
    await scan(w1);
    engine.form.typeName('李雷');
    engine.form.enterWaybill(w2);
    await rest();
    expect(engine.state).toMatchObject({ barcode: w2, inputName: '李雷' });
  });
});
