/*
 * Maps page names to dynamic imports, so a page module loads on demand.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const feedback = {
  FeedBackPage: () => import('./FeedBackPage'),
  FeedDetailPage: () => import('./FeedDetailPage'),
  FeedListPage: () => import('./FeedListPage'),
} satisfies FeatureRoutes;
