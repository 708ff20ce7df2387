/*
 * Exercises the money topic through the app's calls, the console's actions and the signed pages,
 * and reads the ledger to see what they did. Amounts are in fen unless a field is named yuan or
 * comes back as withdrawalsMoney. After each test, every account of every station has to equal the
 * sum of its ledger entries.
 */
import { getPwdMD5, signRequest } from '@/app/request/signature';
import { call, codeFor, onConsole, station } from '@/station/demoStation';
import { accountTitles, book, held } from './ledger';
import { practiceFund } from './seeds';
import { canPaySms, paySms } from './sms';

const { bankCard, idCard } = practiceFund;
/**
 * The calls carry the digest of the payment password, not the password itself.
 */
const payPwd = getPwdMD5(practiceFund.payPassword);
const ask = (name: string, body?: object) => call<Record<string, number>>(`accountApi/${name}.do`, body);
/**
 * By default the smallest amount allowed, 50 yuan, with no fee; a test's fields replace these.
 */
const withdraw = (fields: object) => ask('withdrawals', { amount: 5000, serviceCharge: 0, payPwd, ...fields });
const newest = () =>
  station.platform.db.get<{ id: number; serviceCharge: number }>('SELECT * FROM withdrawal ORDER BY id DESC')!;

// An account is also the name of a column of station, hence its place in the SQL text. total gives
// 0 where there are no entries; sum would give null, and the comparison would then pass over that
// station.
afterEach(() => {
  for (const account of Object.keys(accountTitles)) {
    const sql = `SELECT id FROM station WHERE ${account} <> (SELECT total(amount) FROM ledger WHERE stationId = station.id AND account = ?)`;
    expect(station.platform.db.all(sql, account)).toEqual([]);
  }
});

// Each row spoils one field of a valid request. A fee of 30 is wrong here because a free
// withdrawal is still left and the right fee is 0.
test.each([
  [{ payPwd: getPwdMD5('000000') }, '支付密码不正确'],
  [{ amount: 4999 }, '不得低于50元'],
  [{ amount: 5000.5 }, '金额不正确'],
  [{ amount: 1e9 }, '余额不足'],
  [{ serviceCharge: 30 }, '服务费'],
])('a withdrawal with %j moves no money', async (fields, refusal) => {
  const before = await ask('myAccountBalance');
  await expect(withdraw(fields)).rejects.toThrow(refusal);
  expect(await ask('myAccountBalance')).toEqual(before);
});

test('a rejected withdrawal gives back its amount and free time, once; a fee is rounded half up', async () => {
  const before = await ask('myAccountBalance');
  await withdraw({});
  // Has to be read before the next withdrawal, which becomes the newest; the rejection below needs
  // this id.
  const free = newest();
  // The free withdrawal is used up, so a fee of 0 no longer fits.
  await expect(withdraw({})).rejects.toThrow('服务费');
  // 0.6 percent of 5250 is 31.5. The request has to name the fee unrounded, while the row keeps
  // 32.
  await withdraw({ amount: 5250, serviceCharge: 31.5 });
  expect(newest().serviceCharge).toBe(32);
  // 10,250 is 5000 + 5250, so the fee does not come off the balance on top of the amount.
  // withdrawalsMoney shows the same sum in yuan.
  expect(await ask('myAccountBalance')).toMatchObject({ money: before.money! - 10_250, withdrawalsMoney: 102.5 });
  await onConsole('payOutWithdrawal', { id: newest().id });
  await onConsole('rejectWithdrawal', free);
  expect((await onConsole('rejectWithdrawal', free)).ok).toBe(false);
  await onConsole('subsidise', { yuan: '20' });
  // Has to become exactly 29 fen, although 0.29 * 100 gives slightly less than 29 in floating
  // point.
  await onConsole('freeze', { yuan: '0.29' });
  // The 5250 paid out stay gone and the rejected 5000 are back; the subsidy adds 2000, and
  // freezing takes 29.
  expect(await ask('myAccountBalance')).toMatchObject({
    money: before.money! - 5250 + 2000 - 29,
    withdrawalsMoney: 0,
    frozenAmount: 29,
    stationSubsidizedMoney: 2000,
  });
  // Back to 1 through the rejection, and not 2, as the second try changed nothing.
  expect((await ask('getWithdrawalsRuleAndFreeTimes')).surplusFreeTimes).toBe(1);
});

/**
 * A valid request to replace the bound account; the cases overwrite single fields of it.
 */
const payout = { bankCard, idCard, realName: '陈晓明', proxyId: 1001, isReplace: '2' };

