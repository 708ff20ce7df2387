/*
 * Maps page names to dynamic imports, so a page's module is requested only when its function is
 * called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const accountSecurity = {
  AccountManagerPage: () => import('./AccountManagerPage'),
  AuthorizationLoginHigh: () => import('./AuthorizationLoginHigh'),
  ModifyInfoPage: () => import('./ModifyInfoPage'),
} satisfies FeatureRoutes;
