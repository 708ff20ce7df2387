import { frameSelect, terminalBatch, type InboundSwitches } from './switches';
import { openInbound, phone, rest, waybill } from './testing';

const [w1, w2] = [waybill(1), waybill(2)];

describe.each<[string, InboundSwitches]>([
  ['camera', frameSelect],
  ['terminal', terminalBatch],
])('the back key on a batch page: %s', (_, page) => {
  const open = async (world: Parameters<typeof openInbound>[1] = {}) => {
    const opened = openInbound(page, world);
    const press = async () => {
      opened.engine.life.onBackPressed();
      await rest();
      return { asks: opened.engine.state.noSaveListModal, isLeft: opened.opened.some(({ page }) => page === 'back') };
    };
    return { ...opened, press };
  };

  test('lets a complete parcel join the list before it asks', async () => {
    const { scan, hold, rows, press, device, engine } = await open();
    const recognise = hold('company', w1);
    await scan(w1, phone(1));
    await press();
    await recognise();
    expect([rows(), engine.state.noSaveListModal]).toEqual([[w1], true]);
    expect(device.read('localScanResultList')).toMatchObject([{ barcode: w1 }]);
  });

  test('takes a parcel along that can join by the next press, and a label that still waits for its turn', async () => {
    const { engine, scan, press, rows } = await open();
    for (const number of [1, 2]) await scan(waybill(number), phone(number));
    engine.numbers.type('17001');
    expect(await press()).toEqual({ asks: false, isLeft: false });
    engine.numbers.type('17002');
    expect([await press(), rows()]).toEqual([{ asks: true, isLeft: false }, [w2, w1]]);
    engine.set({ noSaveListModal: false });
    void scan(waybill(3), phone(3));
    expect([await press(), rows().length]).toEqual([{ asks: true, isLeft: false }, 3]);
  });

  test('keeps the page open for a parcel that can’t join, and closes it with the next press', async () => {
    const { engine, scan, press, told } = await open();
    await scan(w1, phone(1));
    await scan(w2, phone(2));
    engine.numbers.type('17001');
    expect([await press(), told, engine.state.isSubmitting]).toEqual([
      { asks: false, isLeft: false },
      ['包裹编号重复'],
      false,
    ]);
    expect(await press()).toEqual({ asks: true, isLeft: false });
    engine.life.leave();
    expect(await press()).toMatchObject({ isLeft: true });
  });

  test('loses an incomplete one without a word', async () => {
    const { scan, press, told } = await open();
    await scan(w1);
    expect([await press(), told]).toEqual([{ asks: false, isLeft: true }, []]);
  });
});
