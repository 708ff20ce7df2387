/*
 * Supplies sample params for three template pages, two of them with a pattern under shows, and
 * registers their type in the Sampled interface.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  CreateTemplatePage: () => ({ params: { templateSince: '4', modifyInfo: {}, tempType: 'sms' as const } }),
  SmsTemplatePage: () => ({ params: { smsType: '1' }, shows: /ID:101/ }),
  VoiceTemplatePage: () => ({ params: { templateSince: '8' }, shows: /ID:1001/ }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    noticeSetting: typeof samples;
  }
}
