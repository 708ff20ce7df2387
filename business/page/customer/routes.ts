/*
 * Maps page names to functions, so that a page's module is imported only when its function is
 * called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const customer = {
  CustomerDetailPage: () => import('./CustomerDetailPage'),
  CustomerManagePage: () => import('./CustomerManagePage'),
  SearchCustomerPage: () => import('./SearchCustomerPage'),
  UseLabelPage: () => import('./UseLabelPage'),
} satisfies FeatureRoutes;
