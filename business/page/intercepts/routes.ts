/*
 * Maps each page name to a dynamic import that runs when it is called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const intercepts = {
  InputGoodsInterceptHomePage: () => import('./InputGoodsInterceptHomePage'),
  InsertInputGoodsInterceptPage: () => import('./InsertInputGoodsInterceptPage'),
} satisfies FeatureRoutes;
