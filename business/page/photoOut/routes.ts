/*
 * Maps this feature's page names to functions that import each page's module only when called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

/**
 * Checking with satisfies keeps the exact page names in the type.
 */
export const photoOut = {
  BarGunPhotographOutGoodsPage: () => import('./BarGunPhotographOutGoodsPage'),
  PhotographOutGoodsPage: () => import('./PhotographOutGoodsPage'),
  PhotographOutGoodsSettingPage: () => import('./PhotographOutGoodsSettingPage'),
  QuestionPhotographOutGoodsPage: () => import('./QuestionPhotographOutGoodsPage'),
  QuestionPhotographOutGoodsSettingPage: () => import('./QuestionPhotographOutGoodsSettingPage'),
} satisfies FeatureRoutes;
