import type { Topic } from '@/station/plumbing/topic';
import { consolePart } from './console';

/** The data sets to start from, and the faults to practise with. */
export const practice: Topic = {
  dataSets: {
    demo: {
      title: '演示数据',
      sizes: {
        station1: { contacts: 420, days: 35, perDay: 26, layers: [4, 4, 5, 3, 0] },
        station2: { contacts: 90, days: 14, perDay: 8, layers: [3, 3] },
      },
    },
    empty: { title: '新驿站' },
    large: {
      title: '大量数据',
      sizes: { station1: { contacts: 50_000, days: 60, perDay: 333, layers: Array<number>(20).fill(5) } },
    },
  },
  console: consolePart,
};