test.each([
  ['setPayPwd', { payPwd }, '已设置'],
  ['changePayPwd', { newPayPwd: 'new', oldPayPwd: 'wrong' }, '支付密码不正确'],
  ['changePayPwd', { newPayPwd: 'new', bankCard, idCard: '1'.repeat(18) }, '身份证号不正确'],
  ['changePayPwd', { newPayPwd: 'new', oldPayPwd: payPwd, verifyCode: '0' }, '验证码'],
  ['setBankCardInfo', { ...payout, isReplace: '0' }, '已绑定'],
  ['setBankCardInfo', { ...payout, proxyId: 1002 }, '无权'],
])('%s refuses %j', async (name, fields, refusal) => {
  // Each case gets a fresh code for the bound number. Its own fields come after, so a verifyCode
  // among them replaces the good one.
  await expect(ask(name, { ...(await codeFor('13800010001')), ...fields })).rejects.toThrow(refusal);
});

test('only a code sent to the bound number proves a change, and only one', async () => {
  await expect(ask('setBankCardInfo', { ...payout, ...(await codeFor('13900000000')) })).rejects.toThrow('验证码');
  // Used twice on purpose: the first call spends it, so the second fails although account and
  // identity number are right.
  const code = await codeFor('13800010001');
  await ask('setBankCardInfo', { ...payout, ...code });
  await expect(ask('changePayPwd', { newPayPwd: 'new', bankCard, idCard, ...code })).rejects.toThrow('验证码');
});

test('SMS are free while that lasts, then cost 5 fen each', () => {
  const { platform } = station;
  // Books the difference to 1, so that exactly one free message is left whatever was held before.
  book(platform, 1003, 'buyCount', 1 - held(platform, 1003, 'buyCount'), '到期');
  book(platform, 1003, 'consumeMoney', 14, '充值');
  // One message is free. Of three, two cost 10 fen, which the 14 cover; of four, three would cost
  // 15.
  expect([3, 4].map(count => canPaySms(platform, 1003, count))).toEqual([true, false]);
  // Takes the free message and 10 fen, which leaves 4.
  paySms(platform, 1003, 3, '短信通知', 0);
  expect([held(platform, 1003, 'buyCount'), held(platform, 1003, 'consumeMoney')]).toEqual([0, 4]);
});

test('the console releases no more than is frozen, and its rule sets the fee', async () => {
  const { money, frozenAmount } = await ask('myAccountBalance');
  await onConsole('freeze', { yuan: '20.5' });
  expect((await onConsole('release', { yuan: '99999' })).ok).toBe(false);
  await onConsole('release', { yuan: '20' });
  // Of the 2050 fen frozen, 2000 came back, so 50 moved between the accounts. The refused release
  // must not show in either figure.
  expect(await ask('myAccountBalance')).toMatchObject({ money: money! - 50, frozenAmount: frozenAmount! + 50 });

  // With isFreeDate 1 the free withdrawals can't be used: the fee is 1.5 percent of 5000, which is
  // 75, and both free ones are still there afterwards.
  await onConsole('withdrawalRule', { isFreeDate: 1, surplusFreeTimes: 2, serviceChargeRate: '1.5' });
  await expect(withdraw({})).rejects.toThrow('服务费');
  await withdraw({ serviceCharge: 75 });
  expect(await ask('getWithdrawalsRuleAndFreeTimes')).toMatchObject({ surplusFreeTimes: 2 });
});

/**
 * signRequest gets the password's digest, the time and an empty object, the same for each page, so
 * a can vary.
 */
const signed = (a: string) =>
  `${station.address}/index.php?${new URLSearchParams({ a, userId: '1001', appTimeStamp: '1', sign: signRequest(getPwdMD5('abc123456'), '1', '{}') })}`;

test('a top-up through Alipay counts once, and a long record goes on on its next page', async () => {
  const before = held(station.platform, 1001, 'consumeMoney');
  const order = JSON.stringify({ action: 'order', payType: '1', yuan: '30' });
  const { open } = (await (await fetch(signed('payment'), { method: 'POST', body: order })).json()) as { open: string };
  // Sent twice, like a repeated notice of payment. The second has to offer the way back and book
  // nothing more, so the account grows by 3000 fen just once.
  const pay = async () => (await fetch(open, { method: 'POST', body: 'state=paid' })).text();
  await pay();
  expect(await pay()).toContain('返回商户');
  expect(held(station.platform, 1001, 'consumeMoney')).toBe(before + 3000);

  // Thirty newer entries push the top-up off the first page, so it has to be found behind the
  // link.
  for (let count = 0; count < 30; count++) book(station.platform, 1001, 'buyCount', 1, '赠送');
  const first = await (await fetch(signed('smsRechargeLog'))).text();
  // The address stands in HTML with its ampersands escaped, by name or by number; they have to be
  // turned back before fetching.
  const next = /href="([^"]+)"[^>]*>下一页/.exec(first)![1]!.replace(/&(amp|#38);/g, '&');
  expect(first).not.toContain('+30.00元');
  expect(await (await fetch(station.address + next)).text()).toContain('+30.00元');
});
