/*
 * Supplies parameters with which this folder's pages can be opened as samples, and adds their type
 * to the shared `Sampled` interface.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  AboutPage: ({ station }) => ({ params: { uri: station.signedAddress('/index.php?a=about') } }),
  ShopPage: () => ({ params: { title: '物料商城' } }),
  H5WebviewPage: ({ station }) => ({ params: { uri: station.signedAddress('/index.php?a=todaysParcels') } }),
  LearnDetailPage: () => ({ params: { articelInfo: { id: 1 } } }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    discover: typeof samples;
  }
}
