/*
 * Sends malformed values to one signed-in demo station and expects an answer or a refusal instead
 * of an internal error. The first test calls the registered operations directly, inside
 * transactions that it makes fail; the others go through HTTP, a raw TCP connection or a
 * WebSocket. All tests share the station and a spy on console.error.
 */
import { once } from 'node:events';
import { readdirSync } from 'node:fs';
import { connect } from 'node:net';
import { WebSocket } from 'ws';
import { Call, Request } from './plumbing/call';
import { Refusal } from './plumbing/refusal';
import type { Operation } from './plumbing/topic';
import { TestStation } from './testing';
import { findSession } from '@/station/topics/accounts/logins';
import { pictureFolder, uploadToken } from '@/station/topics/pictures/pictures';

const station = new TestStation();
const innerErrors = jest.spyOn(console, 'error');
beforeAll(async () => (await station.start('demo')).signIn());
// An error that was logged fails the test even if the reply looked right. splice(0) also empties
// the list, so it does not count against the next test.
afterEach(() => expect(innerErrors.mock.calls.splice(0)).toEqual([]));
afterAll(() => station.stop());

/**
 * Turning this into a string throws a TypeError, because its toString is not callable and valueOf
 * gives back the object. It still survives JSON.
 */
const noText = { toString: 1 };
const oddValues = [
  undefined,
  null,
  noText,
  [null, noText, [1]],
  '__proto__',
  '[null]',
  "'%(\0",
  '\ud83d',
  -1,
  0.5,
  1e308,
];

/** Sends what `fetch` would refuse to, and returns all that came back. */
async function sendRaw(head: string, body = '', host = '127.0.0.1') {
  const socket = connect(Number(new URL(station.address).port), '127.0.0.1');
  // body.length counts UTF-16 units, which equals the byte count only for ASCII bodies like those
  // below. "Connection: close" makes the server end the socket, without which toArray() would not
  // finish.
  socket.write(`${head}\r\nHost: ${host}\r\nConnection: close\r\nContent-Length: ${body.length}\r\n\r\n${body}`);
  return Buffer.concat(await socket.toArray()).toString();
}

test('every operation and console action answers or refuses, whatever a field holds', () => {
  const { platform } = station;
  const { token } = station.session!;
  const login = findSession(platform, token)!;
  const operations = Object.values(platform.registry.topics)
    .flatMap((topic): Record<string, Operation>[] => [
      ...(topic.operations ?? []),
      ...(topic.openOperations ?? []),
      ...Object.values(topic.gatewayActions ?? {}).flat(),
      topic.console?.actions ?? {},
    ])
    .flatMap(family => Object.entries(family));
  const failures = new Set<string>();

  for (const [path, operation] of operations) {
    // Grows while it is walked: each try may get further and read more fields.
    const fields = new Set<string | symbol>(['']);
    // The empty name comes first and makes every field odd at once. Each name read on the way is
    // then tried alone, while the other fields hold '1'.
    for (const field of fields) {
      for (const odd of oddValues) {
        const body = new Proxy({}, { get: (_, name) => (fields.add(name), !field || name === field ? odd : '1') });
        try {
          platform.db.transaction(() => {
            operation(new Call(new Request(platform, station.address, body), login, token));
            // Thrown after success too, so that the transaction ends in a failure and leaves no
            // writes for the next try. The catch below treats it like a real refusal.
            throw new Refusal('undone');
          });
        } catch (failure) {
          if (!(failure instanceof Refusal))
            failures.add(`${path} ${String(field)}=${JSON.stringify(odd)}: ${(failure as Error).message}`);
        }
      }
    }
  }
  expect([...failures]).toEqual([]);
}, 120_000);

test('every page and list answers, whatever its address holds', async () => {
  const { pages, consoleLists } = station.platform.registry;
  const paths = [...pages.keys(), ...[...consoleLists.keys()].map(name => `/console/api/${name}`), '/console'];
  for (const path of [...paths, '/share/mypackage', '/pictures/a.jpg']) {
    // '%00%' ends in a bare percent sign, which is no valid escape, and Number('1e999') is
    // Infinity.
    for (const odd of ['__proto__', '%00%', '1e999']) {
      const query = ['appType', 'id', 'userId', 'stationId', 'tab', 'type'].map(name => `${name}=${odd}`).join('&');
      const reply = await fetch(`${station.address}${path}${path.includes('?') ? '&' : '?'}${query}`);
      await reply.text();
      // Comparing the pair makes a failure show the path. Other statuses, such as 404, count as an
      // answer.
      expect([path, reply.status]).not.toContain(500);
    }
  }
});

test.each([
  ['POST /tvbg/api/userApi/login.do', JSON.stringify({ actionName: noText }), '127.0.0.1', '"e":"500"'],
  ['POST /tvbg/api/userApi/login.do', '[', '127.0.0.1', '"e":"400"'],
  ['POST /upload', 'no form', '127.0.0.1', '上传失败'],
  ['GET /', '', '[', '400 Bad Request'],
  ['POST /console/api/reset', 'null', '127.0.0.1', '400 Bad Request'],
  ['GET /console/api/sms', '', 'localhost:8080', '200 OK'],
  ['GET /console/api/sms', '', 'localhost.example.com', '403 Forbidden'],
  ['GET /console', '', 'example.com:8080', '403 Forbidden'],
])('%s with %j for the host %s is answered with %s', async (line, body, host, answer) => {
  expect(await sendRaw(`${line} HTTP/1.1`, body, host)).toContain(answer);
});

test('a form that breaks off is answered and leaves no picture', async () => {
  const part = (name: string, content: string) => `--b\r\nContent-Disposition: form-data; ${name}\r\n\r\n${content}`;
  for (const token of [uploadToken(station.platform), 'wrong']) {
    // The closing boundary is missing, but Content-Length matches what is sent, so the request is
    // complete and just the form breaks off.
    const form = `${part('name="token"', token)}\r\n${part('name="file"; filename="a.jpg"', 'half a pict')}`;
    const head = 'POST /upload HTTP/1.1\r\nContent-Type: multipart/form-data; boundary=b';
    expect(await sendRaw(head, form)).toContain('上传失败');
    expect(await sendRaw(head, '--b\r\n: no header\r\n\r\n\r\n--b\r\n: again\r\n\r\n')).toContain('上传失败');
  }
  expect(readdirSync(pictureFolder(station.platform.folder))).toEqual([]);
});

test('the socket closes on an odd greeting, and stays open on an odd report', async () => {
  const open = async () => {
    const socket = new WebSocket(`${station.address.replace('http', 'ws')}/smartStation`);
    await once(socket, 'open');
    return socket;
  };
  const { userId, token } = station.session!;
  const atWork = await open();
  atWork.send(JSON.stringify({ type: 'connect', userId, token }));
  // Waits for the reply to the greeting, so that the reports below come from an accepted
  // connection.
  await once(atWork, 'message');
  for (const odd of oddValues) {
    const stranger = await open();
    stranger.send(JSON.stringify({ type: 'connect', userId: odd, token: odd }));
    expect((await once(stranger, 'close'))[0]).toBe(4401);
    atWork.send(JSON.stringify({ type: 'updateTaskStatus', packageId: odd, status: odd }));
    // The odd id comes again with status '2'; the message awaited next shows that the socket still
    // answers.
    atWork.send(JSON.stringify({ type: 'updateTaskStatus', packageId: odd, status: '2' }));
    expect(String(await once(atWork, 'message'))).toContain('waitNum');
  }
});
