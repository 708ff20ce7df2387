import type { Topic } from '@/station/plumbing/topic';
import { adApi } from './adApi';

/** What stations earn by watching ads. */
export const adIncome: Topic = {
  operations: [adApi],
  console: { title: '广告收益' },
};
