import type { ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';

const listFeedback = ({ db }: Platform) =>
  db.all<Record<'contact' | 'addTime' | 'content' | 'reply', string>>(
    'SELECT * FROM feedback ORDER BY id DESC LIMIT 200',
  );

export const consolePart: ConsolePart = {
  title: '意见反馈',
  lists: { feedback: listFeedback },
  actions: {
    /** The platform answers what a station wrote last and hasn't been answered. */
    answer(request) {
      const feedbackId = request.db.one<number>("SELECT max(id) FROM feedback WHERE reply = ''");
      if (!feedbackId) throw new Refusal('没有等待回复的反馈');
      request.db.update('feedback', feedbackId, { reply: request.needed('text', '回复') });
    },
  },
  cards: [
    {
      title: '意见反馈',
      forms: [{ action: 'answer', button: '回复', fields: [{ name: 'text', label: '回复最新反馈' }] }],
      rows: platform =>
        listFeedback(platform).map(({ contact, addTime, content, reply }) => ({
          left: contact,
          right: addTime,
          text: content + (reply && `（已回复：${reply}）`),
        })),
    },
  ],
};
