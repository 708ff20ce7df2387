/*
 * Lends each page the signed-in user's photo queue and starts the queue's work while that page is
 * mounted. The queue itself lives outside React, one per user id, so a page that opens later goes
 * on with the same pending photos.
 */
import { useEffect, useEffectEvent } from 'react';
import { uploadQiNiuImage } from '@/app/device/photos';
import { usePageBackKey } from '@/app/navigation/usePageBackKey';
import { apiDeps } from '@/app/request/apiDeps';
import { getQiniuUpTokenApi } from '@/app/request/commonApi';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { useStationId } from '@/app/store/hooks';
import { updateParcelPicApi } from '@/business/domain/parcel/parcelApi';
import { isSameId, type Id } from '@/business/domain/types/ids';
import { Toast } from '@/common/base/toast';
import { savePictureToAlbum } from '@/native/album';
import { deleteFile, fileExists, movedPath } from '@/native/files';
import { photoName } from './photoName';
import { PhotoUploadQueue } from './PhotoUploadQueue';

const key = 'certificate_uploadData';
/**
 * Keyed by the id as text, so 1001 and '1001' find the same queue.
 */
const queues = new Map<string, PhotoUploadQueue>();

function queueOf(userId: Id) {
  const queue =
    queues.get(String(userId)) ??
    new PhotoUploadQueue({
      read: () => getDeSerializer<string>({ userId, key }),
      write: value => setSerializer({ userId, key, value }),
      // Compared at the time of the call, because a queue outlives its page and another account
      // may have signed in since.
      isSignedIn: () => isSameId(apiDeps.accountNumber, userId),
      fetchToken: async () => (await getQiniuUpTokenApi())?.upToken ?? '',
      upload: ({ url, mailNo }, qiNiuToken) =>
        uploadQiNiuImage({ filePath: url, qiNiuToken, fileName: photoName('out', mailNo, userId) }),
      record: ({ arriveTime, parcelId }, signPic) =>
        updateParcelPicApi({ signPic, arriveTime, stationId: userId, parcelId, type: 1 }),
      movedPath,
      fileExists,
      deleteFile,
      saveLocal: savePictureToAlbum,
    });
  queues.set(String(userId), queue);
  return queue;
}

/** The user's queue, at work while the page lives. The back key waits for its photos. */
export function useUploadQueue(copiesToAlbum: boolean) {
  const queue = queueOf(useStationId());
  // Reads the latest choice without being a dependency, so a change of it doesn't end the visit
  // and start another.
  const wantsCopy = useEffectEvent(() => copiesToAlbum);
  // What startVisit returns is the effect's cleanup, run when the page closes or the queue
  // changes.
  useEffect(() => queue.startVisit(() => wantsCopy()), [queue]);
  usePageBackKey(() => holdsBack(queue));
  return queue;
}

/**
 * With 3 photos pending it shows a toast that names 3 and returns true; with none it is silent and
 * returns false.
 */
function holdsBack({ pendingCount }: PhotoUploadQueue) {
  if (pendingCount) Toast.showLongBottom(`照片上传中，还有${pendingCount}单未上传，请等待片刻`);
  return pendingCount > 0;
}
