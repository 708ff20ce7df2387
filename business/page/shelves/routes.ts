/*
 * Maps the page name to a function that imports it when called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const shelves = {
  ShelfconfigPage: () => import('./ShelfconfigPage'),
} satisfies FeatureRoutes;
