/*
 * Gives three pages sample params and adds their type to `Sampled` by declaration merging.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  HoldupGoodsPage: () => ({ params: { parcelRetentionCount: 29 } }),
  OutBoundHandle: () => ({ params: { title: '待出库' } }),
  ProblemHandlePage: () => ({ params: { title: '问题件' } }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    batches: typeof samples;
  }
}
