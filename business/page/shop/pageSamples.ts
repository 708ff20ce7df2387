/*
 * Supplies sample parameters for the shop edit page: a stored record fetched from the station,
 * dressed up as a failed review.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  // The two review fields come after the spread, so they win over whatever the server returned.
  ModifyShopInfoPage: async ({ station }) => ({
    params: {
      shopInfo: {
        ...(await station.call<object>('userApi/getUserStoreInformation.do')),
        chickResults: 3,
        chickWhy: '地址不完整',
      },
    },
  }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    shop: typeof samples;
  }
}
