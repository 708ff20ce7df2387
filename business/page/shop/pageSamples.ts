import type { PageSamples } from '@/phones/samples';

export const samples = {
  ModifyShopInfoPage: () => ({
    params: { shopInfo: { stationName: '幸福里店', chickResults: 3, chickWhy: '地址不完整' } },
  }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    shop: typeof samples;
  }
}
