/*
 * Runs requests through the real transport and a fake `fetch`, and looks at what leaves the phone,
 * what the caller gets and what the user is told. Each test sets `answer` before it asks; `sent`
 * then holds the requests and `toasts` the messages. Timers are fake, so time passes only where a
 * test moves it. The login in `apiDeps` is shared state and is filled in again before each test.
 */
import { Platform } from 'react-native';
import { setToastView } from '@/common/base/toast';
import { toUtf8 } from '../format/bytes';
import { apiDeps } from './apiDeps';
import { encryptByDES } from './cipher';
import { createApi } from './createApi';
import { serverTime } from './serverClock';
import { signRequest } from './signature';
import { fetchAPI, getThirdApi } from './transport';

const toasts: string[] = [];
const sent: { url: string; init: RequestInit & { headers: Record<string, string>; body: string } }[] = [];
let answer: () => Promise<Response>;

const headers = { date: 'Sat, 26 Dec 2026 12:00:00 GMT' };
/**
 * A string goes out raw, which allows a body that is no JSON. Each call builds a new Response,
 * since a body can be read only once.
 */
const reply =
  (envelope: unknown, status = 200) =>
  async () =>
    new Response(typeof envelope === 'string' ? envelope : JSON.stringify(envelope), { status, headers });

beforeEach(() => {
  jest.useFakeTimers();
  // Emptied in place, because the toast view and the fake `fetch` keep pushing to these same
  // arrays.
  toasts.length = sent.length = 0;
  setToastView(text => toasts.push(text));
  Object.assign(apiDeps, { userName: '城西驿站', subName: '02', userPwd: 'digest', lat: '30.1' });
  globalThis.fetch = jest.fn((url, init) => {
    // Recorded before `answer` runs, so an answer can reach its own request, as the time limit
    // test does with the abort signal.
    sent.push({ url, init } as never);
    return answer();
  }) as never;
});

/**
 * The number is the HTTP status, not the envelope's `e`: a refusal with "500" still shows 200
 * here.
 */
const busy = '系统繁忙，请稍后再试。(响应码:200)';
const offline = '无法连接网络，请检查WiFi或移动网络是否可用。';

// Columns: the answer, the expected result and the toasts. `Error` stands for any failure. Success
// is the text "200" alone, so the number 200 is refused.
test.each<[string, typeof answer, unknown, string[]]>([
  ['an enciphered payload', reply({ e: '200', d: encryptByDES('{"name":"王"}') }), { name: '王' }, []],
  ['an enciphered text that is no JSON', reply({ e: '200', d: encryptByDES('好') }), '好', []],
  ['a success that carries nothing', reply({ e: '200' }), undefined, []],
  ['a refusal', reply({ e: '500', m: '密码错误' }), Error, ['密码错误']],
  ['a refusal whose message is no text', reply({ e: '500', m: 4001 }), Error, [busy]],
  ['the number 200, which is a refusal', reply({ e: 200 }), Error, [busy]],
  ['a server error', reply('oops', 502), Error, [offline]],
  ['no answer', () => Promise.reject(new Error('offline')), Error, [offline]],
])('an operation reads %s', async (_, given, expected, expectedToasts) => {
  answer = given;
  const result = createApi('userApi/x.do')().catch(() => Error);
  expect(await result).toEqual(expected);
  // Runs whatever still waits on a timer, so that an empty list means no toast rather than a late
  // one.
  jest.runAllTimers();
  expect(toasts).toEqual(expectedToasts);
});

test('a caller that judges refusals itself gets the whole envelope and no toast', async () => {
  answer = reply({ e: '8002', d: { userMobile: '1' } });
  const envelope = await createApi('userApi/login.do')({ _options: { withRaw: true, shouldHandleError: false } });
  jest.runAllTimers();
  expect(envelope).toMatchObject({ e: '8002', data: { userMobile: '1' } });
  expect(toasts).toEqual([]);
});

