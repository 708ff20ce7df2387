/*
 * Supplies sample params that open ModifyInfoPage on its super password form.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  ModifyInfoPage: () => ({ params: { title: '设置超级密码' } }),
} satisfies PageSamples;

/**
 * Merges the type of these samples into the shared interface, so it follows the object above.
 */
declare module '@/phones/samples' {
  interface Sampled {
    accountSecurity: typeof samples;
  }
}
