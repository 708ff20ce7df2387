/*
 * Records who follows a station, serves the page behind the shop code and reports the followers.
 * The page hands the mobile number to follow, which marks the contact as a fan, notes the time and
 * emits shopFollowed to collect gifts. The report reads the same two tables, recipient and follow,
 * page by page.
 */
import { escapeHtml } from '@/station/plumbing/layout';
import { isMobile } from '@/station/plumbing/mobile';
import { mobileFormPage } from '@/station/plumbing/mobileForm';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { table, type Row, type SignedReport } from '@/station/plumbing/reports';
import { timeText } from '@/station/plumbing/time';
import { shopFollowed } from './events';

export const tables = `
-- When a contact began to follow. One without a row has followed since it became a contact.
CREATE TABLE follow (id INTEGER PRIMARY KEY, recipientId INTEGER NOT NULL UNIQUE, followTime TEXT NOT NULL);
`;

/** Returns the names of what the customer gets for it. */
export function follow(platform: Platform, stationId: number, mobile: string) {
  if (!isMobile(mobile)) throw new Refusal('手机号格式不正确');
  // An id comes back only when the contact is new or was no fan until now. For a present fan the
  // WHERE prevents the update, so RETURNING yields no row.
  const newFan = platform.db.one<number>(
    `INSERT INTO recipient (userId, recipientMobile, isFan, createTime) VALUES (?, ?, 1, ?)
     ON CONFLICT DO UPDATE SET isFan = 1 WHERE NOT isFan RETURNING id`,
    stationId,
    mobile,
    timeText(),
  );
  // A contact who stopped and follows again may still have a row, and recipientId is unique, so
  // REPLACE puts the new time in its place. Present fans are skipped and keep their first time.
  if (newFan) platform.db.run('REPLACE INTO follow (recipientId, followTime) VALUES (?, ?)', newFan, timeText());
  const gifts: string[] = [];
  // Reactions must fill the array before emit returns, because follow hands it on directly
  // afterwards.
  shopFollowed.emit(platform, { stationId, mobile, gifts });
  return gifts;
}

/** Where the shop code leads. */
export const followPage = mobileFormPage((platform, query) => {
  const stationId = Number(query.get('id'));
  const title = platform.db.one<string>('SELECT stationName FROM station WHERE id = ?', stationId);
  // A missing or unknown id finds no station, and so there is no page.
  if (!title) return undefined;
  return {
    title,
    lines: ['关注后，包裹到站时通过微信通知您'],
    button: '关注',
    submit: mobile => ['关注成功', ...follow(platform, stationId, mobile).map(gift => `获得${gift}`)].join('，'),
  };
});

const pageSize = 20;

export const followRecord: SignedReport = ({ db }, stationId, address) => {
  // The LEFT JOIN keeps fans without a row in follow; the queries below then fall back to
  // createTime.
  const from = 'FROM recipient LEFT JOIN follow ON recipientId = recipient.id WHERE userId = ? AND isFan = 1';
  const count = db.one<number>(`SELECT count(*) ${from}`, stationId) ?? 0;
  const lastPage = Math.max(1, Math.ceil(count / pageSize));
  // With 45 followers there are 3 pages, so page=9 shows page 3 and page=-2 shows page 1. A
  // missing or unreadable number becomes 1, and a station without followers still has page 1 of 1.
  const page = Math.min(lastPage, Math.max(1, Math.floor(Number(address.searchParams.get('page'))) || 1));
  // The ids settle the order among equal times, so that nobody appears on two pages or on none.
  const rows = db.all<Row>(
    `SELECT recipientMobile AS 手机号, recipientName AS 姓名, substr(ifnull(followTime, createTime), 1, 10) AS 关注时间 ${from}
     ORDER BY ifnull(followTime, createTime) DESC, follow.id DESC, recipient.id DESC LIMIT ? OFFSET ?`,
    stationId,
    pageSize,
    (page - 1) * pageSize,
  );
  const link = (title: string, to: number) => {
    if (to < 1 || to > lastPage) return `<span class="faint">${title}</span>`;
    // Copying the parameters keeps the rest of the address and changes only the page.
    const query = new URLSearchParams(address.searchParams);
    query.set('page', String(to));
    return `<a href="?${escapeHtml(String(query))}">${title}</a>`;
  };
  return `${table(`共${count}人关注`, rows)}<article style="display:flex;justify-content:space-between">
    ${link('上一页', page - 1)}<span>${page}/${lastPage}</span>${link('下一页', page + 1)}</article>`;
};
