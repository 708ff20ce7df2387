/*
 * Runs the printing code through its exported functions, with the network transport and the native
 * printer module replaced, and checks three results: the requests sent, the jobs handed to the
 * printer and the toasts shown. A canned reply goes in through the fetchAPI mock, passes through
 * the real request, command and connection code, and comes out as printData calls or as texts in
 * `toasts`. Time is faked, so delays, timeouts and late replies are played by advancing the clock.
 * The toast timing, the printer's turn and the last job of a printer live in module variables that
 * outlast a test, so each test starts an hour later and ends by running off what still waits.
 */
import { fetchAPI } from '@/app/request/transport';
import { settled } from '@/app/store/hooks';
import type { Dispatchable } from '@/app/store/middleware';
import type { ChosenPrinter } from '@/app/store/printerRecord';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { AppAlert, setToastView } from '@/common/base/toast';
import { PrinterUtils } from '@/native/modules';
import {
  choosePrinter,
  followChosenPrinter,
  getPrinterTypeName,
  restoreLastPrinter,
  setLastPrinterInfo,
} from './chosenPrinter';
import { getLabelText, initConnectPrint, printBatchLabels, printLabelCmd } from './inboundLabels';
import { getCmdPrintList, getLabelCmdPrintList, getShelfCmdPrintList } from './printCommands';
import { connectPrinter, disconnectPrinter, printOrderUtils } from './printerConnection';
import { tellReason } from './reasons';
import { getCopyOrderApi, getWayBill } from './sendOrderNumbers';

// Jest lifts these calls above the imports, so the modules under test load with the replacements
// already in place.
jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));
jest.mock('react-native-keychain', () => ({}));
jest.mock('@/native/platform', () => ({ isIos: () => mockIsIos, isAndroid: () => !mockIsIos }));

/**
 * The platform mock reads this on each call, so a test can switch platform midway. The prefix
 * "mock" is needed: Jest refuses other outside variables in a mock factory.
 */
let mockIsIos = false;
const toasts: string[] = [];
/**
 * Has a printer language other than the TSPL default, so a request that carries CPCL proves that
 * the chosen printer was read.
 */
const nearby: ChosenPrinter = { name: 'HM-A300-1234', udid: '00:15', printerType: 'ly', commandType: 'CPCL' };
const box: ChosenPrinter = { name: 'Box1', udid: 'TK1', id: 4, printerType: 'cloud' };
const userId = 7;

/**
 * Stays in force for every later request of the test. Tests that need a different reply per
 * request set an implementation instead.
 */
const answer = (envelope: object) => jest.mocked(fetchAPI).mockResolvedValue(envelope as never);
const lastRequest = () => jest.mocked(fetchAPI).mock.lastCall?.[0];

let now = Date.now();

// The faked clock also drives Date.now, from which the reading time of a toast is reckoned.
// printData is the one printer method renewed here, so a test that depends on connecting or
// disconnecting sets its own.
beforeEach(() => {
  now += 3_600_000; // what an earlier test told has been read
  jest.useFakeTimers({ now, doNotFake: ['queueMicrotask', 'nextTick'] });
  jest.mocked(fetchAPI).mockReset();
  toasts.length = 0;
  mockIsIos = false;
  setToastView(text => toasts.push(text));
  PrinterUtils.printData = jest.fn(async () => ({ type: 'success' }));
});
// A waiting outcome is held back for 3300 ms at most, so 4000 ms fire it inside the test that
// caused it, before the next one empties `toasts`.
afterEach(() => jest.advanceTimersByTimeAsync(4000));

const label = {
  userId,
  stationName: '幸福里店',
  rkSettingData: { useNewApi: '1', bigFontPrint: '1' },
  printCodeValue: 'A-1,A-2',
  barcode: 'YT 1 2',
  papersize: 'threefive',
  tailNeedLarge: '0',
};
const waybill = { userId, orderDetail: { id: 5 } };
const done = { e: '200' };

