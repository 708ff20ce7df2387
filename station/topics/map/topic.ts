import type { Topic } from '@/station/plumbing/topic';

/** The map service. */
export const map: Topic = {};
