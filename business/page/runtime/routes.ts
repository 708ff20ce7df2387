/*
 * Maps page names to functions that import the page's module when called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const runtime = {
  ChangeTestHostPage: () => import('./ChangeTestHostPage'),
  Example: () => import('./Example'),
  ScanZbarPage: () => import('./ScanZbarPage'),
} satisfies FeatureRoutes;