type Ask = (lastPrinterInfo: ChosenPrinter) => Promise<unknown>;
const askFor: Record<string, Ask> = {
  label: lastPrinterInfo => getLabelCmdPrintList({ ...label, lastPrinterInfo }),
  waybill: lastPrinterInfo => getCmdPrintList({ ...waybill, lastPrinterInfo }),
  shelf: lastPrinterInfo => getShelfCmdPrintList({ userId, shelfnumber: '3-2', lastPrinterInfo }),
};

// Columns: what is asked for, the case, the printer, the reply, the resulting job and the toasts
// in order. "Nothing usable" gives two toasts, because the list had an entry but no command in it:
// usable tells the reason, then checked tells the failure. An empty reply has no entries to
// complain of, so only the second is told. For a cloud box the label job is the whole reply and
// the waybill job is its data in a list.
test.each<[string, string, ChosenPrinter, object, unknown, string[]]>([
  ['label', 'commands', nearby, { ...done, data: [{ cmd: 'one' }, { cmd: 'two' }] }, ['one', 'two'], []],
  ['label', 'nothing usable', nearby, { ...done, data: [{}] }, [], ['指令获取失败', '获取打印指令失败']],
  ['label', 'an empty reply', nearby, done, [], ['获取打印指令失败']],
  ['label', 'a refusal', nearby, { e: '500', msg: '余额不足' }, [], ['余额不足', '获取打印指令失败']],
  ['label', 'a cloud box', box, { ...done, data: null }, { ...done, data: null }, ['打印任务发送成功']],
  [
    'waybill',
    'commands',
    nearby,
    {
      ...done,
      data: {
        data: [
          { status: 'fail', cmd: 'x' },
          { status: 'success', cmd: 'one' },
        ],
      },
    },
    ['one'],
    [],
  ],
  [
    'waybill',
    'failed entries',
    nearby,
    { ...done, data: { data: [{ status: 'fail', cmd: 'x' }] } },
    [],
    ['指令获取失败', '获取打印指令失败'],
  ],
  ['waybill', 'a cloud box', box, { ...done, data: {} }, [{}], ['打印任务发送成功']],
  ['shelf', 'commands', nearby, { ...done, data: ['one'] }, ['one'], []],
  ['shelf', 'a cloud box', box, { ...done, data: ['one'] }, [], ['打印任务发送成功']],
  ['shelf', 'an empty reply of a cloud box', box, { ...done, data: [] }, [], ['获取打印指令失败']],
])('%s: %s', async (kind, _, printer, reply, job, told) => {
  answer(reply);
  await expect(askFor[kind]!(printer)).resolves.toEqual(job);
  // A failure told within 100 ms of its reason waits until 3300 ms after that reason. Without this
  // step the second toast would be missing from the list.
  await jest.advanceTimersByTimeAsync(4000);
  expect(toasts).toEqual(told);
});

// Each caller gets an empty value of its usual shape instead of a rejection. The last two toasts
// belong to the label, whose failure follows its reason; the two order calls bring only the first
// one.
test('no answer from the network ends in an empty job', async () => {
  jest.mocked(fetchAPI).mockRejectedValue(new Error('网络连接异常，请检查网络'));
  await expect(getWayBill({ orderData: { id: 5 } })).resolves.toEqual({});
  await expect(getCopyOrderApi({ stationId: userId, sendId: 5, copyNum: 2 })).resolves.toEqual([]);
  await expect(askFor.label!(nearby)).resolves.toEqual([]);
  await jest.advanceTimersByTimeAsync(4000);
  expect(toasts).toEqual([
    '订单获取失败:网络连接异常，请检查网络',
    '指令获取失败:网络连接异常，请检查网络',
    '获取打印指令失败',
  ]);
});

