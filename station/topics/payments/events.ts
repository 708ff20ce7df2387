import { StationEvent } from '@/station/plumbing/events';
import type { PayOrder } from './orders';

/** Emitted once for an order: whoever sold the thing now delivers it. */
export const payOrderPaid = new StationEvent<PayOrder>();
