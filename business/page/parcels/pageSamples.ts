/*
 * Opens the search page for a sample parcel's recipient, and adds these samples to the shared
 * type.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  SearchParcelPage: ({ parcel }) => ({ params: { phoneNumber: parcel.recipientMobile } }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    parcels: typeof samples;
  }
}