test('the body carries login and device, and the signature covers it as sent', async () => {
  answer = reply({ e: '200' });
  // The caller's `source` survives, its `lat` gives way to the device's, and the empty `version`
  // ends up as the version code.
  await fetchAPI({ url: 'userApi/x.do', params: { source: 'web', lat: 'mine', version: '' } });
  const { url, init } = sent[0]!;
  expect(url).toBe('http://127.0.0.1:8080/tvbg/api/userApi/x.do');
  expect(JSON.parse(init.body)).toMatchObject({
    source: 'web',
    lat: '30.1',
    version: apiDeps.versionCode,
    appType: 'tvkf',
    sign: encryptByDES('城西驿站'),
  });
  // Signs the body text as it was sent; parsing and writing it again could change the bytes and so
  // the signature.
  expect(init.headers.sign).toBe(signRequest('digest', init.headers.appTimeStamp!, init.body));
});

// On iOS each UTF-8 byte becomes one character of the header, so four Chinese characters and "-02"
// make 15.
test.each([
  ['android', '城西驿站-02'],
  ['ios', String.fromCharCode(...toUtf8('城西驿站-02'))],
] as const)('a Chinese account is handed to %s so that it leaves as UTF-8', async (OS, header) => {
  const platform = jest.replaceProperty(Platform, 'OS', OS);
  answer = reply({ e: '200' });
  await fetchAPI({ url: 'userApi/x.do' });
  // Restored before the expectation, so that a failing one does not leave the other tests on this
  // platform.
  platform.restore();
  expect(sent[0]?.init.headers.loginAccount).toBe(header);
});

// The payload on this path is not enciphered, yet its JSON is still parsed into a list.
test('print commands come plain', async () => {
  answer = reply({ e: '200', d: '["SIZE 50 mm"]' });
  expect((await fetchAPI({ url: 'NotePrintApi/noteprint.do' }))?.data).toEqual(['SIZE 50 mm']);
});

test('the time limit ends a request that hangs', async () => {
  answer = () =>
    new Promise((_, reject) => sent[0]!.init.signal!.addEventListener('abort', () => reject(new Error('aborted'))));
  // The expectation is attached before the clock moves, so the rejection already has a handler
  // when it comes. The abort's own message is replaced by one for the user.
  const outcome = expect(fetchAPI({ url: 'x.do', requestTimeout: 2000 })).rejects.toThrow('网络连接异常，请检查网络');
  await jest.advanceTimersByTimeAsync(2000);
  await outcome;
});

test("a terminal whose clock is wrong knows the server's time as closely as its replies tell", async () => {
  const hear = async (date: string, travel: number) => {
    // The clock moves inside the answer, after the transport has noted when it asked, so `travel`
    // counts as the request's duration.
    answer = async () => {
      jest.advanceTimersByTime(travel);
      return new Response('{"e":"200"}', { headers: { date: `Sat, 26 Dec 2026 ${date} GMT` } });
    };
    await fetchAPI({ url: 'userApi/x.do' });
    return Object.values(serverTime()).map(time => new Date(time).toISOString().slice(11, 23));
  };
  jest.setSystemTime(new Date('2026-12-26T11:00:00Z'));
  // Asked at 11:00:00.000 and heard at 11:00:00.200, the server's clock leads by 3599.8 to 3601
  // seconds. Added to the present time, that gives this range.
  expect(await hear('12:00:00', 200)).toEqual(['12:00:00.000', '12:00:01.200']);
  // The slow reply only lowers the upper bound, to 3600.8 seconds; its own lower bound of 3590.8
  // is looser than the known one.
  expect(await hear('12:00:00', 9000)).toEqual(['12:00:09.000', '12:00:10.000']);
  expect(await hear('12:00:10', 300)).toEqual(['12:00:10.000', '12:00:10.300']);
  // Setting the clock two hours on makes the next reply contradict the known range, which is then
  // dropped for what that reply tells alone.
  jest.setSystemTime(new Date('2026-12-26T13:00:00Z'));
  expect(await hear('12:00:20', 100)).toEqual(['12:00:20.000', '12:00:21.100']);
});

// The address already has a query, so the parameter is joined with "&". The result is the
// service's own JSON, with no envelope around it.
test('outside services are asked by GET', async () => {
  answer = reply({ status: 0 });
  expect(await getThirdApi({ url: 'http://127.0.0.1/x?key=1', params: { a: 2 }, shouldHandleError: false })).toEqual({
    status: 0,
  });
  expect(sent[0]!.url).toBe('http://127.0.0.1/x?key=1&a=2');
});
