/*
 * Maps page names to dynamic imports, so that calling an entry loads its module on demand. The
 * keys are names that pushTo takes, such as VoiceTemplatePage, and satisfies checks the map
 * against FeatureRoutes while its exact keys stay known.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const noticeSetting = {
  CreateTemplatePage: () => import('./templates/CreateTemplatePage'),
  NoticeListPage: () => import('./NoticeListPage'),
  NoticeSettingPage: () => import('./NoticeSettingPage'),
  NoticeStatisticsPage: () => import('./NoticeStatisticsPage'),
  NoticeTimeSettingPage: () => import('./NoticeTimeSettingPage'),
  OutputNoticePage: () => import('./OutputNoticePage'),
  RetentionNoticePage: () => import('./RetentionNoticePage'),
  SmsTemplatePage: () => import('./templates/SmsTemplatePage'),
  TemplatePage: () => import('./templates/TemplatePage'),
  VoiceNoticePage: () => import('./VoiceNoticePage'),
  VoiceNoticeRangePage: () => import('./VoiceNoticeRangePage'),
  VoiceTemplatePage: () => import('./templates/VoiceTemplatePage'),
} satisfies FeatureRoutes;
