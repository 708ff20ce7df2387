import type { Topic } from '@/station/plumbing/topic';
import { consolePart } from './console';
import { feedbackApi } from './feedbackApi';
import { addFeedback } from './seeds';
import { tables } from './tables';

/** What stations write to the platform, and its answers. */
export const feedback: Topic = {
  tables,
  operations: [feedbackApi],
  seeds: { station: addFeedback },
  console: consolePart,
};
