import type { Topic } from '@/station/plumbing/topic';
import { consolePart } from './console';
import { labelPrints } from './labelPrints';
import { labelRuns } from './labelRuns';
import { soldBoxes } from './printBoxes';
import { qprint } from './qprint';
import { tables } from './tables';

/** Labels, and the cloud printers that print them. */
export const printing: Topic = {
  tables,
  operations: [labelPrints, labelRuns, qprint],
  seeds: {
    platform({ db }) {
      for (const box of soldBoxes) db.insert('printBox', box);
    },
  },
  console: consolePart,
};