// The first printer has neither commandType nor printerType, so codetype falls back to TSPL and
// the cloud flag to "0". Only the first space of the waybills is taken out: "YT 1 2" goes out as
// "YT1 2".
test('the request names printer, layout and waybills as the settings say', async () => {
  answer({ ...done, data: [{ cmd: 'one' }] });
  await getLabelCmdPrintList({ ...label, printBarcode: '1', lastPrinterInfo: { name: 'old', udid: 'x' } });
  expect(lastRequest()).toMatchObject({
    url: 'NotePrintNewApi/noteprint.do',
    shouldHandleError: false,
    params: {
      codetype: 'TSPL',
      model: 'old',
      deviceId: 'x',
      qprintFlag: '0',
      barcode: 'YT1 2',
      notecontent: 'A-1,A-2',
      printnumber: '1',
      bigFontPrint: '1',
      userNewApi: true,
    },
  });
  // Empty settings choose the other address and the small font. Without printBarcode the waybills
  // are left out, although `label` still holds them.
  await getLabelCmdPrintList({ ...label, rkSettingData: {}, lastPrinterInfo: nearby });
  expect(lastRequest()).toMatchObject({
    url: 'NotePrintApi/noteprint.do',
    params: { codetype: 'CPCL', barcode: '', bigFontPrint: '0', userNewApi: false },
  });
});

// The ids in the reply, 8 and 9, come first and the copied order, 5, is put last. An order with a
// number must cause no request at all, hence the check before any reply is set.
test('an order that has its number needs none, and copies come before the copied order', async () => {
  await expect(getWayBill({ orderData: { id: 5, expressNum: 'YT1' } })).resolves.toEqual({});
  expect(fetchAPI).not.toHaveBeenCalled();
  answer({ ...done, data: [8, 9] });
  await expect(getCopyOrderApi({ stationId: userId, sendId: 5, copyNum: 2 })).resolves.toEqual([8, 9, 5]);
});

// Connecting is given up after 15 s, and a job of one label after 15 + 5 = 20 s, so both have
// ended well within the 60 s. Silence and a rejected print give different answers, "silent" and
// "fail", but the same toast. The cloud box adds none, as printNow returns success before it
// prints or tells anything.
test('a printer that never answers holds nobody up, and one that fails is told', async () => {
  PrinterUtils.connectPrinter = jest.fn(() => new Promise<never>(() => {}));
  PrinterUtils.printData = jest.fn(() => new Promise<never>(() => {}));
  const silent = [connectPrinter(nearby), printOrderUtils({ cmd: ['one'], lastPrinterInfo: nearby })];
  await jest.advanceTimersByTimeAsync(60_000);
  await expect(Promise.all(silent)).resolves.toEqual([false, { type: 'silent' }]);
  PrinterUtils.printData = jest.fn(async () => Promise.reject(new Error('no Bluetooth')));
  await printOrderUtils({ cmd: ['one'], lastPrinterInfo: nearby });
  await printOrderUtils({ cmd: ['one'], lastPrinterInfo: box });
  jest.runOnlyPendingTimers();
  expect(toasts).toEqual(['打印失败，请检查打印机', '打印失败，请检查打印机']);
});

// The refused label leaves its general failure waiting behind "余额不足". A later outcome clears that
// timer, whether it waits itself, as a success does, or is told at once.
test.each<[string, () => Promise<unknown>, string]>([
  ['a label that came out', () => printOrderUtils({ cmd: ['one'], lastPrinterInfo: nearby }), '打印成功'],
  ['an order without a number', () => getWayBill({ orderData: { id: 5 } }), '单号不足'],
])('a failure that still waits to be told isn’t told after %s', async (_, next, outcome) => {
  // One envelope serves both calls: the label tells `msg`, while the text expected from getWayBill
  // is the one in `m`.
  answer({ e: '500', msg: '余额不足', m: '单号不足' });
  await askFor.label!(nearby);
  await next();
  await jest.advanceTimersByTimeAsync(4000);
  expect(toasts).toEqual(['余额不足', outcome]);
});

