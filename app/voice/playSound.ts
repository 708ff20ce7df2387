import { RNAndroidSoundPlayerUtils, SoundPlayerUtils } from '@/native/modules';
import { isIos } from '@/native/platform';
import { getPhraseSound } from './phrases';

/** Signals that are told apart without looking. */
export const InternalSounds = {
  beep: 'beep.mp3',
  success: 'signal_success.wav',
  warning: 'signal_warning.wav',
  error: 'signal_error.wav',
};

/** Returns whether the sound plays; its end is then told by the device event "FinishedPlaying". */
async function start(fileName: string): Promise<boolean> {
  const [name = '', extension] = fileName.split('.');
  if (!extension) return false;
  try {
    await (isIos() ? SoundPlayerUtils : RNAndroidSoundPlayerUtils).playSoundFile(name, extension);
    return true;
  } catch (error) {
    console.log('cannot play the sound file', fileName, error);
    return false;
  }
}

/** Plays a packaged sound file, such as "beep.mp3", at once. */
export function playSound(fileName: string): void {
  void start(fileName);
}

/** As `playVoice`, telling whether the phrase is being spoken. */
export async function speakPhrase(phrase: string): Promise<boolean> {
  const fileName = getPhraseSound(phrase);
  return fileName ? start(fileName) : false;
}

/** Speaks a phrase at once; a phrase without a recording is silent. */
export function playVoice(phrase: string): void {
  void speakPhrase(phrase);
}
