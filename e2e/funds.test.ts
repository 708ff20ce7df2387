/*
 * Takes one station through its money matters: payout account, pay password, withdrawals, top-up
 * and paid members. The tests form a single story on a shared app and must run in order, because
 * later ones use the password, payout account and members that earlier ones made. Many steps lose
 * or delay a reply and then repeat the action, and the station's ledger tells whether money moved
 * once. Amounts in the ledger are in fen, those on the screens in yuan.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { StationClient } from '@/station/testing';
import { book, held, type Account } from '@/station/topics/money/ledger';
import { accountSteps } from './accountSteps';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { quietTime, until } from './waits';

let app: TestApp;
before(async () => {
  app = await TestApp.start();
  await app.console('subsidyTerms', { userName: 'station2', agreementProtocol: 1, reachStandard: 0, openSubsidy: 1 });
  await app.signIn('station2');
});
after(() => app.stop());

const { button, field, shows, text, tab, tabWith, checkbox, radio, web } = locators(() => app);
const { pad, proveMobile, setNewPayPassword, endPayment, fillPayoutAccount, withdraw, orderTopUp, addMember } =
  accountSteps(() => app);
const [stationId, mobile, idCard] = [1002, '13800010002', '510104199203086628'];
/**
 * Reads the station's ledger directly, so a stale figure on the screen can't hide a wrong booking.
 */
const has = (account: Account = 'balance') => held(app.station.platform, stationId, account);
const withdrawals = () => app.console<{ id: number; serviceCharge: number }[]>(`withdrawals?stationId=${stationId}`);

async function bind(link: string, bankCard: string) {
  await button(link).click();
  await fillPayoutAccount(bankCard, { name: '罗思雨', idCard, mobile });
  await app.screenshot('fund-bind');
  await button('完成').click();
}

/**
 * The caller passes the press that opens the check of the mobile number, since it differs from
 * place to place.
 */
async function proveOwner(open: () => Promise<void>) {
  await proveMobile(mobile, open);
  await button('确定').click();
}

test('a payout account is bound and replaced, and the first withdrawal asks for a pay password', async () => {
  await tabWith('我').click();
  await text('可提现金额').click();
  await button('提现').click();
  await shows('你还没有绑定提现账号，请先绑定');
  await bind('立即绑定 》', 'luo@example.com');
  await shows('提现到支付宝: luo@example.com');
  // The second binding replaces the first. A phone number is shown masked, 13800010002 as
  // 138****0002, and it stays the payout account for the tests below.
  await bind('更换 》', mobile);
  await shows('提现到支付宝: 138****0002');
  await button('提现').click();
  await shows('免费提现');
  await button('提现').click();
  // No pay password exists yet, so confirming leads to the check of the owner's mobile and then to
  // choosing one.
  await proveOwner(() => button('确定').click());
  await setNewPayPassword('111222');
  await shows('我的余额（元）');
});

test('the pay password is changed, and reset when it is forgotten', async () => {
  await openPage(app.page, 'AccountManagerPage');
  await shows('已设置');
  await app.screenshot('account-manager');
  await proveOwner(() => text('支付密码').click());
  await shows('请输入支付密码已验证身份');
  await pad().fill('111222');
  await app.screenshot('pay-password');
  // The owner has just been verified, and no trace of that code may be left in the phone's
  // storage.
  assert.doesNotMatch(await app.storedTexts(), /verifyCode/);
  await pad().press('Enter');
  await setNewPayPassword('333444');
  await proveOwner(() => text('支付密码').click());
  await button('忘记密码？').click();
  // These must match the payout account and identity number bound in the first test.
  await field('请输入提现支付宝号').fill(mobile);
  await field('请输入身份证号').fill(idCard);
  await app.screenshot('pay-password-forgotten');
  await button('确定').click();
  await setNewPayPassword('555666');
  await shows('已设置');
  await app.goBack();
});

