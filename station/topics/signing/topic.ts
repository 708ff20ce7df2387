import type { Topic } from '@/station/plumbing/topic';
import { signOvernight } from './overnight';
import { stationParcelSignApi } from './stationParcelSignApi';

/** Telling express companies that a parcel is signed for while it stays. */
export const signing: Topic = {
  operations: [stationParcelSignApi],
  timers: [{ seconds: 60, work: signOvernight }],
  console: { title: '签收上传' },
};
