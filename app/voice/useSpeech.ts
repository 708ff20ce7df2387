/*
 * Ties a `SpeechListener` to a component: the listener drives the native recogniser and its
 * changes become React state. The caller starts and ends the speech and passes `dialog` on for
 * display.
 */
import { useEffect, useState } from 'react';
import { onDeviceEvent } from '@/native/events';
import { speechRecogtion, stopRecognition } from '@/native/speech';
import { quietScale, SpeechListener, type Recogniser, type SpeechState } from './SpeechListener';

/** Listening for a `VoiceDialog`; it ends with the component. "noCheck" is for free speech instead of numbers. */
export function useSpeech(type: '' | 'noCheck' = '') {
  const [state, setState] = useState<SpeechState>({ showSpeechRecogModal: false, volumeScale: quietScale });
  // Created once in state, so the listener with its timer and phase survives each render.
  const [listener] = useState(() => {
    const recogniser: Recogniser = {
      start: () => speechRecogtion({ endTime: '1800', type }),
      stop: () => stopRecognition(true),
      listen: onDeviceEvent,
    };
    return new SpeechListener(recogniser, change => setState(last => ({ ...last, ...change })));
  });
  // The effect only returns `abort` as its cleanup, which ends a running speech on unmount.
  useEffect(() => listener.abort, [listener]);

  const { start, finish, stop, abort } = listener;
  const dialog = { visible: state.showSpeechRecogModal, volumeScale: state.volumeScale, onCancel: stop };
  return { dialog, start, finish, stop, abort };
}
