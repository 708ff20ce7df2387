/*
 * Maps page names to dynamic imports, so pages load when needed.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const adIncome = {
  AdProfitPage: () => import('./AdProfitPage'),
  AdProfitPageMoneyPage: () => import('./AdProfitPageMoneyPage'),
} satisfies FeatureRoutes;
