import type { Topic } from '@/station/plumbing/topic';
import { checkApi } from './checkApi';
import { tables } from './tables';

/** Checks of what really lies on the shelves. */
export const stockCheck: Topic = { tables, operations: [checkApi] };
