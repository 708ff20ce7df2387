/*
 * Supplies sample parameters for the detail page, with a picture and an HTML reply so that both
 * optional sections render.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  FeedDetailPage: ({ station }) => ({
    params: {
      feedDetail: {
        id: 1,
        type: 2,
        content: '扫码慢',
        annex: `${station.address}/banners/labels.png`,
        replyContent: '<p>已收到</p>',
      },
    },
  }),
} satisfies PageSamples;

/**
 * Merges this feature's samples into the shared interface, so their types are known there.
 */
declare module '@/phones/samples' {
  interface Sampled {
    feedback: typeof samples;
  }
}
