/*
 * Maps the names of the label pages to functions that import each page's module when they are
 * called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const labels = {
  PrintLabelPage: () => import('./PrintLabelPage'),
  PrintShelvesCodePage: () => import('./PrintShelvesCodePage'),
  PrintTagPage: () => import('./PrintTagPage'),
  UserPrintLabelPage: () => import('./UserPrintLabelPage'),
} satisfies FeatureRoutes;
