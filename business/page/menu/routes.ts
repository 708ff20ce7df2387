/*
 * Maps the menu page names to imports that run on demand.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const menu = {
  AdSplashPage: () => import('./AdSplashPage'),
  MoreFunctionPage: () => import('./MoreFunctionPage'),
} satisfies FeatureRoutes;
