/*
 * Maps the name of each inbound page to a function that imports its module, so a page's code is
 * loaded when it is first asked for.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

/**
 * `satisfies` checks the entries while keeping the exact page names in the type.
 */
export const inbound = {
  BatchBarGunInputGoodsPage: () => import('./BatchBarGunInputGoodsPage'),
  BatchInputGoodsHHPage: () => import('./BatchInputGoodsHHPage'),
  BatchInputGoodsPage: () => import('./BatchInputGoodsPage'),
  BatchLocalNoUploadPage: () => import('./unsent/BatchLocalNoUploadPage'),
  PrivacyInputGoodsPage: () => import('./PrivacyInputGoodsPage'),
  SimpleInputGoodsPage: () => import('./SimpleInputGoodsPage'),
} satisfies FeatureRoutes;
