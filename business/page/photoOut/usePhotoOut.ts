import { useEffect, useState, useSyncExternalStore } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { errorsApart } from '@/app/voice/errorsApart';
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
  const [prompts] = useState(() => new PromptQueue({ keepsRepeats: () => true, speak: errorsApart() }));
  /** Each label has its own phrase. That of one that isn't taken can't wait: it would seem to be the next label's. */
  const speakAtTerminal = (phrase: string) => {
    if (phrase === '错误') prompts.interrupt();
    prompts.playVoiceUtil(phrase);
  };
  const [engine] = useState(
    () =>
      new PhotoOut({
        pick: mailNo => ask(pickParcelByMailNoAction, { mailNo, outWay: getOutWay(), stationId }),
        lookUp: combinedNo => ask(queryAllParcelByMailNoAction, { combinedNo, stationId }),
        queue,
        takePhoto: shutter.take,
        deleteFile,
        speak: photoWay === 'terminal' ? speakAtTerminal : playVoice,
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
