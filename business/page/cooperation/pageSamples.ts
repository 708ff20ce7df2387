import type { PageSamples } from '@/phones/samples';

export const samples = {
  ExpressCompanyPage: () => ({ params: { selectCallBack: () => {} } }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    cooperation: typeof samples;
  }
}