test('a page that closes cuts no label off', async () => {
  const steps: string[] = [];
  PrinterUtils.disconnectPrinter = jest.fn(async () => void steps.push('let go'));
  PrinterUtils.printData = jest.fn(async () => {
    await new Promise(resolve => setTimeout(resolve, 2000));
    steps.push('printed');
    return { type: 'success' };
  });
  // With nothing being printed, the printer is let go at once. This shows that the later release
  // waits for the label and not for some fixed time.
  disconnectPrinter(nearby);
  await jest.advanceTimersByTimeAsync(0);
  void printOrderUtils({ cmd: ['one'], lastPrinterInfo: nearby });
  // The print has already asked for its turn when this is called, so the release queues behind it.
  // The call for the cloud box below must add no step, since only Bluetooth printers are let go.
  disconnectPrinter(nearby);
  disconnectPrinter(box);
  await jest.advanceTimersByTimeAsync(3000);
  expect(steps).toEqual(['let go', 'printed', 'let go']);
});

// One store serves all these tests and keeps its state between them, so a test that depends on the
// settings or the printer sets them first. followChosenPrinter gets this store before the first
// test, so that a change of printer here reaches the printing code.
describe('labels at inbound', () => {
  const store = createStoreWithDevTool(rootReducer);
  beforeAll(() => followChosenPrinter(store));
  const run = (action: unknown) => settled(store.dispatch(action as Dispatchable));
  const set = (printLabel: string, printer: ChosenPrinter) =>
    run([
      { type: 'user/userInfo', payload: { userId } },
      { type: 'setting/rkSettingData', payload: { printLabel, printBarcode: '1' } },
      setLastPrinterInfo(printer),
    ]);

  // The first reply takes 2000 ms and the second 10 ms, so printing in the order of the replies
  // would put A-2 first. Both saves are dispatched before time moves, otherwise they would not
  // compete.
  test('they follow the order of the saves, also when the first reply is late', async () => {
    await set('1', nearby);
    jest.mocked(fetchAPI).mockImplementation(async ({ params = {} }) => {
      const code = String(params.notecontent);
      await new Promise(resolve => setTimeout(resolve, code === 'A-1' ? 2000 : 10));
      return { ...done, data: [{ cmd: code }] } as never;
    });
    const prints = [run(printLabelCmd('A-1', 'YT1')), run(printLabelCmd('A-2', 'YT2'))];
    await jest.advanceTimersByTimeAsync(5000);
    await Promise.all(prints);
    expect(jest.mocked(PrinterUtils.printData).mock.calls).toEqual([
      [{ cmd: ['A-1'], printInfo: nearby }],
      [{ cmd: ['A-2'], printInfo: nearby }],
    ]);
    // Not above zero: whatever raised the loading count for these prints has lowered it again.
    expect(store.getState().loading.loadingQueue).toBe(0);
  });

  // This error, with its cause, counts as a lost answer, which is the one failure that
  // askForLabels asks again for.
  const lost = new Error('没有回复', { cause: new Error('aborted') });

  // Each request takes the next trouble from the list, and once the list is empty requests
  // succeed. With one lost answer A-1 is asked for twice and still printed; with two, its single
  // retry is used up and only A-2 prints. A cloud box gets no retry, since a second request could
  // bring out the same label twice. In every row A-2 is still asked for, so one failed label
  // doesn't stop the next.
  test.each<[string, ChosenPrinter, unknown[], string[], string[], string]>([
    ['a lost answer', nearby, [lost], ['A-1', 'A-1', 'A-2'], ['A-1', 'A-2'], '打印成功'],
    ['two lost answers', nearby, [lost, lost], ['A-1', 'A-1', 'A-2'], ['A-2'], '指令获取失败:没有回复'],
    ['a refusal', nearby, [{ e: '500', msg: '余额不足' }], ['A-1', 'A-2'], ['A-2'], '余额不足'],
    ['an empty answer', nearby, [done], ['A-1', 'A-2'], ['A-2'], '获取打印指令失败'],
    ['a lost answer of a cloud box, which may have printed', box, [lost], ['A-1', 'A-2'], [], '指令获取失败:没有回复'],
  ])('what is asked for, printed and told after %s', async (_, printer, troubles, asked, printed, told) => {
    await set('1', printer);
    jest.mocked(fetchAPI).mockImplementation(async ({ params = {} }) => {
      const trouble = troubles.shift();
      if (trouble === lost) throw lost;
      return (trouble ?? { ...done, data: [{ cmd: params.notecontent }] }) as never;
    });
    void run([printLabelCmd('A-1'), printLabelCmd('A-2')]);
    // Stays below the 3300 ms of reading time, so after a failure only its reason has been shown
    // and the success of A-2 still waits. In the first row two successes give one toast, because
    // the second replaces the first while it waits.
    await jest.advanceTimersByTimeAsync(3000);
    expect(jest.mocked(fetchAPI).mock.calls.map(([{ params }]) => params?.notecontent)).toEqual(asked);
    const jobs = printed.map(code => [{ cmd: [code], printInfo: printer }]);
    expect(jest.mocked(PrinterUtils.printData).mock.calls).toEqual(jobs);
    expect(toasts).toEqual([told]);
  });

  // The failure of A-1 is shown at once. The success of A-2 must wait until 3300 ms after it:
  // absent at 3000 ms, there at 4000 ms.
  test('a label that came out hides no failure of the one before it', async () => {
    await set('1', nearby);
    answer({ ...done, data: [{ cmd: 'one' }] });
    jest.mocked(PrinterUtils.printData).mockResolvedValueOnce({ type: 'fail' });
    void run([printLabelCmd('A-1'), printLabelCmd('A-2')]);
    await jest.advanceTimersByTimeAsync(3000);
    expect(toasts).toEqual(['打印失败，请检查打印机']);
    await jest.advanceTimersByTimeAsync(1000);
    expect(toasts).toEqual(['打印失败，请检查打印机', '打印成功']);
  });

  // Differs from `nearby` in udid and in language, so commands made for one can't be passed off as
  // commands for the other.
  const other: ChosenPrinter = { name: 'QR-488BT-1', udid: '00:16', printerType: 'ly', commandType: 'TSPL' };

  // The release holds the printer's turn and would keep it for 15 s. Choosing another printer ends
  // that wait, so the label comes out within 100 ms, on the new printer.
  test('a printer that can’t be let go holds up no label of another one either', async () => {
    PrinterUtils.disconnectPrinter = jest.fn(() => new Promise<never>(() => {}));
    answer({ ...done, data: [{ cmd: 'one' }] });
    await set('1', nearby);
    disconnectPrinter(nearby);
    // Lets the release take its turn before the label asks for one; otherwise nothing would be
    // held up.
    await jest.advanceTimersByTimeAsync(0);
    void run(printLabelCmd('A-1'));
    await run(choosePrinter(userId, other));
    await jest.advanceTimersByTimeAsync(100);
    expect(PrinterUtils.printData).toHaveBeenCalledWith({ cmd: ['one'], printInfo: other });
  });

  // Replies take 1000 ms. A-1 reaches the first printer at 1000 ms and hangs there. The change at
  // 2000 ms frees the turn, so A-2 is asked for in TSPL and printed at 3000 ms. A-3 is then asked
  // for in TSPL too, but the change back at 3500 ms makes that reply useless, so it is asked for
  // again in CPCL.
  test('a printer that never answers holds up no label once another one is chosen', async () => {
    const came: string[] = [];
    let revive = () => {};
    PrinterUtils.printData = jest.fn(async ({ cmd, printInfo }) => {
      // Only the first job on this printer hangs. Once any label has come out, later jobs pass, so
      // A-3 is held up by A-1 and not by this mock.
      if (printInfo.udid === nearby.udid && !came.length) await new Promise<void>(resolve => (revive = resolve));
      came.push(`${String(cmd)} on ${printInfo.name}`);
      return { type: 'success' };
    });
    jest.mocked(fetchAPI).mockImplementation(async ({ params = {} }) => {
      await new Promise(resolve => setTimeout(resolve, 1000));
      return { ...done, data: [{ cmd: `${String(params.notecontent)} in ${String(params.codetype)}` }] } as never;
    });
    await set('1', nearby);
    for (const code of ['A-1', 'A-2', 'A-3']) void run(printLabelCmd(code));
    await jest.advanceTimersByTimeAsync(2000);
    await run(choosePrinter(userId, other));
    await jest.advanceTimersByTimeAsync(1500);
    expect(came).toEqual(['A-2 in TSPL on QR-488BT-1']);
    await run(choosePrinter(userId, nearby)); // while the commands of A-3 are asked for, and A-1 is still at the printer
    await jest.advanceTimersByTimeAsync(3000);
    // At 6500 ms the commands of A-3 are there, yet it isn't handed over: a job first waits for
    // the last one given to the same udid. Sent now, the two could mix in the printer.
    expect(came).toHaveLength(1);
    revive();
    await jest.advanceTimersByTimeAsync(3000);
    expect(came.slice(1)).toEqual(['A-1 in CPCL on HM-A300-1234', 'A-3 in CPCL on HM-A300-1234']);
  });

  // The page closes before any commands have arrived. They come at 2000 and 4000 ms, so a release
  // that waited only for jobs already at the printer would come before A-1.
  test('the printer is let go after the last label of a page, also one whose commands come after it has closed', async () => {
    const steps: string[] = [];
    PrinterUtils.disconnectPrinter = jest.fn(async () => void steps.push('let go'));
    PrinterUtils.printData = jest.fn(async ({ cmd }) => {
      steps.push(String(cmd));
      return { type: 'success' };
    });
    jest.mocked(fetchAPI).mockImplementation(async ({ params = {} }) => {
      await new Promise(resolve => setTimeout(resolve, 2000));
      return { ...done, data: [{ cmd: params.notecontent }] } as never;
    });
    await set('1', nearby);
    void run([printLabelCmd('A-1'), printLabelCmd('A-2')]);
    disconnectPrinter(nearby);
    await jest.advanceTimersByTimeAsync(5000);
    expect(steps).toEqual(['A-1', 'A-2', 'let go']);
  });

  // Columns after the name: iOS or not, the printLabel setting, the printer, its status before,
  // the answer to connecting, the expected number of attempts and the toasts. An attempt needs all
  // four: iOS, printLabel "1", a Bluetooth printer and no connection yet. In the rows without an
  // attempt connecting would fail, so a needless one would show up in the count.
  test.each<[string, boolean, string, ChosenPrinter, string, string, number, string[]]>([
    ['iOS connects', true, '1', nearby, 'false', 'true', 1, []],
    [
      'iOS tells of a printer that is off',
      true,
      '1',
      nearby,
      'false',
      'false',
      1,
      ['打印机连接失败，请查看打印机是否开启'],
    ],
    ['iOS keeps a connection', true, '1', nearby, 'true', 'false', 0, []],
    ['a cloud box needs none', true, '1', box, 'false', 'false', 0, []],
    ['nor a station that doesn’t print', true, '2', nearby, 'false', 'false', 0, []],
    ['Android connects when it prints', false, '1', nearby, 'false', 'false', 0, []],
  ])('ahead of the first one: %s', async (_, isIos, printLabel, printer, before, after, tries, told) => {
    mockIsIos = isIos;
    PrinterUtils.connectStatus = jest.fn(async () => ({ status: before }));
    PrinterUtils.connectPrinter = jest.fn(async () => ({ status: after }));
    await set(printLabel, printer);
    await run(initConnectPrint());
    await jest.advanceTimersByTimeAsync(1000);
    expect([jest.mocked(PrinterUtils.connectPrinter).mock.calls.length, toasts]).toEqual([tries, told]);
  });

  test('only a station that prints at inbound is asked for its printer', async () => {
    // Presses the first button straight away, as a user who agrees would, so that nothing is left
    // waiting for an answer.
    const ask = jest.spyOn(AppAlert, 'alert').mockImplementation((_title, _text, buttons) => buttons?.[0]?.onPress?.());
    await set('2', {});
    await run(printLabelCmd('A-1'));
    expect(ask).not.toHaveBeenCalled();
    await set('1', {});
    await run(printLabelCmd('A-1'));
    expect(ask).toHaveBeenCalledWith('温馨提示', '当前开启了入库打印，是否去连接打印机？', expect.anything());
    // Without a chosen printer no commands are asked for, whichever way the setting stands.
    expect(fetchAPI).not.toHaveBeenCalled();
  });

  // Three batches are dispatched but one request goes out: the Bluetooth printer gets none, and
  // neither does the empty batch. Codes and waybills are joined in the same order, so that the
  // first code belongs to the first waybill.
  test('a batch is one request, and only for a cloud box', async () => {
    answer({ ...done, data: [] });
    const batch = [
      { code: 'A-1', mailNo: 'YT1' },
      { code: 'A-2', mailNo: 'YT2' },
    ];
    await set('1', nearby);
    await run(printBatchLabels(batch));
    await set('1', box);
    await run([printBatchLabels([]), printBatchLabels(batch)]);
    expect(fetchAPI).toHaveBeenCalledTimes(1);
    expect(lastRequest()).toMatchObject({ params: { notecontent: 'A-1,A-2', barcode: 'YT1,YT2', qprintFlag: '1' } });
  });

  // Here the news is a success told right after an unrelated reason. It must wait out the 3300 ms
  // as well, so it is still absent at 3000 ms.
  test('that a batch is being printed hides no refusal', async () => {
    answer(done);
    await set('1', box);
    tellReason('运单号重复');
    await run(printBatchLabels([{ code: 'A-1' }]));
    jest.advanceTimersByTime(3000);
    expect(toasts).toEqual(['运单号重复']);
    jest.advanceTimersByTime(1000);
    expect(toasts).toEqual(['运单号重复', '打印任务发送成功']);
  });

  // With the clock an hour back, the reason seems to lie in the future and the reckoned wait is
  // 3600 s + 3.3 s. It is cut to 3.3 s, so the outcome appears within the 4 s.
  test('nobody waits longer for an outcome because the phone’s clock was set back', async () => {
    tellReason('运单号重复');
    jest.setSystemTime(Date.now() - 3_600_000);
    await printOrderUtils({ cmd: ['one'], lastPrinterInfo: nearby });
    await jest.advanceTimersByTimeAsync(4000);
    expect(toasts).toEqual(['运单号重复', '打印成功']);
  });

  test('the chosen printer is there again after a restart, for its user alone', async () => {
    await run(choosePrinter(userId, box));
    // Empties only the store, as a restart would. What choosePrinter kept for the user must
    // survive this, or there would be nothing to restore.
    await run(setLastPrinterInfo({}));
    await run(restoreLastPrinter(userId));
    expect(store.getState().print.lastPrinterInfo).toEqual(box);
    await run(choosePrinter(userId, { name: 'Q1' })); // as an old version stored it
    await run(restoreLastPrinter(userId));
    // A record with only a name comes back as a Bluetooth printer, so the later checks on
    // printerType work for it too.
    expect(getPrinterTypeName(store.getState().print.lastPrinterInfo)).toBe('蓝牙打印|Q1');
    expect(store.getState().print.lastPrinterInfo.printerType).toBe('ly');
    await run(restoreLastPrinter(8));
    expect(store.getState().print.lastPrinterInfo).toEqual({});
  });
});

// Hiding takes the leading letter off the shelf: "A3-2" leaves "3-2". Where nothing is left, as
// with "A", the dash goes as well and the number stands alone.
test.each([
  ['A3-2', false, 'A3-2-18'],
  ['A3-2', true, '3-2-18'],
  ['A', true, '18'],
])('label text of shelf %s, letter hidden: %s', (frameCode, isHidden, text) => {
  expect(getLabelText({ frameCode, num: '18' }, isHidden)).toBe(text);
});
