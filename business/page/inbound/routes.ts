import type { FeatureRoutes } from '@/app/navigation/targets';

export const inbound = {
  BatchInputGoodsHHPage: () => import('./BatchInputGoodsHHPage'),
  BatchInputGoodsPage: () => import('./BatchInputGoodsPage'),
  BatchLocalNoUploadPage: () => import('./unsent/BatchLocalNoUploadPage'),
} satisfies FeatureRoutes;
