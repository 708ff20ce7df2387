/*
 * Maps each page's name to a dynamic import, so its module is loaded only when the route's
 * function is called. `satisfies` checks the shape but keeps the exact names.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const discover = {
  AboutPage: () => import('./AboutPage'),
  H5WebviewPage: () => import('./H5WebviewPage'),
  LearnDetailPage: () => import('./LearnDetailPage'),
  LearnPage: () => import('./LearnPage'),
  MinProgramPage: () => import('./MinProgramPage'),
  MultiStoreManagementPage: () => import('./MultiStoreManagementPage'),
  MySuperiorPostHousePage: () => import('./MySuperiorPostHousePage'),
  ShopPage: () => import('./ShopPage'),
} satisfies FeatureRoutes;
