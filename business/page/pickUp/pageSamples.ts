/*
 * Opens the pickup page with a sample parcel's mailNo and gives the text expected on it, a
 * select-all label whose number starts with 1.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  HomePickupGoodsPage: ({ parcel }) => ({ params: { combinedNo: parcel.mailNo }, shows: /全选\(1/ }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    pickUp: typeof samples;
  }
}
