/*
 * Maps the two search pages' names to imports that run when called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const parcels = {
  SearchParcelPage: () => import('./SearchParcelPage'),
  TovikSearchPage: () => import('./TovikSearchPage'),
} satisfies FeatureRoutes;
