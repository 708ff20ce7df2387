/*
 * Maps page names to functions that import the page's module when called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const shared = {
  PicInfoPage: () => import('./PicInfoPage'),
  SelectDatePage: () => import('./SelectDatePage'),
  WebviewHelper: () => import('./WebviewHelper'),
} satisfies FeatureRoutes;
