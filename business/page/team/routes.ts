/*
 * Pairs the team's page names with loaders, so that a page's module can wait until its loader is
 * called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const team = {
  AddSubUserPage: () => import('./AddSubUserPage'),
  GroupMemberMangerPage: () => import('./GroupMemberMangerPage'),
  ModifySubUserPage: () => import('./ModifySubUserPage'),
  PaySubUserPage: () => import('./PaySubUserPage'),
} satisfies FeatureRoutes;
