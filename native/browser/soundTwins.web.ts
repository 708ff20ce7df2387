import type { ModuleTwins } from './moduleTwins';
import type { Phone } from './phone';

/** How long a sound counts as playing where the browser can't play it. */
const silentLength = 600;

export function soundTwins(phone: Phone): ModuleTwins {
  /** Players that have finished, by address. Loading one anew for each sound would cost the app time that a phone's doesn't. */
  const idle = new Map<string, HTMLAudioElement[]>();

  function mark(id: number) {
    phone.update({
      sounds: phone.state.sounds.map(sound => (sound.id === id ? { ...sound, isPlaying: false } : sound)),
    });
  }

  /** Settles when the sound has ended, or would have: a browser that refuses to play must not silence the prompts after it. */
  async function play(file: string, address: string) {
    const id = phone.newId();
    const phrase = phone.phraseOf(file);
    phone.add('sounds', { id, file, phrase, isPlaying: true });
    if (phrase) phone.spoken.push(phrase);
    const audio = idle.get(address)?.pop() ?? new Audio(address);
    audio.muted = phone.state.settings.isMuted;
    const stopWithApp = phone.untilAppEnds(() => audio.pause());
    await new Promise<void>(resolve => {
      const pretend = () =>
        setTimeout(resolve, (Number.isFinite(audio.duration) ? audio.duration * 1000 : 0) || silentLength);
      audio.onended = () => resolve();
      audio.onpause = () => audio.ended || resolve(); // at the end both are told, and the player is free after the second
      audio.onerror = pretend;
      audio.play().catch(pretend);
    });
    stopWithApp();
    if (audio.ended) idle.set(address, [...(idle.get(address) ?? []), audio]);
    mark(id);
  }

  const find = (file: string) => {
    const address = phone.soundAddress(file);
    if (!address) throw new Error(`应用里没有声音文件 ${file}`);
    return address;
  };

  return {
    RNAndroidSoundPlayerUtils: {
      async playSoundFile(name, extension) {
        const file = `${name}.${extension}`;
        void play(file, find(file)).then(() => phone.emit('FinishedPlaying'));
      },
    },
    PlayVoiceUtils: { playTone: () => void play('beep.mp3', find('beep.mp3')) },
  };
}
