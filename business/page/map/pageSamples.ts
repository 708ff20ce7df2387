/*
 * Supplies sample parameters for the map pages, with isFromInfoPage set so that their lookups run.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  MapLocationPage: () => ({ params: { isFromInfoPage: true } }),
  MapSearchPage: () => ({ params: { isFromInfoPage: true } }),
} satisfies PageSamples;

/**
 * Declaration merging adds the type of these samples to the shared interface.
 */
declare module '@/phones/samples' {
  interface Sampled {
    map: typeof samples;
  }
}
