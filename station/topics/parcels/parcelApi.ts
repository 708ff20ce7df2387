/*
 * Merges the parcel handlers into one table keyed by request path.
 */
import { edits } from './edits';
import { intake } from './intake';
import { moves } from './moves';
import { searches } from './searches';

export const parcelApi = { ...intake, ...searches, ...moves, ...edits };
