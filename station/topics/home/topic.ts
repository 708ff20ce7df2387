import type { Topic } from '@/station/plumbing/topic';
import { commonApi } from './commonApi';
import { consolePart } from './console';
import { homeScreen } from './homeScreen';
import { messagePage } from './messagePage';
import { addAnnouncements } from './seeds';
import { systemCustomConfigureApi } from './systemCustomConfigureApi';
import { tables } from './tables';

/** What the app asks for at its start and on its home screen. */
export const home: Topic = {
  tables,
  operations: [homeScreen, commonApi, systemCustomConfigureApi],
  pages: { '/h5/updatePushRecord/index.html': messagePage },
  seeds: { station: ({ platform, stationId }) => addAnnouncements(platform, stationId) },
  console: consolePart,
};
