/*
 * Drives a running station over HTTP, mostly through the signing client, and checks sign-in,
 * separation of stations, played faults, the console, static files and uploads. One station with
 * the demo data serves all the tests, so what a test changes, such as a password or a stored
 * setting, stays changed for those after it. The client's session is shared too: it decides who
 * signs the next request, which is why tests sign in or clear it first.
 */
import { request } from 'node:http';
import { getPwdMD5, signRequest } from '@/app/request/signature';
import type { Settings } from '@/settings';
import { TestStation, type Session } from './testing';

const station = new TestStation();
beforeAll(() => station.start('demo'));
afterAll(() => station.stop());

/**
 * Reads the code from the console's list of messages, taking the first entry for the number. A
 * number without a message gives undefined.
 */
const lastCode = async (mobile: string) => {
  const sent = (await (await fetch(`${station.address}/console/api/sms`)).json()) as { mobile: string; code: string }[];
  return sent.find(sms => sms.mobile === mobile)?.code;
};

test('only a request whose account, token and signature belong together is answered', async () => {
  const { userId, token, userPwd } = await station.signIn();
  const other = await station.signIn('station2');
  // Signing in as station2 replaced the client's session, so station1 signs in again; the requests
  // below are signed with this latest session.
  await station.signIn();
  // ask() lays these headers over the correct ones, so what is not named here stays valid. The
  // first signature covers "{}" at time 1, whereas the body sent also holds stationId and userId.
  const forged: [string, Record<string, string>][] = [
    ['a signature over another body', { sign: signRequest(userPwd, '1', '{}'), appTimeStamp: '1' }],
    ['another time', { appTimeStamp: '1' }],
    ["another account's token", { token: other.token }],
    ['another account number', { accountNumber: '1002' }],
    ['a team member', { loginAccount: 'station1-01' }],
    ['no token', { token: '' }],
  ];
  await expect(station.ask('userApi/getUserInfo.do', {})).resolves.toMatchObject({
    e: '200',
    d: { userId, stationName: 'Tovik快收幸福里店' },
  });
  // The token of the first sign-in still works after the second one.
  await expect(station.ask('userApi/getUserInfo.do', {}, { token })).resolves.toMatchObject({ e: '200' });
  for (const [what, headers] of forged) {
    const answer = await station.ask('userApi/getUserInfo.do', {}, headers);
    // The name stands in both arrays so that a failure shows which case it was.
    expect([what, answer.e, answer.d]).toEqual([what, '401', undefined]);
  }
});

test('a station cannot name or reach another one', async () => {
  await station.signIn();
  // The body's userId replaces the one that ask() adds, and the signature covers the result. The
  // request is therefore properly signed, and the answer is 403 rather than 401.
  await expect(station.ask('shelfApi/queryShelf.do', { userId: 1002 })).resolves.toMatchObject({
    e: '403',
    m: '无权访问其他驿站的数据',
  });
  // The id is read straight from the database, so the parcel surely exists. The refusals
  // nevertheless say that there is no such parcel.
  const foreign = station.platform.db.one<number>('SELECT id FROM parcel WHERE stationId = 1002 AND parcelStatus = 0')!;
  await expect(station.call('parcelApi/pickPacket.do', { packetIds: String(foreign) })).rejects.toThrow('包裹不存在');
  await expect(station.call('parcelApi/queryParcelByIds.do', { parcelIds: String(foreign) })).rejects.toThrow(
    '包裹不存在',
  );
});

test('signs in by every road', async () => {
  // Without a session ask() sends neither signature headers nor station ids, as before a first
  // sign-in.
  station.session = undefined;
  const login = (body: object) => station.ask<Session>('userApi/login.do', body);
  const password = 'abc123456';
  // The correct hash in userPwd does not make up for a wrong password beside it.
  await expect(login({ userName: 'station1', password: 'wrong', userPwd: getPwdMD5(password) })).resolves.toMatchObject(
    { m: '账号或密码错误', msg: '账号或密码错误' },
  );
  await expect(login({ userName: '13900000000', password })).resolves.toMatchObject({ e: '8003' });
  await expect(login({ userName: 'applicant', password })).resolves.toMatchObject({
    e: '200',
    d: { toPage: 'firstAudit', userId: 1005 },
  });

  const member = await login({ userName: '13800010001-01', userPwd: password, subUser: '1' });
  // ask() sends userName as loginAccount, so it must be the member's name. The user info that
  // comes back is still that of the station, 1001.
  station.session = { ...member.d!, userName: 'station1-01' };
  await expect(station.call('userApi/getUserInfo.do')).resolves.toMatchObject({ userId: 1001, userName: 'station1' });

  const mobile = '13800010004';
  const first = { userName: 'newphone', password };
  // Here the right password is not enough: 8002 returns the mobile number to which a code must be
  // sent.
  await expect(login(first)).resolves.toMatchObject({ e: '8002', d: { userMobile: mobile } });
  const { verifyId } = await station.call<{ verifyId: string }>('commonApi/sendVerifyCode.do', { mobile });
  // A wrong code does not use up the verifyId; the next line succeeds with the same one.
  await expect(login({ ...first, verifyId, verifyCode: '0' })).resolves.toMatchObject({ m: '验证码不正确或已过期' });
  await expect(login({ ...first, verifyId, verifyCode: await lastCode(mobile) })).resolves.toMatchObject({ e: '200' });
  // Once proved by a code, the same sign-in passes without one.
  await expect(login(first)).resolves.toMatchObject({ e: '200' });
});

