/*
 * Tests a station's team over its real HTTP and WebSocket addresses: who may sign in, what a
 * member may do, how access ends and how paid time is bought. The imported call acts as the owner,
 * while signIn gives a client with a member's session. The helpers find members by the two digits
 * after "station1-", and the members 01 to 05 differ in type, status and expiry. Some tests reach
 * into station.platform to set up or read what no operation offers them.
 */
import { once } from 'node:events';
import dayjs from 'dayjs';
import WebSocket from 'ws';
import { getPwdMD5, signRequest } from '@/app/request/signature';
import type { SubUser } from '@/business/domain/types/funds';
import { call, codeFor, onConsole, station } from '@/station/demoStation';
import { StationClient, type Session } from '@/station/testing';
import { practiceFund } from '@/station/topics/money/seeds';

const subPwd = 'team1234';
const member = async (suffix: string) =>
  (await call<SubUser[]>('subUserApi/getSubUserList.do')).find(({ subName }) => subName === `station1-${suffix}`)!;
/**
 * Looks the id up anew at each call, so it fails for a member who has been deleted.
 */
const update = async (suffix: string, fields: object) =>
  call('subUserApi/updateSubUser.do', { id: (await member(suffix)).id, ...fields });
/**
 * A valid balance payment unless fields say otherwise: 2 periods of plan 1 at 990 make 1980 for 2
 * months.
 */
const payment = async (suffix: string, fields: object = {}) => ({
  subUserId: (await member(suffix)).id,
  businessType: 5,
  selMeal: 1,
  count: 2,
  amount: 1980,
  payType: 3,
  payPwd: getPwdMD5(practiceFund.payPassword),
  ...fields,
});

/**
 * Logs in with the owner's mobile number and the suffix, then sets userName to the account form,
 * "station1-03" for 03.
 */
async function signIn(suffix: string, userPwd = 'abc123456') {
  const client = new StationClient(station.address);
  const session = await client.call<Session>('userApi/login.do', {
    userName: `13800010001-${suffix}`,
    userPwd,
    subUser: '1',
  });
  client.session = { ...session, userName: `station1-${suffix}` };
  return client;
}

/**
 * Asks for a page by a signed address, without a session, and tells whether it was let in.
 * signedAt can lie in the past, to try an address that was signed before something changed.
 */
async function opens(page: string, password: string, signedAt = dayjs().unix()) {
  const query = new URLSearchParams({
    a: page,
    userId: '1001',
    appTimeStamp: String(signedAt),
    sign: signRequest(getPwdMD5(password), String(signedAt), '{}'),
  });
  return !(await (await fetch(`${station.address}/index.php?${query}`)).text()).includes('登录已失效');
}

test('only members who are enabled and not expired sign in', async () => {
  await signIn('03');
  await expect(signIn('02')).rejects.toThrow('已禁用');
  await expect(signIn('04')).rejects.toThrow('已到期');
});

test("a member gets nothing that opens the owner's account", async () => {
  await update('01', { subPwd });
  const client = await signIn('01', subPwd);
  // Taken from the registry, so a new operation under these prefixes is tested without a change
  // here. The lookahead leaves out the two that members may call.
  const ownersOnly = [...station.platform.registry.operations.keys()].filter(path =>
    /^(accountApi|payApi|subUserApi|gpApi)\/(?!isSetPayPwd|getSubUserCount)|updateUserMobile|setSuperPassword/.test(
      path,
    ),
  );
  // Called without any fields, so the refusal has to come before the fields are read.
  for (const path of ownersOnly) await expect(client.call(path)).rejects.toThrow('仅店主');
  await client.call('accountApi/isSetPayPwd.do');
  // The same page and userId open with the owner's password but not with the member's.
  expect([await opens('history', subPwd), await opens('history', 'abc123456')]).toEqual([false, true]);
});

