import type { Topic } from '@/station/plumbing/topic';

/** Articles, and the discover tab. */
export const learning: Topic = {
  functionList: () => [
    {
      position: 3,
      group: '学习',
      functionName: '驿站学堂',
      functionUrl: 'DiscoverViewController',
      icon: '/banners/icons/learn.png',
    },
  ],
};
