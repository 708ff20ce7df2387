import type { Topic } from '@/station/plumbing/topic';
import { consolePart } from './console';
import { answerCustomer } from './customerPage';
import { queueSettings } from './queueSettings';
import { tables } from './tables';

/** Customers who queue for their parcels. */
export const pickQueue: Topic = {
  tables,
  operations: [queueSettings],
  routes: { '/share/*': answerCustomer },
  console: consolePart,
};