test("a member verifies the station's name once; then only the owner changes it", async () => {
  const client = await signIn('03');
  const verify = (by: StationClient, realName: string) =>
    by.call('secondUserApi/updateRealName.do', {
      ...{ realName, idCard: '510104199203086628', idCardFrontUrl: 'front.jpg', idCardBackUrl: 'back.jpg' },
    });
  const stored = () => station.platform.db.one('SELECT userRealName FROM station WHERE id = 1001');
  const owner = stored();
  await expect(verify(client, '吴志强')).rejects.toThrow('仅店主');
  expect(stored()).toBe(owner);
  // Without an ID number the station counts as not yet verified, which lets the member set the
  // name this once.
  station.platform.db.update('station', 1001, { userCradNo: '' });
  await verify(client, '吴志强');
  await verify(station, '罗思雨');
  expect(stored()).toBe('罗思雨');
});

test("a disabled or expired member's phone hears no more of the queue", async () => {
  const joinQueue = async () => {
    const { session } = await signIn('03');
    const socket = new WebSocket(`${station.address.replace('http', 'ws')}/smartStation`);
    await once(socket, 'open');
    socket.send(JSON.stringify({ type: 'connect', userId: 1001, token: session?.token }));
    await once(socket, 'message');
    // Listens for the close before the test causes it, so that the event can't be missed.
    return { socket, code: once(socket, 'close').then(([code]) => code as unknown) };
  };
  const disabled = await joinQueue();
  await update('03', { status: '2' });
  expect(await disabled.code).toBe(4401);
  await update('03', { status: '1' });

  const expired = await joinQueue();
  await onConsole('expireMember', { account: 'station1-03' });
  // Asked before the close event is awaited: the station must stop counting the expired member as
  // soon as the console action is done.
  expect(station.platform.queue.isAtWork(1001)).toBe(false);
  expect(await expired.code).toBe(4401);
  // Pays for 03 again, so that the member isn't left expired.
  await call('payApi/commonPay.do', await payment('03'));
});

test('disabling, a new password and expiry end sessions and signed addresses for good', async () => {
  await update('03', { subPwd: 'only03pw' });
  const renew = async () => call('payApi/commonPay.do', await payment('03'));
  // Each pair ends the access and then restores it, so the loop can show that what is restored
  // doesn't revive old sessions or addresses.
  const ends: [end: () => Promise<unknown>, undo: () => Promise<unknown>][] = [
    [() => update('03', { status: '2' }), () => update('03', { status: '1' })],
    [() => update('03', { subPwd: 'other03pw' }), () => update('03', { subPwd: 'only03pw' })],
    [() => onConsole('expireMember', { account: 'station1-03' }), renew],
  ];
  for (const [end, undo] of ends) {
    const client = await signIn('03', 'only03pw');
    expect(await opens('smsConsumeLog', 'only03pw')).toBe(true);
    // One second back, so the address is dated before the end of access.
    const earlier = dayjs().unix() - 1;
    await end();
    expect(await opens('smsConsumeLog', 'only03pw')).toBe(false);
    await expect(client.call('userApi/getUserInfo.do')).rejects.toThrow('登录已失效');
    await undo();
    // The password is the same again by now, so the signature itself would fit; the address must
    // fail for its time.
    expect(await opens('smsConsumeLog', 'only03pw', earlier)).toBe(false);
    await expect(client.call('userApi/getUserInfo.do')).rejects.toThrow('登录已失效');
  }
});

// The first name has the right form but is taken; the second names another owner, the third has
// one digit, and the last fails by its password of digits alone.
test.each([
  ['station1-01', subPwd, '已存在'],
  ['station2-06', subPwd, '两位数字'],
  ['station1-6', subPwd, '两位数字'],
  ['station1-06', '12345678', '密码'],
])('the member %s with the password %s is refused', async (subName, password, refusal) => {
  await expect(call('subUserApi/addSubUser.do', { subName, subPwd: password })).rejects.toThrow(refusal);
});

