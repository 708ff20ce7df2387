import type { PickTask } from '@/business/domain/types/pickTask';
import type { PageSamples, SampleData } from '@/phones/samples';

const taskOf = ({ station }: SampleData) =>
  station.platform.db.get<PickTask>('SELECT * FROM pickTask WHERE stationId = 1001')!;

export const samples = {
  QueuingHistoryListPage: data => ({ params: { taskInfo: taskOf(data) } }),
  QueuingTaskListPage: data => ({
    params: { taskInfo: taskOf(data), combinedNo: taskOf(data).customerMobile },
    shows: /全选\([1-9]/,
  }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    queue: typeof samples;
  }
}
