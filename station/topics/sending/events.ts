/*
 * Lets other modules react when an order is paid or cancelled.
 */
import { StationEvent } from '@/station/plumbing/events';
import type { Order } from './orders';

export const orderPaid = new StationEvent<{ order: Order; at: number }>();

export const orderCancelled = new StationEvent<{ order: Order; at: number }>();
