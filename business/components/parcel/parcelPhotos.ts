import { urlsafeB64decode as toSafeBase64 } from '@/app/format/text';
import { pushRoute } from '@/app/navigation/actions';
import { getParcelPicApi } from '@/business/domain/parcel/dataApi';
import type { Id } from '@/business/domain/types/ids';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelPicInfo } from '@/business/domain/types/parcelData';

type Lines = readonly [string, string, string];

/** The picture service writes three red lines at the top left of a photo whose address ends so. */
const watermark = (lines: Lines) =>
  '?watermark/3' +
  lines
    .map(
      (line, index) =>
        `/text/${toSafeBase64(line)}/fill/I0ZGMDAwMA==/gravity/NorthWest/dx/30/dy/${50 * (index + 1)}/fontsize/700`,
    )
    .join('');

const firstKind = ({ picUrlAll, errorPicUrl, putPicUrl }: ParcelPicInfo) => picUrlAll || errorPicUrl || putPicUrl || '';

export function withWatermark(photos: ParcelPicInfo, lines: Lines): ParcelPicInfo {
  const addresses = firstKind(photos)
    .split(',')
    .filter(address => address.startsWith('http'));
  const picUrlAll = addresses
    .map(address => (address.includes('?watermark/3') ? address : address + watermark(lines)))
    .join(',');
  return { ...photos, picUrlAll };
}

/** The photos that belong to a list's tab: of the label while parcels wait, then of the hand-out or of the problem. */
export const photoTypeOfTab = (tab: number) => (tab === 0 ? 2 : tab === 2 ? 3 : 1);

/** Whether a row shows that there are photos to see. */
export const hasPhotos = ({ isHavePic, isPutPic }: ParcelRecord, tab: number) =>
  isHavePic === 3 || (tab === 0 && isPutPic === 1);

interface PhotosRequest {
  stationId: Id;
  parcelId: Id;
  type: 1 | 2 | 3;
  lines: Lines;
}

/** Opens a parcel's photos, each marked with when and by whom it was taken. A row may have none of its tab's kind, but others. */
export async function openParcelPhotos({ lines, type, ...request }: PhotosRequest) {
  const ofKind = (await getParcelPicApi({ ...request, type })) ?? {};
  const photos = firstKind(ofKind) ? ofKind : ((await getParcelPicApi(request)) ?? {});
  return pushRoute({ page: 'PicInfoPage', params: { urls: withWatermark(photos, lines) } });
}