test('a new password, proved by a code, replaces the old one everywhere', async () => {
  await station.signIn('newcomer');
  const old = station.session;
  const mobile = '13800010003';
  const { verifyId } = await station.call<{ verifyId: string }>('commonApi/sendVerifyCode.do', { mobile });
  const change = { userMobile: mobile, userPwd: getPwdMD5('new12345'), verifyId, verifyCode: await lastCode(mobile) };
  await station.call('userApi/updatePassWord.do', change);
  // The same change sent again is refused, since a code works once.
  await expect(station.call('userApi/updatePassWord.do', change)).rejects.toThrow('验证码不正确或已过期');
  station.session = old;
  // The session from before the change no longer counts, though nobody signed out.
  await expect(station.call('userApi/getUserInfo.do')).rejects.toThrow('登录已失效');
  await expect(station.ask('userApi/login.do', { userName: 'newcomer', password: 'new12345' })).resolves.toMatchObject({
    e: '200',
  });
});

test('plays the troubles it is told to', async () => {
  await station.signIn();
  const fault = (body: object) =>
    fetch(`${station.address}/console/api/fault`, { method: 'POST', body: JSON.stringify(body) });
  const setting = { packetnumRepeat: '1' };
  const path = 'userApi/changeUserPacketnumRepeat.do';
  // Reads through another path than the one given to the faults, so a check neither meets a fault
  // nor uses one up.
  const stored = async () => (await station.call('userApi/getUserPacketnumRepeat.do')).packetnumRepeat;

  await fault({ path, kind: 'refuse', times: 2 });
  for (let time = 0; time < 2; time++) await expect(station.call(path, setting)).rejects.toThrow('系统繁忙');
  // Both refused calls left the setting at "2".
  expect(await stored()).toBe('2');

  await fault({ path, kind: 'drop-reply' });
  // The work is done and only the reply is lost: the client sees a broken connection, yet the
  // setting is now "1".
  await expect(station.call(path, setting)).rejects.toThrow('terminated');
  expect(await stored()).toBe('1');

  await fault({ path, kind: 'delay', milliseconds: 300 });
  const start = Date.now();
  await station.call(path, { packetnumRepeat: '2' });
  // Asks for 290 of the 300 milliseconds, since a timer and Date.now() may round differently.
  expect(Date.now() - start).toBeGreaterThanOrEqual(290);
  expect((await fault({ path, kind: 'explode' })).status).toBe(400);
});

test('the console answers no page of another origin', async () => {
  // Node's fetch lets the caller set the origin header, which a browser sets itself.
  const ask = (origin: string) => fetch(`${station.address}/console/api/sms`, { headers: { origin } });
  expect((await ask('http://evil.example')).status).toBe(403);
  expect((await ask(station.address)).status).toBe(200);
});

test('a report opens only for the station that signed its address', async () => {
  const { userPwd, userId } = await station.signIn();
  // The address says time 5 in both cases, so a signature made for time 6 does not fit. As in
  // signedAddress(), "{}" is signed in place of a body.
  const open = async (sign: string) =>
    (
      await fetch(
        `${station.address}/index.php?m=Home&c=Static&a=statinallBag&userId=${userId}&appTimeStamp=5&sign=${sign}`,
      )
    ).text();
  expect(await open(signRequest(userPwd, '5', '{}'))).toContain('今日入库');
  expect(await open(signRequest(userPwd, '6', '{}'))).toContain('登录已失效');
});

test('a socket asked for under an address that is none leaves the station running', async () => {
  const { hostname, port } = new URL(station.address);
  // node:http sends the path as written and allows an Upgrade header. "//" announces a host but
  // names none, so it cannot be parsed as a URL.
  const asked = request({ hostname, port, path: '//', headers: { connection: 'Upgrade', upgrade: 'websocket' } });
  // An ordinary response is awaited, not an upgrade: the request has to be answered, not left
  // hanging.
  await new Promise(resolve => asked.on('response', resolve).end());
  expect((await fetch(`${station.address}/ip`)).status).toBe(200);
});

test('an app set up for another server finds all else here', async () => {
  // Test and station share one process, so this is the very object that the settings script
  // merges.
  globalThis.buildSettings = { hosts: { release: { api: 'other.example' } } };
  const script = await (await fetch(`${station.address}/app/settings.js`)).text();
  globalThis.buildSettings = {};
  // Cuts the JSON out of the script: from the first brace up to the closing semicolon and line
  // break.
  const { hosts } = JSON.parse(script.slice(script.indexOf('{'), -2)) as Pick<Settings, 'hosts'>;
  expect(hosts.release).toMatchObject({ api: 'other.example', h5: new URL(station.address).host });
});

test('serves nothing from outside its folders', async () => {
  // An escaped slash passes through fetch unchanged, while a plain "/../" is resolved before
  // sending, so that the station is asked for "/station.db". The last path holds an incomplete
  // escape.
  for (const path of [
    '/..%2f..%2fetc%2fpasswd',
    '/pictures/..%2fstation.key',
    '/pictures/../station.db',
    '/%E0%A4%A',
  ]) {
    expect([path, (await fetch(station.address + path)).status]).toEqual([path, 404]);
  }
});

test('a picture needs a valid token and comes back under its address', async () => {
  await station.signIn();
  const { upToken } = await station.call<{ upToken: string }>('commonApi/getQiniuUpToken.do');
  const upload = async (token: string) => {
    const form = new FormData();
    form.append('token', token);
    form.append('key', '../../out_1.jpg');
    form.append('file', new Blob(['picture']), 'out_1.jpg');
    return (await (await fetch(`${station.address}/upload`, { method: 'POST', body: form })).json()) as {
      path?: string;
      message?: string;
    };
  };
  expect(await upload('forged')).toEqual({ message: '上传凭证已失效，请重试' });
  // The returned path is a full address, fetched as it is. The key sent along climbs two folders
  // up, and the picture still has to come back.
  const { path = '' } = await upload(upToken);
  expect(await (await fetch(path)).text()).toBe('picture');
});
