/*
 * Maps the names of the settings pages to imports that start when called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const settingsHub = {
  AutoPickupPage: () => import('./AutoPickupPage'),
  HoldupDateSettingPage: () => import('./HoldupDateSettingPage'),
  SettingPage: () => import('./SettingPage'),
} satisfies FeatureRoutes;
