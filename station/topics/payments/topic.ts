import type { Topic } from '@/station/plumbing/topic';

/** What stations pay through the payment providers. */
export const payments: Topic = {
  console: { title: '支付' },
};
