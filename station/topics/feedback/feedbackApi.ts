/*
 * Serves the station's side of feedback: sending it, paging through it, and learning whether an
 * unread answer exists. The rows are shared with the console, which fills reply and clears
 * isReplyRead; viewReplyAll sets that flag again for answered rows only, so an answer that arrives
 * after the viewing still shows up in queryNewReply.
 */
import type { FeedbackRecord } from '@/business/domain/types/feedback';
import type { Call } from '@/station/plumbing/call';
import { withOrigin } from '@/station/plumbing/pictureList';
import { timeText } from '@/station/plumbing/time';

export const feedbackApi = {
  'commonApi/addFeedBack.do'(call: Call) {
    call.db.insert('feedback', {
      stationId: call.stationId,
      contact: call.text('contact'),
      content: call.needed('content', '反馈内容'),
      annex: call.texts('annex').join(','),
      type: call.choice('type', '1', '2', '3', '4'),
      addTime: timeText(),
    });
  },

  'feedback/queryFeedbackList'(call: Call): { data: FeedbackRecord[] } {
    const { size, start } = call.page(10, 'currPage');
    // The type is stored as text and becomes a number by adding 0. The modifier 'utc' reads
    // addTime as local time, without which createTime would be off by the zone's offset.
    const rows = call.db.all<FeedbackRecord>(
      `SELECT id, type + 0 AS type, content, annex, contact, unixepoch(addTime, 'utc') AS createTime, reply AS replyContent
       FROM feedback WHERE stationId = ? ORDER BY id DESC LIMIT ? OFFSET ?`,
      call.stationId,
      size,
      start,
    );
    return { data: rows.map(row => ({ ...row, annex: withOrigin(call.origin, row.annex) })) };
  },

  'feedback/viewReplyAll': ({ db, stationId }: Call) =>
    void db.run("UPDATE feedback SET isReplyRead = 1 WHERE stationId = ? AND reply <> ''", stationId),

  'feedback/queryNewReply': ({ db, stationId }: Call) => ({
    exist:
      db.one("SELECT 1 FROM feedback WHERE stationId = ? AND reply <> '' AND NOT isReplyRead LIMIT 1", stationId) === 1,
  }),
};
