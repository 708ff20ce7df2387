/*
 * Maps the page's name to an import that runs on demand.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const moveParcel = {
  MoveDataBasePage: () => import('./MoveDataBasePage'),
} satisfies FeatureRoutes;
