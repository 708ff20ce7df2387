import type { Topic } from '@/station/plumbing/topic';

/** Couriers' co-distribution accounts, and the records uploaded for them. */
export const coDistribution: Topic = {
  console: { title: '共配' },
};
