import type { FeatureRoutes } from '@/app/navigation/targets';

export const printing = {
  PrintListHelpPage: () => import('./PrintListHelpPage'),
  PrintListPage: () => import('./PrintListPage'),
  PrintWifiSettingPage: () => import('./PrintWifiSettingPage'),
  TestPrintPage: () => import('./TestPrintPage'),
} satisfies FeatureRoutes;
