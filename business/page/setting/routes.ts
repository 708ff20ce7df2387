/*
 * Maps the page's name to an import that starts when called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const setting = {
  SerialNumberModeSettingPage: () => import('./SerialNumberModeSettingPage'),
} satisfies FeatureRoutes;
