/*
 * Maps each page name of the inbound settings to a dynamic import, so a page's module is loaded
 * only when its route asks for it.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const inboundSettings = {
  AllowRepeatPage: () => import('./AllowRepeatPage'),
  DeliverySettingPage: () => import('./DeliverySettingPage'),
  InputGoodsSettingPage: () => import('./InputGoodsSettingPage'),
  MoveGoodsSettingPage: () => import('./MoveGoodsSettingPage'),
  PhotographInputGoodsSettingPage: () => import('./PhotographInputGoodsSettingPage'),
  RkSettingPage: () => import('./RkSettingPage'),
  ScanModePage: () => import('./ScanModePage'),
  SerialNumberModeSettingPage: () => import('./SerialNumberModeSettingPage'),
} satisfies FeatureRoutes;
