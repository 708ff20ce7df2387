/*
 * Runs the three probes with the transport, the native module and fetch mocked, once with an
 * answer from each and once with a failure from each. Both tests start from the untested state and
 * compare what the updates have made of it.
 */
import { fetchAPI } from '@/app/request/transport';
import { CookieUtils } from '@/native/modules';
import { checkNetwork, untested } from './networkCheck';

jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));
jest.mock('@/native/modules', () => ({ CookieUtils: { parseDNS: jest.fn() } }));

/**
 * Plays the part of a state setter: a change is applied at once to a local variable, so updates of
 * the interleaved probes build on one another.
 */
async function run() {
  let check = untested;
  await checkNetwork(change => {
    check = change(check);
  });
  return check;
}

test('lists what the probes found', async () => {
  globalThis.fetch = jest.fn(async () => new Response('203.0.113.7'));
  jest.mocked(CookieUtils!.parseDNS).mockResolvedValue('{"parsed":"198.51.100.2"}');
  jest.mocked(fetchAPI).mockResolvedValue({ e: '404', m: '没有这个接口' });
  const check = await run();
  expect(check).toMatchObject({
    networkChecked: true,
    dnsChecked: true,
    responseChecked: true,
    networkAddr: '203.0.113.7',
    probedDNSs: [{ domain: '', dns: '198.51.100.2' }],
    probedResponse: [{ remote: '', response: { e: '404' } }],
    warns: [''],
  });
  // One start and one end line for each of the three probes, as there is one domain and one
  // remote. The newest comes first, so the last entry is the first that was told.
  expect(check.status).toHaveLength(6);
  expect(check.status.at(-1)).toMatch(/^\[\d\d:\d\d:\d\d\] {2}获取当前ip开始$/);
});

test('each failure is a warning and stops no other probe', async () => {
  globalThis.fetch = jest.fn().mockRejectedValue(new Error('断网'));
  jest.mocked(CookieUtils!.parseDNS).mockRejectedValue(new Error('查不到'));
  jest.mocked(fetchAPI).mockRejectedValue(new Error('网络连接异常，请检查网络'));
  const { warns, ...check } = await run();
  expect(check).toMatchObject({ networkChecked: true, dnsChecked: true, responseChecked: true, networkAddr: '' });
  // The pattern strips the time stamp, the elapsed time and the line break, which differ from run
  // to run. Sorting makes the order of the failures irrelevant, and the empty string is the one
  // that the untested state starts with.
  expect(warns.map(line => line.replace(/^\[.*?\] {2}|\d+\n$|\n$/g, '')).toSorted()).toEqual([
    '',
    ' []网络连接异常，请检查网络,用时:',
    'DNS检测异常 []查不到',
    '获取当前ip异常:断网',
  ]);
});
