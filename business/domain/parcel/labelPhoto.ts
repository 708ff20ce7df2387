import { uploadQiNiuImage } from '@/app/device/photos';
import type { Id } from '../types/ids';

interface LabelPhoto {
  userId: Id;
  qiNiuToken: string;
  uriPath: string;
  mailNo: string;
  parcelId?: Id;
  /** Anything but "input" is a photo of a hand-out. */
  type?: string;
}

/** Stores a parcel's photo in the cloud and returns its address; empty when that failed, after a toast. */
export const uploadQiniuPic = ({ userId, qiNiuToken, uriPath, mailNo, type = 'input' }: LabelPhoto) =>
  uploadQiNiuImage({
    qiNiuToken,
    filePath: uriPath,
    fileName: `${type === 'input' ? 'input' : 'outgood'}_${mailNo}_${Date.now()}${userId}.jpg`,
  });
