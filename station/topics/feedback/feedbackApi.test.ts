/*
 * Checks on the demo station that feedback comes back as it was sent, and that the unread mark
 * follows each answer and each viewing.
 */
import type { FeedbackRecord } from '@/business/domain/types/feedback';
import { call, onConsole } from '@/station/demoStation';

const isUnread = async () => (await call('feedback/queryNewReply')).exist;

test('an answer that comes after the list was viewed is unread', async () => {
  await call('commonApi/addFeedBack.do', { type: '2', content: '扫码慢', annex: ['http://a/1.jpg', 'http://a/2.jpg'] });
  const { data } = await call<{ data: FeedbackRecord[] }>('feedback/queryFeedbackList', {
    currPage: '1',
    pageSize: 10,
  });
  expect(data[0]).toMatchObject({ type: 2, annex: 'http://a/1.jpg,http://a/2.jpg', replyContent: '' });
  // A precision of -2 allows a difference of just under 50 seconds.
  expect(data[0]!.createTime).toBeCloseTo(Date.now() / 1000, -2);
  expect(await isUnread()).toBe(false);
  await call('feedback/viewReplyAll');
  // The new feedback is data[0], so data[2] is the last seeded one but one, which has no reply
  // yet.
  await onConsole('answer', { id: data[2]!.id, text: '已补发' });
  expect(await isUnread()).toBe(true);
  await call('feedback/viewReplyAll');
  expect(await isUnread()).toBe(false);
});
