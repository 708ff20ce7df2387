import type { Topic } from '@/station/plumbing/topic';
import { uploadApi } from './uploadApi';

/** Photos that phones upload. */
export const pictures: Topic = {
  openOperations: [uploadApi],
};
