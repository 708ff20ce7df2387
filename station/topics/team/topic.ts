import type { Topic } from '@/station/plumbing/topic';

/** The members of a station's team. */
export const team: Topic = {
  console: { title: '团队' },
};
