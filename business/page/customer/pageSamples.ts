/*
 * Gives sample parameters for opening the customer pages, and registers their type with the shared
 * samples.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  CustomerDetailPage: ({ parcel: { recipientName, recipientMobile } }) => ({
    params: { modifyInfo: { recipientName, recipientMobile } },
  }),
  // The count is 0 at first and turns 1 only when the loaded station labels include this one.
  UseLabelPage: () => ({ params: { recipientId: 1, recipientLabel: '常客' }, shows: /已经添加1个标签/ }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    customer: typeof samples;
  }
}
