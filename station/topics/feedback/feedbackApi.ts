import type { Call } from '@/station/plumbing/call';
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

  'feedback/queryNewReply': ({ db, stationId }: Call) => ({
    exist:
      db.one("SELECT 1 FROM feedback WHERE stationId = ? AND reply <> '' AND NOT isReplyRead LIMIT 1", stationId) === 1,
  }),
};
