import type { ModuleTwins } from './moduleTwins';
import type { Phone } from './phone';

/** The panel speaks for the user; see `speak`. */
export function speechTwins(phone: Phone): ModuleTwins {
  return {
    SpeechRecognitionUtils: {
      async startRecognition() {
        phone.heard = '';
        phone.update({ isListening: true });
      },
      async stopRecognition() {
        phone.update({ isListening: false });
        return JSON.stringify({ sentence: phone.heard });
      },
    },
  };
}

const syllableTime = 120;

/** Says a text to the listening app, as a person would: syllable by syllable, now louder, now softer. */
export async function speak(phone: Phone, text: string, volume = 12) {
  for (let length = 1; length <= text.length && phone.state.isListening; length++) {
    phone.heard = text.slice(0, length);
    phone.emit('SpeechRecognition_volume', { volume: Math.round(volume * (length % 2 ? 1 : 0.7)) });
    phone.emit('onSpeechRecognitionText', { value: phone.heard });
    await new Promise(resolve => setTimeout(resolve, syllableTime));
  }
  if (phone.state.isListening) phone.emit('SpeechRecognition_volume', { volume: 0 });
}
