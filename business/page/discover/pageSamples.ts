import type { PageSamples } from '@/phones/samples';

export const samples = {
  AboutPage: ({ station }) => ({ params: { uri: `${station.address}/ip` } }),
  H5WebviewPage: ({ station }) => ({ params: { uri: `${station.address}/ip` } }),
  LearnDetailPage: () => ({ params: { articelInfo: { id: 1 } } }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    discover: typeof samples;
  }
}
