/*
 * Checks the phrase tables against the sound files in the project, and the lookups that turn
 * phrases and numbers into recordings. A misspelt file name in either table fails here instead of
 * staying silent on a phone.
 */
import { Platform } from 'react-native';
import { getNumberVoice, getPhraseSound, recordings, recordingsByPlatform } from './phrases';
import { InternalSounds } from './playSound';

declare const require: { resolve(path: string): string };

function isPackaged(file = '') {
  try {
    // `require.resolve` throws when the file doesn't exist, which the catch turns into false.
    return Boolean(require.resolve(`../../business/resource/sounds/${file}`));
  } catch {
    return false;
  }
}

afterEach(() => jest.restoreAllMocks());

test.each(['ios', 'android'] as const)('every phrase has its packaged recording on %s', platform => {
  jest.replaceProperty(Platform, 'OS', platform);
  const phrases = [...Object.keys(recordings), ...Object.keys(recordingsByPlatform)];
  const files = [...phrases.map(getPhraseSound), ...Object.values(InternalSounds)];
  expect(files.filter(file => !isPackaged(file))).toEqual([]);
});

// The comma belongs to the key "已识别请完善,", so the phrase without it finds nothing. "constructor"
// makes sure that inherited object properties don't count as phrases.
test.each([
  ['极兔速递', 'vos39.wav'],
  ['重复入库', 'chongfuruku.wav'],
  ['已识别请完善,', 'vos16.wav'],
  ['已识别请完善', undefined],
  ['包裹编号重复', undefined],
  ['constructor', undefined],
])('%s is spoken by %s', (phrase, file) => {
  expect(getPhraseSound(phrase)).toBe(file);
});

test('numbers of one or two digits are spoken', () => {
  expect(['7', '10', 25, '100', '', '3a'].map(getNumberVoice)).toEqual([
    ['7'],
    ['1', '十'],
    ['2', '十', '5'],
    [],
    [],
    [],
  ]);
});
