import { useEffect, useState, useSyncExternalStore } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { getOutWay } from '@/business/domain/parcel/outStore';
import { pickParcelByMailNoAction, queryAllParcelByMailNoAction } from '@/business/domain/parcel/parcelApi';
import { deleteFile } from '@/native/files';
import { PhotoOut, type PhotoWay } from './PhotoOut';
import { Shutter } from './Shutter';
import { useUploadQueue } from './useUploadQueue';

/** One page's engine, with the upload queue at work beside it. */
export function usePhotoOut(photoWay: PhotoWay, copiesToAlbum = false) {
  const stationId = useStationId();
  const ask = useAsk();
  const queue = useUploadQueue(copiesToAlbum);
  const [shutter] = useState(() => new Shutter());
  const [engine] = useState(
    () =>
      new PhotoOut({
        pick: mailNo => ask(pickParcelByMailNoAction, { mailNo, outWay: getOutWay(), stationId }),
        lookUp: combinedNo => ask(queryAllParcelByMailNoAction, { combinedNo, stationId }),
        queue,
        takePhoto: shutter.take,
        deleteFile,
      }),
  );
  useEffect(() => engine.workWith(photoWay), [engine, photoWay]);
  return { engine, shutter, state: useSyncExternalStore(engine.subscribe, engine.getState) };
}
