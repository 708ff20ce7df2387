/*
 * Opens the upload page in samples with an address signed by the sample station.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  SignForUploadPage: ({ station }) => ({ params: { uri: station.signedAddress('/index.php?a=dataUpload_h5') } }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    signing: typeof samples;
  }
}
