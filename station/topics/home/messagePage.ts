/*
 * Renders the station's message centre as a web page. The address itself has to identify the
 * station; if it doesn't, the page asks the user to open it again and no message is touched.
 */
import type { Platform } from '@/station/plumbing/platform';
import { timeText } from '@/station/plumbing/time';
import { editionOf, escapeHtml, layout } from '@/station/plumbing/layout';
import { signedStation } from '@/station/plumbing/reports';

interface PushRecord {
  title: string;
  content: string;
  isRead: number;
  sentAt: number;
}

/** What the platform told the station. Whoever opens the page has read it. */
export function messagePage(platform: Platform, address: URL) {
  const stationId = signedStation(platform, address);
  const records = stationId
    ? platform.db.all<PushRecord>(
        'SELECT * FROM pushRecord WHERE stationId = ? ORDER BY sentAt DESC, id DESC',
        stationId,
      )
    : [];
  // Must come after the query: the records in memory keep their old isRead, so new messages are
  // still marked 新 this once. On the next opening the mark is gone and getNotReadCount has dropped
  // to 0.
  if (stationId) platform.db.run('UPDATE pushRecord SET isRead = 1 WHERE stationId = ?', stationId);
  const articles = records.map(
    ({ title, content, isRead, sentAt }) =>
      `<article><h1>${escapeHtml(title)}${isRead ? '' : ' <small class="new">新</small>'}</h1><small>${timeText(sentAt).slice(0, 16)}</small><p>${escapeHtml(content)}</p></article>`,
  );
  const none = `<article><p class="faint">${stationId ? '还没有消息' : '登录已失效，请返回后重新打开'}</p></article>`;
  return layout('消息中心', `<main>${articles.join('') || none}</main>`, {
    colour: editionOf(address).colour,
    extraStyle: '.new{color:#C81E1E}',
  });
}
