/*
 * Loads each map page's module when its function is called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const map = {
  MapLocationPage: () => import('./MapLocationPage'),
  MapSearchPage: () => import('./MapSearchPage'),
} satisfies FeatureRoutes;
