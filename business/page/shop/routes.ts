/*
 * Maps page names to import functions, so that a page's module is requested only when its function
 * is called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const shop = {
  ModifyShopInfoPage: () => import('./ModifyShopInfoPage'),
  SharePage: () => import('./SharePage'),
  ShopInfoPage: () => import('./ShopInfoPage'),
  ShopQrcodePage: () => import('./ShopQrcodePage'),
} satisfies FeatureRoutes;
