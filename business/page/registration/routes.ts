/*
 * Gives navigation a loader for each registration page, so their modules are imported on demand.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const registration = {
  PayResultPage: () => import('./PayResultPage'),
  PaySuccessPage: () => import('./PaySuccessPage'),
  RegisterPage: () => import('./RegisterPage'),
  RegisterShopInfoPage: () => import('./RegisterShopInfoPage'),
} satisfies FeatureRoutes;