test('only the newest password withdraws, and a lost reply leaves one withdrawal', async () => {
  const before = has();
  await button('提现').click();
  // This password was valid until the reset, so it shows that the old one no longer counts.
  await withdraw('100', '333444');
  await shows('支付密码不正确');
  // The check is held up for two seconds, and the screen is left in the meantime. The withdrawal
  // must then not go through behind the user's back.
  await app.fault('accountApi/checkPayPwd.do', 'delay', 2000);
  await withdraw('100', '555666');
  await app.goBack();
  await button('提现').click();
  // Waits out the delayed check; compared earlier, the balance would be unchanged in any case.
  await quietTime(2000);
  assert.equal(has(), before);
  await app.fault('accountApi/withdrawals.do', 'drop-reply');
  await withdraw('100', '555666');
  await shows('无法连接网络');
  // The refresh of the account fails as well, so the screen can't learn there that the money has
  // left.
  await app.fault('accountApi/myAccountBalance.do');
  await app.goBack();
  await shows('系统繁忙');
  await button('提现').click();
  // The same amount is asked for again, and this time no password is typed before the app reports
  // the request as submitted.
  await field('提现金额不得低于50').fill('100');
  await button('提现').click();
  await shows('提现申请已提交');
  await app.goBack();
  await app.goBack();
  // Only one withdrawal of 100 yuan, 10,000 fen, is gone despite the repeated request.
  await text(String((before - 10_000) / 100)).waitFor();
  await app.screenshot('fund-account');

  await app.fault('accountApi/getWithdrawalsRuleAndFreeTimes.do');
  await button('提现').click();
  await shows('系统繁忙');
  // Three of the six digits keep the pad open, so the charge can be read and the next fault set
  // before the last three send the request.
  await withdraw('66.6', '555');
  // 66.60 yuan at 0.6% makes 0.3996, shown here as 0.40 and later in full.
  await shows('扣除￥0.40手续费');
  await app.screenshot('withdraw');
  await app.fault('accountApi/withdrawals.do', 'drop-reply');
  await app.page.keyboard.type('666');
  await shows('无法连接网络');
  await app.goBack(); // to the account, which tells that the money has left
  await shows('收取服务费0.3996元');
  await app.screenshot('withdrawn');
  // The newest comes first. Two entries and no more show that neither lost reply led to a double;
  // 40 is the charge in fen.
  const [charged, free, ...more] = await withdrawals();
  assert.deepEqual([charged?.serviceCharge, free?.serviceCharge, more], [40, 0, []]);
  await app.console('payOutWithdrawal', { id: charged?.id });
  await app.console('rejectWithdrawal', { id: free?.id });
  await button('完成').click();
  // The rejected 100 yuan have come back, so only 6660 fen are missing. The charge is not taken on
  // top of them.
  await text(`￥${(before - 6660) / 100}`).waitFor();
  await text('可提现金额').click();
  await button('收支记录').click();
  // The history writes two decimals even for round amounts, unlike the account screen above.
  await web()
    .getByText(`余额 ${((before - 6660) / 100).toFixed(2)}`)
    .first()
    .waitFor();
  await app.screenshot('fund-history');
  await app.goBack();
  await app.goBack();
});

test('a station whose notices fail tops up and sends again, and the records list both', async () => {
  const { platform, address } = app.station;
  // A second client of the same station sends the notices, while the app on the screen does the
  // paying.
  const phone = new StationClient(address);
  await phone.signIn('station2');
  // Numbers with asterisks are masked and left out.
  const parcelIds = platform.db.one(
    "SELECT id FROM parcel WHERE stationId = ? AND parcelStatus = 0 AND recipientMobile NOT LIKE '%*%'",
    stationId,
  );
  const notify = () => phone.call('dataApi/reSendRetentionNotice.do', { parcelIds, smsOpen: true });
  // Booking the negative of what an account holds brings it to exactly zero, so the notices must
  // fail whatever the data set contained.
  for (const account of ['consumeMoney', 'buyCount'] as const)
    book(platform, stationId, account, -has(account), '清零');
  await assert.rejects(notify(), /短信余额不足/);
  await shows('可消费账户');
  await text('充值').click();
  await orderTopUp(30);
  await app.screenshot('checkout');
  await web().getByText('确认支付').click();
  await web().getByText('支付成功').waitFor();
  await app.goBack();
  await web().getByText('30.00').waitFor();
  await app.screenshot('top-up');
  // The same call that was refused above, now with money to pay for it.
  await notify();
  await web().getByText('《充值协议》').click();
  // The agreement must cover the page before the back button is pressed, or the press could leave
  // the wrong page.
  await button('资金明细').waitFor({ state: 'hidden' });
  await button('返回').click();
  await button('资金明细').click();
  await web().getByText('+30.00元').waitFor();
  await tab('消费记录').click();
  await web()
    .getByText(/^-0\.\d\d元$/)
    .waitFor();
  await app.screenshot('sms-records');
});

