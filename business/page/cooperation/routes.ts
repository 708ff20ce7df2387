import type { FeatureRoutes } from '@/app/navigation/targets';

export const cooperation = {
  ExpressCompanyPage: () => import('./ExpressCompanyPage'),
} satisfies FeatureRoutes;
