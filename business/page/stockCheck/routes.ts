/*
 * Maps the page names of the stock check to their loaders. Each `import()` stands in a function,
 * so a page's module is loaded when its loader is called, not with this table.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const stockCheck = {
  InventoryBarGunScanPage: () => import('./InventoryBarGunScanPage'),
  InventoryHasOutPage: () => import('./InventoryHasOutPage'),
  InventoryNoOutPage: () => import('./InventoryNoOutPage'),
  InventoryRecordPage: () => import('./InventoryRecordPage'),
  InventoryResultPage: () => import('./InventoryResultPage'),
  InventoryScanPage: () => import('./InventoryScanPage'),
  InventoryScanParcelPage: () => import('./InventoryScanParcelPage'),
  InventoryScopePage: () => import('./InventoryScopePage'),
} satisfies FeatureRoutes;
