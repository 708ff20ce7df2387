/*
 * Joins the parts of signing into one topic for the station: the API, the signed report page, the
 * menu entry that leads to it, the seeds, the console card and a timer that looks for overnight
 * parcels every 60 seconds.
 */
import { signedPage } from '@/station/plumbing/reports';
import type { Topic } from '@/station/plumbing/topic';
import { consolePart } from './console';
import { signOvernight } from './overnight';
import { addSignUploads } from './seeds';
import { stationParcelSignApi } from './stationParcelSignApi';
import { uploadReport } from './uploadPage';

/** Telling express companies that a parcel is signed for while it stays. */
export const signing: Topic = {
  operations: [stationParcelSignApi],
  pages: { '/index.php?a=dataUpload_h5': signedPage('签收上传', uploadReport) },
  functionList: origin => [
    {
      position: 2,
      group: '助手',
      functionName: '签收上传',
      functionUrl: `${origin}/index.php?m=Home&c=Static&a=dataUpload_h5`,
      icon: 'cloud',
    },
  ],
  seeds: { afterwards: addSignUploads },
  timers: [{ seconds: 60, work: signOvernight }],
  console: consolePart,
};
