/*
 * Runs the same scans through the rule lists of five pages and compares the refusal that judge
 * returns. A case names just what differs from an empty desk and a plain barcode scan, and the
 * refusal expected for each page that turns the scan away. The scan enters as event text through
 * the page's own reader, so field names and parsing are tested together with the rules. A second
 * table feeds damaged text to the camera reader.
 */
import { judge, type Desk } from './scanRules';
import { readCameraScan, readTerminalScan } from './scans';
import * as pages from './switches';

const first = '78108489537445';
const second = '78108489537446';
const phone = '13857128642';
const row = { barcode: '78000000000001' } as Desk['scanResultList'][0];

const dropped = {};
const full = { toast: '一次最多只能批量入库100条', isHeldUp: true };
const repeated = { voice: '运单号重复', toast: '运单号重复', place: 'bottom', isDone: true };
const noPhone = (place?: string) => ({
  voice: '错误',
  toast: `单号：${first},请扫描手机号`,
  isHeldUp: true,
  ...(place && { place }),
});

type Case = [
  string,
  Partial<Desk>,
  { code?: string; type?: string; phone?: string },
  Record<string, object | undefined>,
];

/**
 * A page missing from the last column must let the scan pass, while an empty object means a silent
 * drop. In the last case the waybill is 78 followed by the phone, so barcode.includes(phone)
 * holds.
 */
const cases: Case[] = [
  ['a new waybill', {}, {}, {}],
  [
    'a QR code',
    {},
    { type: 'qr' },
    { fullScreen: dropped, frameSelect: dropped, privacy: dropped, terminalBatch: dropped, terminalSingle: dropped },
  ],
  [
    'a short code',
    {},
    { code: '7810848' },
    { fullScreen: dropped, frameSelect: dropped, privacy: dropped, terminalBatch: dropped, terminalSingle: dropped },
  ],
  [
    'the complete parcel again',
    { barcode: second, inputPhone: phone },
    { phone },
    {
      fullScreen: { voice: '错误', toast: '单号重复' },
      frameSelect: dropped,
      privacy: dropped,
      terminalBatch: dropped,
      terminalSingle: dropped,
    },
  ],
  [
    'a waybill of the batch',
    { scanResultList: [row] },
    { code: row.barcode },
    { fullScreen: repeated, frameSelect: repeated, privacy: repeated, terminalBatch: repeated },
  ],
  [
    'a full batch',
    { scanResultList: Array(100).fill(row) as Desk['scanResultList'] },
    {},
    { fullScreen: full, frameSelect: full, privacy: full, terminalBatch: { ...full, voice: '错误' } },
  ],
  [
    'the next waybill before the phone',
    { barcode: first },
    {},
    { fullScreen: noPhone(), frameSelect: noPhone(), privacy: noPhone(), terminalSingle: noPhone('long') },
  ],
  [
    'the next waybill with a masked phone',
    { barcode: first, inputPhone: '138****8642', isSingle: true },
    {},
    { frameSelect: noPhone(), privacy: noPhone() },
  ],
  [
    'a piece of the waybill taken for a phone',
    { barcode: '7813857128642' },
    { code: '7813857128642', phone },
    { frameSelect: dropped, privacy: dropped },
  ],
];

describe.each(['fullScreen', 'frameSelect', 'privacy', 'terminalBatch', 'terminalSingle'] as const)('%s', page => {
  test.each(cases)('%s', (_, desk, { code = second, type = 'barcode', phone: labelPhone = '' }, refusals) => {
    const { readScan, scanRules } = pages[page];
    const isTerminal = readScan === readTerminalScan;
    // The label of a camera event is JSON inside JSON, because readCameraScan parses it in a
    // second step.
    const scan = readScan(
      JSON.stringify(
        isTerminal
          ? { barcode: code, type, phone: labelPhone }
          : { data: code, type, baiduResult: JSON.stringify({ reciverOne: labelPhone }) },
      ),
    );
    const whole: Desk = {
      barcode: '',
      inputPhone: '',
      scanModel: 'single',
      scanResultList: [],
      isSingle: false,
      unsaved: '',
      ...desk,
    };
    // judge stops at the first rule that refuses, so the order of a page's rules decides which
    // answer appears here.
    expect(judge(scanRules, scan, whole)).toEqual(refusals[page]);
  });
});

test.each(['', 'no json', '{"data":5}', '{"data":"78108489537445","baiduResult":"{"}'])(
  'reads a damaged event: %s',
  text => {
    // The code isn't compared: in the last text it survives although the label beside it can't be
    // parsed.
    expect(readCameraScan(text)).toMatchObject({ labelPhone: '', type: '' });
  },
);
