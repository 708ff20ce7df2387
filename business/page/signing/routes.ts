/*
 * Maps the signing pages to imports that run on demand.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const signing = {
  SignForUploadPage: () => import('./SignForUploadPage'),
  SignNoOutputPage: () => import('./SignNoOutputPage'),
} satisfies FeatureRoutes;
