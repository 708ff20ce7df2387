/*
 * Ties a ProblemDesk to the station's requests, the camera, the photo upload and the phone's
 * files, and renders the page again when the desk's state changes. The desk and its shutter are
 * made together and belong to one mounted page.
 */
import { useState, useSyncExternalStore } from 'react';
import { dateFormatFunc } from '@/app/format/dates';
import { useAsk, type Ask } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { usePhotoUpload } from '@/business/components/photos/usePhotoUpload';
import { getOutWay } from '@/business/domain/parcel/outStore';
import {
  pickPacketForRejectAction,
  queryAllParcelByMailNoAction,
  rejectPacketAction,
  updateParcelPicAction,
} from '@/business/domain/parcel/parcelApi';
import type { Id } from '@/business/domain/types/ids';
import { savePictureToAlbum } from '@/native/album';
import { deleteFile } from '@/native/files';
import { photoName } from './photoName';
import { ProblemDesk } from './ProblemDesk';
import { Shutter } from './Shutter';

type Upload = ReturnType<typeof usePhotoUpload>['upload'];

function createDesk(ask: Ask, stationId: Id, upload: Upload) {
  const shutter = new Shutter();
  // Read once per desk, so marking and giving back send the same way for as long as the page is
  // mounted.
  const outWay = getOutWay();
  const desk = new ProblemDesk({
    lookUp: combinedNo => ask(queryAllParcelByMailNoAction, { combinedNo, stationId }),
    // The request takes ids as text, so parcel 17 goes out as '17'.
    mark: ({ parcelId }, status, content) =>
      ask(rejectPacketAction, { stationId, status, content, packetIds: String(parcelId), outWay }),
    giveBack: ({ parcelId }, status, content) =>
      ask(pickPacketForRejectAction, { stationId, status, content, packetIds: String(parcelId), outWay }),
    attach: ({ parcelId, arriveTimestamp }, signPic) =>
      ask(updateParcelPicAction, {
        signPic,
        type: 3,
        arriveTime: dateFormatFunc(arriveTimestamp, 'YYYYMMDD'),
        stationId,
        parcelId,
      }),
    takePhoto: shutter.take,
    upload: (path, mailNo) => upload(path, photoName('question', mailNo, stationId)),
    saveToAlbum: savePictureToAlbum,
    deleteFile,
  });
  return { desk, shutter };
}

export function useProblemDesk() {
  const stationId = useStationId();
  const ask = useAsk();
  const { upload } = usePhotoUpload();
  // The initializer runs on the first render only: the desk keeps that render's station, ask and
  // upload, and later values don't reach it.
  const [{ desk, shutter }] = useState(() => createDesk(ask, stationId, upload));
  // Both methods are handed over detached from the desk, so they must work without being called on
  // it.
  return { desk, shutter, state: useSyncExternalStore(desk.subscribe, desk.getState) };
}
