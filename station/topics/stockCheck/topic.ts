import type { Topic } from '@/station/plumbing/topic';

/** Checks of what really lies on the shelves. */
export const stockCheck: Topic = {};
