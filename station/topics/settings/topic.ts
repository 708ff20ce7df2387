/*
 * Joins the settings table and its operations into one topic and seeds a single choice for a demo
 * station.
 */
import type { Topic } from '@/station/plumbing/topic';
import { configApi } from './configApi';
import { setSetting } from './settings';
import { tables } from './tables';

/** A station's switches and choices. */
export const settings: Topic = {
  tables,
  operations: [configApi],
  seeds: {
    station({ db, dataSet, stationId, size }) {
      // Stations without this row answer with the first value of printLabel, '2'.
      if (dataSet === 'demo' && size) setSetting(db, stationId, 'printLabel', '1');
    },
  },
};
