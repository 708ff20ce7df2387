/*
 * Renders the signed web pages that list a station's money and SMS movements. recordPage finds the
 * station from the address and passes it to a report; the report picks a source of entries, and
 * pagedList reads one page of it and draws the rows and links. The sources share one shape, a
 * function of count and start that returns entries, so paging knows nothing of what it lists.
 */
import { yuanText } from '@/station/plumbing/yuan';
import { editionOf, escapeHtml, layout } from '@/station/plumbing/layout';
import type { Platform } from '@/station/plumbing/platform';
import { reportStyle, signedStation, totals, unsigned, type SignedReport } from '@/station/plumbing/reports';
import { timeText } from '@/station/plumbing/time';
import type { Page } from '@/station/plumbing/topic';
import { held } from './ledger';
import { listWithdrawals, withdrawalStates } from './withdrawals';

const pageSize = 30;

const style = `
.records{padding:0 15px}.records>p{padding:40px 0;text-align:center}
.record{display:grid;grid-template-columns:1fr auto;column-gap:10px;padding:10px 0;border-bottom:1px solid #e6e6e6;font-variant-numeric:tabular-nums;overflow-wrap:anywhere}
.record:last-child{border:0}.record>:nth-child(even){text-align:right}.in{color:#0A7A1A}
nav{display:flex;gap:10px;margin-bottom:10px}
nav a{flex:1;line-height:44px;text-align:center;border-radius:10px;background:#fff;color:#333;text-decoration:none}
nav a[aria-current]{color:var(--theme);font-weight:700}`;

interface Entry {
  what: string;
  figure: string;
  at: number;
  note?: string;
}

interface Movement {
  account: string;
  amount: number;
  what: string;
  at: number;
  /**
   * Filled by the window sum in balanceEntries alone; the rows that smsLog reads come without it.
   */
  remains: number;
}

/**
 * Starts from the parameters of the current address and lets `fields` override them, so a link to
 * page 2 keeps the tab and whatever else the address carries.
 */
function link({ pathname, searchParams }: URL, title: string, fields: Record<string, string>, isCurrent = false) {
  const query = new URLSearchParams({ ...Object.fromEntries(searchParams), ...fields });
  return `<a href="${escapeHtml(`${pathname}?${query}`)}" ${isCurrent ? 'aria-current="page"' : ''}>${title}</a>`;
}

/**
 * A leading plus is what marks a figure as income. `figure` and `note` go in as HTML, so callers
 * build them from numbers and fixed words; only `what` is escaped.
 */
const entryHtml = ({ what, figure, at, note = '' }: Entry) =>
  `<div class="record"><span>${escapeHtml(what)}</span><b class="${figure.startsWith('+') ? 'in' : ''}">${figure}</b>
   <small>${timeText(at).slice(0, 16)}</small><small>${note}</small></div>`;

/** The page of a list that the address names, with links to its neighbours. */
function pagedList(address: URL, read: (count: number, start: number) => Entry[]) {
  // Anything but one to six digits without a leading zero means page 1: "0", "007", "abc" or no
  // parameter.
  const page = Number(/^[1-9]\d{0,5}$/.exec(address.searchParams.get('page') ?? '')?.[0] ?? 1);
  // Asks for one row more than it shows, which tells whether a next page exists without counting.
  // Page 2 reads up to 31 rows from offset 30 and shows 30.
  const entries = read(pageSize + 1, (page - 1) * pageSize);
  const rows = entries.slice(0, pageSize).map(entryHtml).join('') || '<p class="faint">还没有记录</p>';
  const back = page > 1 ? link(address, '上一页', { page: String(page - 1) }) : '';
  const on = entries.length > pageSize ? link(address, '下一页', { page: String(page + 1) }) : '';
  return `<article class="records">${rows}</article><nav>${back}${on}</nav>`;
}

/**
 * Adds the plus only; a figure below zero has to bring its own minus.
 */
