/*
 * Ties the names of the queue pages to loaders, so that a page's module is imported only when its
 * loader runs. `satisfies` checks the table and keeps its exact keys.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const queue = {
  CheckParcelQrcodePage: () => import('./CheckParcelQrcodePage'),
  QueuingForPickupPage: () => import('./QueuingForPickupPage'),
  QueuingForPickupSettingPage: () => import('./QueuingForPickupSettingPage'),
  QueuingHistoryListPage: () => import('./QueuingHistoryListPage'),
  QueuingHistoryTaskPage: () => import('./QueuingHistoryTaskPage'),
  QueuingTaskListPage: () => import('./QueuingTaskListPage'),
  WechatPickParcelPage: () => import('./WechatPickParcelPage'),
} satisfies FeatureRoutes;
