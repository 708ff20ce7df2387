/*
 * Checks the rules that turn a scan or a typed number into steps, without camera, store or
 * navigation. A row of the table holds one scan and two expected lists: the steps when another
 * page opened the scanner, and those when the home screen did, which the origin 'TovikView' stands
 * for. The other tests cover printing mode and typed numbers.
 */
import { settings } from '@/settings';
import { getEntrySteps, getScanSteps, type Scan, type ScanStep } from './scanSteps';

/**
 * A QR code is known by typeName and a barcode by type; either is enough for the prefix and
 * address rules.
 */
const qr = (code: string): Scan => ({ code, typeName: 'QR-Code' });
const barcode = (code: string): Scan => ({ code, type: 'barcode' });

/**
 * Built from the configured prefix, so the test holds when the setting changes.
 */
const login = `${settings.authLoginCodePrefix}login?id=7`;
const sendOrder = qr('http://station/share/mailcode?idCode=S42');
const loginResult = { code: login, needGoPage: true } as const;

// The cloud printer row gets two results because its code has a known prefix and also passes the
// waybill check. The home screen drops the first, which lacks the login prefix, and opens a page
// for the second. The send order is handed over with closes false, so the scanner stays open.
test.each<[string, Scan, ScanStep[], ScanStep[]]>([
  [
    'a waybill',
    barcode('YT7654321'),
    [{ hand: 'YT7654321', closes: true }],
    [{ open: 'HomePickupGoodsPage', params: { combinedNo: 'YT7654321' } }],
  ],
  [
    'a login code',
    qr(login),
    [{ hand: loginResult, closes: true }],
    [{ open: 'AuthorizationLoginHigh', params: { code: login } }],
  ],
  [
    'a cloud printer that reads like a waybill',
    qr('zvkcloud123'),
    [
      { hand: { code: 'zvkcloud123', needGoPage: true }, closes: true },
      { hand: 'zvkcloud123', closes: true },
    ],
    [{ open: 'HomePickupGoodsPage', params: { combinedNo: 'zvkcloud123' } }],
  ],
  ['a send order', sendOrder, [{ hand: { code: 'S42', isScanSend: true }, closes: false }], [{ openSendOrder: 'S42' }]],
  ['another address', qr('https://example.com/a?b=c'), [], []],
  ['a shelf code', { code: '3-2', type: 'hj' }, [], []],
  ['an unreadable report', {}, [], []],
])('%s goes to the page that asked, or on from the home screen', (_, scan, forPage, forHome) => {
  expect(getScanSteps(scan, { originFrom: 'SearchParcelPage' })).toEqual(forPage);
  expect(getScanSteps(scan, { originFrom: 'TovikView' })).toEqual(forHome);
});

test('scan-and-print cares for send orders alone, and needs a printer', () => {
  // hasPrinter is left out, which counts as no printer.
  const printing = { originFrom: 'TovikView', isPrinting: true };
  expect(getScanSteps(sendOrder, printing)).toEqual([{ askForPrinter: true }]);
  expect(getScanSteps(sendOrder, { ...printing, hasPrinter: true })).toEqual([{ printSendOrder: 'S42' }]);
  expect(getScanSteps(barcode('YT7654321'), printing)).toEqual([]);
});

test('a typed number counts like a scanned one', () => {
  // Seven digits fail the waybill check and give no steps, while eight pass.
  expect(getEntrySteps('1234567', { originFrom: '' })).toEqual([]);
  expect(getEntrySteps('12345678', { originFrom: '' })).toEqual([{ hand: '12345678', closes: true }]);
  expect(getEntrySteps('12345678', { originFrom: 'TovikView' })).toEqual([
    { open: 'HomePickupGoodsPage', params: { combinedNo: '12345678' } },
  ]);
});
