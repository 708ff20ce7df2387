import type { Topic } from '@/station/plumbing/topic';

/** How an applicant becomes a station. */
export const registration: Topic = {
  console: { title: '入驻' },
};