const withSign = (amount: number, figure: string | number) => `${amount > 0 ? '+' : ''}${figure}`;

/**
 * The window sum runs over the whole account before LIMIT cuts the page, so `remains` is right on
 * later pages too. Movements of 500 and then -200 give 500 and 300, shown as 300 first. The id
 * settles the order within one second, and must do so alike in both ORDER BY clauses.
 */
const balanceEntries =
  ({ db }: Platform, stationId: number) =>
  (count: number, start: number) =>
    db
      .all<Movement>(
        `SELECT *, sum(amount) OVER (ORDER BY at, id) AS remains FROM ledger
       WHERE stationId = ? AND account = 'balance' ORDER BY at DESC, id DESC LIMIT ? OFFSET ?`,
        stationId,
        count,
        start,
      )
      .map(({ what, amount, at, remains }) => ({
        what,
        at,
        figure: withSign(amount, yuanText(amount)),
        note: `余额 ${yuanText(remains)}`,
      }));

/**
 * Reads the station's whole list and cuts the page in memory. The station id must not be 0 here,
 * since listWithdrawals takes that for all stations.
 */
const withdrawalEntries = (platform: Platform, stationId: number) => (count: number, start: number) =>
  listWithdrawals(platform, stationId)
    .slice(start, start + count)
    .map(({ state, amount, serviceCharge, at }) => ({
      what: withdrawalStates[state],
      at,
      figure: yuanText(amount),
      note: `服务费 ${yuanText(serviceCharge)}`,
    }));

const history: SignedReport = (platform, stationId, address) => {
  // Any other value of `tab`, or none, shows the balance. Both tab links go back to page 1,
  // because the page reached in one list may not exist in the other.
  const showsWithdrawals = address.searchParams.get('tab') === 'withdrawals';
  return [
    totals({
      '余额（元）': yuanText(held(platform, stationId, 'balance')),
      '提现中（元）': yuanText(held(platform, stationId, 'withdrawalsMoney')),
    }),
    `<nav>${link(address, '收支明细', { tab: 'balance', page: '1' }, !showsWithdrawals)}`,
    `${link(address, '提现记录', { tab: 'withdrawals', page: '1' }, showsWithdrawals)}</nav>`,
    pagedList(address, (showsWithdrawals ? withdrawalEntries : balanceEntries)(platform, stationId)),
  ].join('');
};

/** What came into (1) or left (-1) the two accounts that pay for SMS. */
const smsLog =
  (direction: 1 | -1): SignedReport =>
  ({ db }, stationId, address) =>
    pagedList(address, (count, start) =>
      db
        .all<Movement>(
          `SELECT * FROM ledger WHERE stationId = ? AND account IN ('consumeMoney', 'buyCount') AND amount * ? > 0
           ORDER BY at DESC, id DESC LIMIT ? OFFSET ?`,
          stationId,
          direction,
          count,
          start,
        )
        .map(({ account, what, amount, at }) =>
          account === 'buyCount'
            ? { what, at, figure: withSign(amount, `${amount}条`), note: '免费短信' }
            : { what, at, figure: withSign(amount, `${yuanText(amount)}元`), note: '可消费账户' },
        ),
    );

const recordPage =
  (title: string, report: SignedReport, ownerOnly = false): Page =>
  (platform, address) => {
    const stationId = signedStation(platform, address, { ownerOnly });
    // A report runs only with a station id; without one the page shows `unsigned` in the same
    // layout.
    const body = stationId ? report(platform, stationId, address) : unsigned;
    return layout(title, `<main>${body}</main>`, {
      colour: editionOf(address).colour,
      extraStyle: reportStyle + style,
    });
  };

export const recordPages = {
  '/index.php?a=history': recordPage('收支记录', history, true),
  '/index.php?a=smsRechargeLog': recordPage('充值记录', smsLog(1)),
  '/index.php?a=smsConsumeLog': recordPage('消费记录', smsLog(-1)),
};
