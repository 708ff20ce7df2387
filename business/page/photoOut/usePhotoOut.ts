import { useEffect, useState, useSyncExternalStore } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { playVoice } from '@/app/voice/playSound';
import { PromptQueue } from '@/app/voice/promptQueue';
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
  const [prompts] = useState(() => new PromptQueue({ keepsRepeats: () => true }));
  const [engine] = useState(
    () =>
      new PhotoOut({
        pick: mailNo => ask(pickParcelByMailNoAction, { mailNo, outWay: getOutWay(), stationId }),
        lookUp: combinedNo => ask(queryAllParcelByMailNoAction, { combinedNo, stationId }),
        queue,
        takePhoto: shutter.take,
        deleteFile,
        // Each label at a terminal has its own phrase, which the next one mustn't cut off.
        speak: photoWay === 'terminal' ? prompts.playVoiceUtil : playVoice,
      }),
  );
  useEffect(() => engine.workWith(photoWay), [engine, photoWay]);
  useEffect(() => {
    const stopListening = prompts.listen();
    return () => {
      stopListening();
      prompts.interrupt(); // a hand-out that ends after its page is heard too
    };
  }, [prompts]);
  return { engine, shutter, state: useSyncExternalStore(engine.subscribe, engine.getState) };
}
