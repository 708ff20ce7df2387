import type { Topic } from '@/station/plumbing/topic';
import { mapService } from './mapService';

/** The map service. */
export const map: Topic = { routes: mapService };
