import { StationEvent } from '@/station/plumbing/events';

/** The station's row is there; also emitted for those of a data set. */
export const stationCreated = new StationEvent<{ stationId: number }>();
