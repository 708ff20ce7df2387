import type { PageSamples } from '@/phones/samples';

export const samples = {
  PayResultPage: ({ station }) => ({ params: { uri: `${station.address}/cgi-bin/mmpayweb-bin/checkmweb` } }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    registration: typeof samples;
  }
}
