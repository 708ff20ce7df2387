/*
 * Checks how links of the registration pages are sorted and how script calls are escaped. Click
 * records and hooks write into one list, so a row proves which of them ran and also in what order.
 */
import { clickRecord } from '@/app/voice/clickRecord';
import { isAndroid } from '@/native/platform';
import { settings } from '@/settings';
import { mayLoadRegisterLink, scriptCall } from './registerLinks';

jest.mock('@/app/voice/clickRecord');
// Only `isAndroid` is replaced, so that each row can set the platform; the rest of the module
// stays real.
jest.mock('@/native/platform', () => ({ ...jest.requireActual<object>('@/native/platform'), isAndroid: jest.fn() }));

const { pageHookOrigin, loginHookOrigin, weChatPayCheckUrl } = settings;

// Each row gives the address, whether the device is Android, whether the address may load, and the
// expected notes in order. The checkout row expects the click record before the `pay` hook. The
// alipays address is refused unrecorded on Android, but recorded and loaded elsewhere.
test.each([
  ['http://h5/h5/register/basic.html?uid=7', true, true, ['BasicH5Page']],
  ['http://h5/h5/register/paySuccess.html?uid=7', true, true, ['InviteH5Page']],
  ['http://h5/h5/register/fitment.html?uid=7', true, true, []],
  ['alipays://pay', true, false, []],
  ['alipays://pay', false, true, ['PayResultH5Page']],
  ['about:blank', false, false, []],
  [`${weChatPayCheckUrl}?id=1`, true, false, ['PayResultH5Page', `pay ${weChatPayCheckUrl}?id=1`]],
  [`${pageHookOrigin}/takepic?index=2`, true, false, ['takePhoto 2']],
  [`${pageHookOrigin}/location`, true, false, ['locate']],
  [`${loginHookOrigin}/login`, true, false, ['login']],
])('%s (Android: %s) loads: %s', (url, android, loads, expected) => {
  const done: string[] = [];
  const note = (name: string) => (text?: string) => done.push(text ? `${name} ${text}` : name);
  jest.mocked(isAndroid).mockReturnValue(android);
  jest.mocked(clickRecord).mockImplementation(async event => void done.push(event?.eventKey ?? ''));
  const hooks = { pay: note('pay'), takePhoto: note('takePhoto'), locate: note('locate'), login: note('login') };
  expect([mayLoadRegisterLink(url, hooks), done]).toEqual([loads, expected]);
});

test('the arguments of a script call arrive as the texts that they were', () => {
  // Holds a quote, a backslash, a line break and a piece that would end the call and start another
  // if it weren't escaped.
  const address = `"桂花'城\\\n1号"); fail("`;
  const hear = jest.fn();
  // Runs the script as the web page would, with `hear` as the function it finds by name. The
  // number 30.28 arrives as the text "30.28".
  new Function('hear', scriptCall('hear', 30.28, address))(hear);
  expect(hear).toHaveBeenCalledWith('30.28', address);
});
