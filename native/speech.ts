import { SpeechRecognitionUtils } from './modules';

/**
 * Starts listening. What is understood arrives as "onSpeechRecognitionText" and "SpeechRecognition_volume", to which
 * the caller subscribes when this has settled. It settles also when the phone can't listen.
 */
export async function speechRecogtion({ endTime, type = '' }: { endTime?: string; type?: string }): Promise<void> {
  try {
    await SpeechRecognitionUtils.startRecognition({ endTime, type });
  } catch (error) {
    console.log('speech recognition did not start', error);
  }
}

export async function stopNoResultRecognition(): Promise<void> {
  try {
    await SpeechRecognitionUtils.stopRecognition();
  } catch {
    // nothing was listening
  }
}

const nothingHeard = { sentence: '' };

/** With a result wanted, the phone's own answer: a JSON text whose `sentence` was understood. */
export async function stopRecognition(wantsResult = false): Promise<string | typeof nothingHeard> {
  try {
    const answer = await SpeechRecognitionUtils.stopRecognition();
    return wantsResult ? answer : nothingHeard;
  } catch {
    return nothingHeard;
  }
}