const member = (suffix: string) => app.phone.getByTestId('member').filter({ hasText: `station2-${suffix}` });
const press = (suffix: string, name: string) => member(suffix).getByRole('button', { name }).click();
/**
 * The match is exact, so a longer text that merely contains the state doesn't count.
 */
const isNow = (suffix: string, state: string) => member(suffix).getByText(state, { exact: true }).waitFor();

test('members are added free and paid, changed and disabled', async () => {
  await openPage(app.page, 'GroupMemberMangerPage');
  await shows('剩余2个免费名额');
  // These two use up the free places, which is why the third member below has to be paid for.
  for (const suffix of ['01', '02']) {
    await button('新增').click();
    await addMember(suffix);
    await isNow(suffix, '已启用');
  }
  await press('01', '修改');
  await field('请设置登录密码').fill('team5678');
  await field('请输入姓名').fill('周小芳');
  await app.screenshot('member-modify');
  await button('确定').click();
  await shows('姓名：周小芳');
  await press('02', '禁用');
  await button('确定').click();
  await isNow('02', '已禁用');

  const before = has();
  await button('新增').click();
  await button('继续开通').click();
  await addMember('03');
  await app.screenshot('member-add');
  await button('去支付').click();
  await button('增加').click();
  await radio(/余额支付/).click();
  await checkbox('同意协议').click();
  await app.screenshot('member-pay');
  await button('支付').click();
  // Set after the payment was started and before the password completes it, so the reply to the
  // payment itself is lost.
  await app.fault('payApi/commonPay.do', 'drop-reply');
  await pad().fill('555666');
  await shows('无法连接网络');
  // The user tries the other provider, though the first payment has already gone through. The
  // member is enabled without a checkout.
  await radio(/支付宝/).click();
  await button('支付').click();
  await isNow('03', '已启用');
  // 1980 fen, 19.80 yuan, have left the balance once.
  assert.equal(has(), before - 1980);
  await app.screenshot('members');
});

test('a press during the slow save of another member counts as well', async () => {
  // Five seconds leave room to press and confirm for the second member while the first save is
  // still under way.
  await app.fault('subUserApi/updateSubUser.do', 'delay', 5000);
  await press('01', '禁用');
  await button('确定').click();
  await press('02', '启用');
  await button('确定').click();
  // Each save must keep its own change: the late reply for one member may not undo the other.
  await isNow('01', '已禁用');
  await isNow('02', '已启用');
});

test('an expired member is renewed through either provider, or deleted', async () => {
  // Renews member 03, who must have expired, and ends the payment at the provider as asked. The
  // question whether it was paid is left for the caller to answer.
  const renew = async (provider: RegExp, action: 'completePayment' | 'cancelPayment') => {
    await press('03', '续费');
    await shows('按月付费');
    await radio(provider).click();
    await checkbox('同意协议').click();
    await button('支付').dblclick();
    await shows('是否支付完成？');
    // The double click may open one payment only.
    assert.equal((await app.console('openPayments')).length, 1);
    await endPayment(action);
  };
  await app.console('expireMember', { account: 'station2-03' });
  // Answers the first request with a bare code and no checkout. Later requests reach the station
  // again.
  await app.page.route('**/commonWapPay.do', route => route.fulfill({ json: { e: '200' } }), { times: 1 });
  await press('03', '续费');
  await shows('按月付费');
  await checkbox('同意协议').click();
  await button('支付').click();
  await shows('系统繁忙'); // no checkout came, so nobody is asked whether it was paid
  await app.goBack();
  await renew(/微信/, 'cancelPayment');
  // The user claims to have paid, but the payment was cancelled, so the member stays expired.
  await button('是').click();
  await isNow('03', '已到期');
  await renew(/支付宝/, 'completePayment');
  await button('是').click();
  await isNow('03', '已启用');
  // Expired once more, as the deletion below is meant for an expired member.
  await app.console('expireMember', { account: 'station2-03' });
  await press('01', '启用');
  await button('确定').click();
  await press('03', '删除');
  await button('确定').click();
  await until('the member is gone', async () => (await member('03').count()) === 0);
  assert.deepEqual(app.errors, []);
});
