import { checkChineseCharacters } from './validators';

/** The first character of each letter's syllables, in the order of pinyin. No syllable begins with I, U or V. */
const firstOfLetter = [...'吖八嚓耷婀发旮铪丌咔垃妈拿噢趴七蚺仨他挖兮丫匝'];
const letters = 'ABCDEFGHJKLMNOPQRSTWXYZ';
const byPinyin = new Intl.Collator('zh-CN-u-co-pinyin');

function initialOf(character: string) {
  if (!checkChineseCharacters(character)) return character;
  const next = firstOfLetter.findIndex(first => byPinyin.compare(first, character) > 0);
  return letters.at(next < 0 ? -1 : Math.max(0, next - 1))!;
}

/** "标签纸年终补货" gives "BQZNZBH". Anything but Chinese characters stays. */
export const getInitials = (text: string) => Array.from(text, initialOf).join('');