// Fields are chosen to get past the other checks: -1 period at -990 matches the price, so the
// count must stop it, and 9900 * 900 = 8,910,000 is the right amount, so the balance must.
test.each([
  ['01', {}, '免费账号'],
  ['04', { amount: 990 }, '不符'],
  ['04', { count: -1, amount: -990 }, '时长'],
  ['04', { selMeal: 2, count: 900, amount: 8_910_000 }, '余额不足'],
  ['04', { payPwd: 'wrong' }, '支付密码不正确'],
  ['04', { subUserId: 1 }, '不存在'], // the owner's own login
])('a payment for %s with %j is refused', async (suffix, fields, refusal) => {
  await expect(call('payApi/commonPay.do', await payment(suffix, fields))).rejects.toThrow(refusal);
});

test("a provider's order extends the period once, and only when it is paid", async () => {
  const { expireTime = 0 } = await member('05');
  const { mweb_url } = await call<{ mweb_url: string }>('payApi/commonWapPay.do', await payment('05', { payType: 2 }));
  // Merely opening the checkout page must not extend anything.
  await fetch(mweb_url);
  expect((await member('05')).expireTime).toBe(expireTime);
  // The second "paid" and the late "cancelled" must change nothing: 2 months are added, not 4 or
  // 0.
  for (const state of ['paid', 'paid', 'cancelled']) await fetch(mweb_url, { method: 'POST', body: `state=${state}` });
  expect((await member('05')).expireTime).toBe(dayjs.unix(expireTime).add(2, 'month').unix());
});

test("a deleted member's open order can't be paid", async () => {
  const { mweb_url } = await call<{ mweb_url: string }>('payApi/commonWapPay.do', await payment('04', { payType: 2 }));
  // Status 3 deletes the member, which cancels the order opened just before.
  await update('04', { status: '3' });
  expect(await (await fetch(mweb_url, { method: 'POST', body: 'state=paid' })).text()).toContain('已取消');
});

test('a balance payment whose reply is lost stands once, and the next load shows it', async () => {
  const money = async () => (await call<{ money: number }>('accountApi/myAccountBalance.do')).money;
  const [balance, { expireTime }] = [await money(), await member('05')];
  await onConsole('fault', { path: 'payApi/commonPay.do', kind: 'drop-reply' });
  // The call fails for the client although the station has carried it out, so the balance and the
  // period are read afresh: 1980 less and 2 months more, once.
  await expect(call('payApi/commonPay.do', await payment('05'))).rejects.toThrow();
  expect(await money()).toBe(balance - 1980);
  expect((await member('05')).expireTime).toBe(dayjs.unix(Number(expireTime)).add(2, 'month').unix());
});

test('a number that was given up opens nothing by SMS, even as the account name', async () => {
  const [old, userMobile] = ['13800010001', '13800019999'];
  // The new number and the one that gets the code are separate, so a code sent to the wrong phone
  // can be tried.
  const change = async (to: string, codeAt: string) =>
    call('userApi/updateUserMobile.do', { userMobile: to, ...(await codeFor(codeAt)) });
  await expect(change(userMobile, userMobile)).rejects.toThrow('验证码');
  await expect(change('13800010002', old)).rejects.toThrow('已被其他账号使用');
  await change(userMobile, old);
  // Makes the given-up number the account name, so a login by SMS that also searched names would
  // wrongly find the station.
  station.platform.db.update('station', 1001, { userName: old });
  const bySms = async (mobile: string) =>
    station.ask('userApi/loginBySMSCode.do', { userMobile: mobile, ...(await codeFor(mobile)) });
  expect([(await bySms(old)).e, (await bySms(userMobile)).e]).toEqual(['8003', '200']);
  // The code for the old number is genuine, so the refusal must come from the number: it belongs
  // to no account, or is taken as a name.
  for (const path of ['userApi/updatePassWord.do', 'userApi/register.do'])
    await expect(call(path, { userMobile: old, userPwd: 'digest', ...(await codeFor(old)) })).rejects.toThrow(
      /尚未注册|已被其他账号/,
    );
});
