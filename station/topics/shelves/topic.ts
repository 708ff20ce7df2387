/*
 * Joins the shelf table and its operations into one topic and seeds a new station's shelves from
 * its size.
 */
import type { Topic } from '@/station/plumbing/topic';
import { shelfApi } from './shelfApi';
import { tables } from './tables';

/** Shelves and their layers. */
export const shelves: Topic = {
  tables,
  operations: [shelfApi],
  seeds: {
    station({ db, stationId, size }) {
      // Layers of [4, 5] give shelf '1' at position 0 with 4 layers and shelf '2' at position 1
      // with 5. Without a size there are no shelves.
      size?.layers.forEach((layersNum, position) =>
        db.insert('shelf', { stationId, position, shelfCode: String(position + 1), layersNum }),
      );
    },
  },
};
