/*
 * Supplies example params for opening two of the shared pages, with addresses built from the
 * station that is passed in.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  PicInfoPage: ({ station }) => ({ params: { urls: [`${station.address}/banners/labels.png`] } }),
  WebviewHelper: ({ station }) => ({ params: { uri: `${station.address}/index.php?a=privateProtocol` } }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    shared: typeof samples;
  }
}
