/*
 * Supplies the console's money section: cards that show withdrawals and the ledger, and forms and
 * buttons that move money or set a station's terms. A form or button names its action by a key of
 * actions, and the request then runs that function. Movements go through book, while terms are
 * written straight into the fundAccount and station rows. Typed yuan become hundredths on the way
 * in, and yuanText turns them back for display.
 */
import { hundredths, yuanText } from '@/station/plumbing/yuan';
import type { Request } from '@/station/plumbing/call';
import {
  choiceField,
  chosenStation,
  shortTime,
  stationField,
  type ConsolePart,
} from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { accountTitles, book, held, type Account } from './ledger';
import { practiceFund } from './seeds';
import { endWithdrawal, listWithdrawals, withdrawalStates } from './withdrawals';

/** The newest rows; of all stations for the id 0. */
const listLedger = ({ db }: Platform, stationId: number, count = 200) =>
  db.all<{ account: Account; amount: number; what: string; at: number }>(
    'SELECT * FROM ledger WHERE ? IN (0, stationId) ORDER BY at DESC, id DESC LIMIT ?',
    stationId,
    count,
  );

/**
 * buyCount holds a number of messages, the other accounts hold hundredths of a yuan; formatting a
 * count as money would make it a hundred times too small.
 */
const figureOf = (account: Account, amount: number) =>
  account === 'buyCount' ? `${amount}条` : `${yuanText(amount)}元`;

/**
 * Each station gives one row with its current balances, followed by up to ten of its newest
 * entries. An entry whose account has no title shows the bare account name.
 */
const ledgerRows = (platform: Platform) =>
  platform.db
    .all<{ id: number; stationName: string }>('SELECT id, stationName FROM station')
    .flatMap(({ id, stationName }) => [
      {
        big: stationName,
        text: (Object.keys(accountTitles) as Account[])
          .map(account => `${accountTitles[account]} ${figureOf(account, held(platform, id, account))}`)
          .join('，'),
      },
      ...listLedger(platform, id, 10).map(({ account, amount, what, at }) => ({
        left: accountTitles[account] ?? account,
        right: shortTime(at),
        text: `${what} ${figureOf(account, amount)}`,
      })),
    ]);

/** Books the typed yuan into (1) or out of (-1) each account. */
const moving = (what: string, directions: Partial<Record<Account, 1 | -1>>) => (request: Request) => {
  // hundredths gives undefined for text that is no amount; that and 0 are both refused, so no
  // empty movement is booked.
  const amount = hundredths(request.text('yuan'));
  if (!amount) throw new Refusal('金额不正确');
  // Books in the order written. Freezing and releasing name the account that gives first, so a
  // refusal for lack of money comes before the other one gains. Freezing 20.5 yuan books -2050 on
  // balance, then 2050 on frozenAmount.
  for (const [account, direction] of Object.entries(directions))
    book(request.platform, chosenStation(request), account as Account, direction * amount, what);
};

/**
 * Forms send text, while the columns take 0 or 1 as numbers.
 */
const flag = (request: Request, name: string) => Number(request.choice(name, '0', '1'));

/**
 * The field has to be called yuan, as moving reads the amount under that name.
 */
const moneyForm = (action: string, button: string) => ({
  action,
  button,
  fields: [stationField, { name: 'yuan', label: '金额（元）', value: '20' }],
});

/**
 * A subsidy raises two accounts at once, the balance and the record of subsidies. Freezing and
 * releasing shift a sum between two accounts and leave their total as it was.
 */
