/*
 * Provides sample params for two of the team's pages and merges their type into the shared
 * `Sampled` interface.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  ModifySubUserPage: () => ({ params: { subUser: { id: 6, subName: 'station1-01', status: 1, type: 1 } } }),
  PaySubUserPage: () => ({ params: { user: 'station1-03', subUserId: 8 }, shows: '按月付费' }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    team: typeof samples;
  }
}
