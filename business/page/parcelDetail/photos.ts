import type { ParcelPicInfo } from '@/business/domain/types/parcelData';

const addresses = (joined?: string) => (joined ? joined.split(',') : []);

/** A parcel's photos by what they show. */
export const photosOf = ({ putPicUrl, picUrlAll, errorPicUrl }: ParcelPicInfo) => ({
  inbound: addresses(putPicUrl),
  handOut: addresses(picUrlAll),
  problem: addresses(errorPicUrl),
});

export type ParcelPhotos = ReturnType<typeof photosOf>;

/** A place in the list, or none to begin at the first photo. */
export type OpenPhotos = (urls: string[], index?: number) => void;
