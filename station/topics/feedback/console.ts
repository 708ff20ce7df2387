/*
 * Lets the platform read and answer feedback from the console. The same query feeds the raw list
 * and the rows of the card, and the card's form posts to the answer action, which writes the reply
 * into the feedback's own row.
 */
import type { ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';

const listFeedback = ({ db }: Platform) =>
  db.all<Record<'id' | 'contact' | 'addTime' | 'content' | 'reply', string>>(
    'SELECT * FROM feedback ORDER BY id DESC LIMIT 200',
  );

export const consolePart: ConsolePart = {
  title: '意见反馈',
  lists: { feedback: listFeedback },
  actions: {
    /** The platform answers the feedback with this `id`, else the last one that waits. */
    answer(request) {
      // Without an id this takes the highest id whose reply is still empty. With an id the
      // feedback may have been answered before, and the new reply then replaces the old one.
      const feedbackId = request.has('id')
        ? request.db.one<number>('SELECT id FROM feedback WHERE id = ?', request.number('id'))
        : request.db.one<number>("SELECT max(id) FROM feedback WHERE reply = ''");
      // With nothing waiting, max(id) is NULL, so the check stops here before an update without a
      // row.
      if (!feedbackId) throw new Refusal('没有等待回复的反馈');
      // Resetting isReplyRead makes a replaced reply count as unread again, even if the station
      // had viewed the earlier one.
      request.db.update('feedback', feedbackId, { reply: request.needed('text', '回复'), isReplyRead: 0 });
    },
  },
  cards: [
    {
      title: '意见反馈',
      forms: [
        {
          action: 'answer',
          button: '回复',
          fields: [
            { name: 'id', label: '单号（不填为最新）', isOptional: true },
            { name: 'text', label: '回复' },
          ],
        },
      ],
      rows: platform =>
        listFeedback(platform).map(({ id, contact, addTime, content, reply }) => ({
          left: `单号 ${id} · ${contact}`,
          right: addTime,
          text: content + (reply && `（已回复：${reply}）`),
        })),
    },
  ],
};
