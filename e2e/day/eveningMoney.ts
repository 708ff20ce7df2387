/*
 * Compares the app's money pages with the figures worked out from the plan: the send business, the
 * courier's bill, and the ledger with the top-up account. The functions change nothing and end on
 * the home page, so they can run again after the restart. Lists are read whole through reads,
 * which fails on a missing, additional or misplaced entry.
 */
import type { Day } from './Day';
import { balance, bill, earned, freight, toldBySms, yuan } from './figures';
import { brands, courier, parcels, sent, terms, topUp, withdrawal } from './plan';
import { reads } from './reading';

const records = ({ web }: Day) => web().locator('.record');

export async function sendBusiness(day: Day) {
  const { button, noted, orderRows, shows, tab, text } = day;
  await day.tap('寄件业务');
  for (const [label, figure] of Object.entries({
    今日已打印: 1,
    今日未打印: 0,
    今日收款: `¥${yuan(freight)}`,
    未付款: 0,
  }))
    await reads(text(label).locator('..'), [`${figure} ${label}`]);
  await button('寄件订单').click();
  await tab('全部').click();
  // The dots let through what the plan does not know, such as times, while waybill, names and
  // amount must match.
  await reads(orderRows(), [`…${noted.waybill}…${sent.sender.name}…已打印…${sent.receiver} ¥${yuan(freight)}…`]);
  await day.back();
  await button('收款记录').click();
  await reads(button(/微信支付/), [`…${brands[0]}：${noted.waybill}…+${yuan(freight)}`]);
  await day.back();
  await button('优惠券').click();
  await shows('已领取数量: 1已使用数量: 1');
  await day.backHome();
}

export async function bills(day: Day) {
  const { button, shows, tab } = day;
  await day.openFromMe('合作快递员');
  await button('账单管理').click();
  await tab('待结算').waitFor(); // without a count
  await tab('已结算').click();
  await shows(`入库包裹：${parcels.length}个`);
  await shows(`代收费：${bill / 100}元`);
  await day.screenshot('bills');
  await day.backHome();
}

export async function ledger(day: Day) {
  const { button, tab, text, web } = day;
  await tab('我').click();
  // The top-up account is written with the narrow ¥ and the earnings with the wide ￥, which keeps
  // the two amounts apart.
  await text(`¥${yuan(topUp)}`).waitFor();
  await day.tap(`￥${balance / 100}`, '收支记录');
  await reads(web().locator('.totals > *'), [`${yuan(balance)} 余额（元）`, '0.00 提现中（元）']);
  // Newest first, each with the balance after it: 45.50 from the freight, 54.11 with the bill's
  // 8.61, and 1.81 once 52.30 is withdrawn.
  await reads(records(day), [
    `提现 -${yuan(withdrawal)} … 余额 ${yuan(balance)}`,
    `${courier.name}的代收费… +${yuan(bill)} … 余额 ${yuan(earned)}`,
    `寄件收款 … +${yuan(freight)} … 余额 ${yuan(freight)}`,
  ]);
  await day.screenshot('ledger');
  await web().getByText('提现记录').click();
  await reads(records(day), [`已到账 ${yuan(withdrawal)} … 服务费 0.00`]); // the first is free
  await day.backHome();

  await day.openFromMe('充值');
  // Seven messages came out of the 200 free ones, so 193 are left and the 30.00 paid in is
  // untouched.
  await reads(web().locator('.totals > *'), [
    `${yuan(topUp)} 可消费账户（元）`,
    `${terms.freeSms - toldBySms.length} 免费短信（条）`,
  ]);
  await button('资金明细').click();
  await reads(records(day), [`微信充值 +${yuan(topUp)}元 …`, `开户赠送短信 +${terms.freeSms}条 …`]);
  await tab('消费记录').click();
  await reads(
    records(day),
    toldBySms.map(() => '短信通知 … -1条 …'),
  );
  // The patterns above are all alike, so this ties the records to parcels: waitFor fails if a code
  // is in no record or in more than one.
  for (const { code } of toldBySms) await records(day).filter({ hasText: code }).waitFor();
  await day.backHome();
}
