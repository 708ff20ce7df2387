import { useState, useSyncExternalStore } from 'react';
import { uploadQiNiuImage } from '@/app/device/photos';
import { dateFormatFunc } from '@/app/format/dates';
import { useAsk, type Ask } from '@/app/hooks/useAsk';
import { getQiniuUpTokenAction } from '@/app/request/commonApi';
import { useStationId } from '@/app/store/hooks';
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
import { useAfterMount } from '@/app/hooks/useTimeout';
import { photoName } from './photoName';
import { ProblemDesk } from './ProblemDesk';
import { Shutter } from './Shutter';

const slideTime = 250;

function createDesk(ask: Ask, stationId: Id) {
  let qiNiuToken = '';
  const shutter = new Shutter();
  const outWay = getOutWay();
  const desk = new ProblemDesk({
    lookUp: combinedNo => ask(queryAllParcelByMailNoAction, { combinedNo, stationId }),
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
    upload: (filePath, mailNo) =>
      uploadQiNiuImage({ filePath, qiNiuToken, fileName: photoName('question', mailNo, stationId) }),
    saveToAlbum: savePictureToAlbum,
    deleteFile,
  });
  const initToken = () =>
    ask(getQiniuUpTokenAction, {}).then(
      reply => (qiNiuToken = reply?.upToken ?? ''),
      () => {}, // each upload then tells of it
    );
  return { desk, shutter, initToken };
}

export function useProblemDesk() {
  const stationId = useStationId();
  const ask = useAsk();
  const [{ desk, shutter, initToken }] = useState(() => createDesk(ask, stationId));
  useAfterMount(initToken, slideTime);
  return { desk, shutter, state: useSyncExternalStore(desk.subscribe, desk.getState) };
}
