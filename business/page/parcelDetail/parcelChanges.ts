import { callWithLoading } from '@/app/store/loading';
import { RunningWork } from '@/common/base/RunningWork';
import { getParceInfoDetailApi } from '@/business/domain/parcel/dataApi';

/** Changes on their way to the station, also those whose page was left. */
const changes = new RunningWork();

export const trackChange = changes.track;

/** The parcel as the station holds it once all changes have reached it. */
export const getChangedParcelAction = callWithLoading(
  async (request: NonNullable<Parameters<typeof getParceInfoDetailApi>[0]>) => {
    await changes.ended();
    return getParceInfoDetailApi(request);
  },
);