export const consolePart: ConsolePart = {
  title: '资金',
  lists: { ledger: listLedger, withdrawals: listWithdrawals },
  actions: {
    // An old page may still send a withdrawal that has ended, since buttons are drawn just once;
    // refusing it is up to endWithdrawal.
    payOutWithdrawal: request => endWithdrawal(request.platform, request.number('id'), 'paid'),
    rejectWithdrawal: request => endWithdrawal(request.platform, request.number('id'), 'rejected'),
    subsidise: moving('平台补贴', { subsidy: 1, balance: 1 }),
    freeze: moving('冻结', { balance: -1, frozenAmount: 1 }),
    release: moving('解除冻结', { frozenAmount: -1, balance: 1 }),
    withdrawalRule(request) {
      // Kept as text until both are checked, because Number would turn an empty field into 0.
      const [rate, times] = [request.text('serviceChargeRate'), request.text('surplusFreeTimes')];
      // A percentage below 100. Here 0 is allowed, unlike in moving, so withdrawals can be made
      // free of charge.
      if (hundredths(rate) === undefined || Number(rate) >= 100) throw new Refusal('费率不正确');
      // Digits alone, so 0 to 999 without sign or fraction.
      if (!/^\d{1,3}$/.test(times)) throw new Refusal('免费次数不正确');
      request.db.update('fundAccount', chosenStation(request), {
        isFreeDate: flag(request, 'isFreeDate'),
        surplusFreeTimes: Number(times),
        serviceChargeRate: Number(rate),
      });
    },
    subsidyTerms(request) {
      // One form writes to two tables: openSubsidy goes to the fund, the other two flags to the
      // station. Both rows are found by the station's id.
      const stationId = chosenStation(request);
      request.db.update('fundAccount', stationId, { openSubsidy: flag(request, 'openSubsidy') });
      request.db.update('station', stationId, {
        agreementProtocol: flag(request, 'agreementProtocol'),
        reachStandard: flag(request, 'reachStandard'),
      });
    },
  },
  cards: [
    {
      title: '提现',
      note: `演示数据中 station1 的初始支付密码 ${practiceFund.payPassword}，提现账号 ${practiceFund.bankCard}，身份证号 ${practiceFund.idCard}`,
      // An ended withdrawal stays in the list but gets no buttons. For a waiting one the id
      // travels in the button's fields and reaches the action as request.number('id').
      rows: platform =>
        listWithdrawals(platform, 0).map(({ id, stationName, amount, serviceCharge, bankCard, state, at }) => ({
          left: stationName,
          right: shortTime(at),
          big: `${yuanText(amount)}元`,
          text: `${withdrawalStates[state]}，服务费${yuanText(serviceCharge)}元，账号 ${bankCard}`,
          buttons:
            state === 'waiting'
              ? [
                  { title: '驳回', action: 'rejectWithdrawal', fields: { id } },
                  { title: '打款', action: 'payOutWithdrawal', fields: { id } },
                ]
              : [],
        })),
    },
    {
      title: '补贴和冻结',
      forms: [moneyForm('subsidise', '发放补贴'), moneyForm('freeze', '冻结'), moneyForm('release', '解除冻结')],
    },
    {
      title: '规则',
      note: '补贴协议和营业阶段在驿站重新登录后显示。',
      forms: [
        {
          action: 'withdrawalRule',
          button: '设置提现规则',
          fields: [
            stationField,
            choiceField('isFreeDate', '免费提现', { 0: '可用免费次数', 1: '不可用免费次数' }),
            { name: 'surplusFreeTimes', label: '剩余免费次数', value: 1 },
            { name: 'serviceChargeRate', label: '费率（%）', value: '0.6' },
          ],
        },
        {
          action: 'subsidyTerms',
          button: '设置补贴',
          fields: [
            stationField,
            choiceField('agreementProtocol', '补贴协议', { 0: '未签订', 1: '已签订' }),
            choiceField('reachStandard', '营业阶段', { 0: '试营业', 1: '正式营业' }),
            choiceField('openSubsidy', '补贴', { 0: '停止补贴', 1: '补贴中' }),
          ],
        },
      ],
    },
    { title: '账本', note: '每家驿站的余额和最近的记录。', rows: ledgerRows },
  ],
};
