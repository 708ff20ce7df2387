import type { Topic } from '@/station/plumbing/topic';
import { consolePart } from './console';
import { answerCustomer } from './customerPage';
import { queueSettings } from './queueSettings';
import { addFinishedTasks } from './seeds';
import { tables } from './tables';
import { taskLists } from './taskLists';

/** Customers who queue for their parcels. */
export const pickQueue: Topic = {
  tables,
  operations: [queueSettings, taskLists],
  seeds: { afterwards: addFinishedTasks },
  routes: { '/share/*': answerCustomer },
  console: consolePart,
};
