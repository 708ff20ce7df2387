import { recordings, recordingsByPlatform } from '@/app/voice/phrases';

const phrases = new Map<string, string>();
for (const [phrase, file] of Object.entries(recordings)) phrases.set(file, phrase);
for (const [phrase, name] of Object.entries(recordingsByPlatform)) phrases.set(`${name}.mp3`, phrase);

/** What a recorded prompt says; undefined for a signal. */
export const getSoundPhrase = (file: string) => (file.startsWith('beep') ? undefined : phrases.get(file));
