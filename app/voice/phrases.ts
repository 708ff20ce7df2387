/*
 * Maps spoken phrases to the names of packaged sound files. `getPhraseSound` looks in two tables:
 * one with a fixed file per phrase, one whose extension depends on the platform. `getNumberVoice`
 * returns no files but phrases, which are themselves keys of `recordings` and still have to be
 * looked up.
 */
import { isIos } from '@/native/platform';

/** The recorded prompt of each phrase. */
export const recordings: Record<string, string> = {
  请选择快递: 'vos14.wav',
  人: 'voisren.wav',
  success: 'beep.ogg',
  '代收货款件，请谨慎操作': 'vos11.wav',
  拦截件请谨慎处理: 'vos13.wav',
  特殊件请谨慎入库: 'teshujian.mp3',
  运单号重复: 'vos17.wav',
  新用户请核对: 'vos15.wav',
  黑名单客户: 'vos12.wav',
  '已识别请完善,': 'vos16.wav',
  丹鸟: 'vos33.wav',
  众邮: 'vos65.wav',
  极兔: 'vos39.wav',
  邮政小包: 'vos59.wav',
  天猫超市: 'vos55.wav',
  门对门: 'vos43.wav',
  赛澳递: 'vos49.wav',
  万象物流: 'vos67.wav',
  安能物流: 'vos31.wav',
  国通: 'vos37.wav',
  德邦物流: 'vos35.wav',
  '中国邮政/平邮': 'vos58.wav',
  品骏: 'vos44.wav',
  建华: 'vos40.wav',
  苏宁易购: 'vos53.wav',
  京东: 'vos41.wav',
  如风达: 'vos47.wav',
  晟邦物流: 'vos51.wav',
  其他: 'vos45.wav',
  申通: 'vos50.wav',
  宅急送: 'vos62.wav',
  中通: 'vos64.wav',
  优速物流: 'vos57.wav',
  韵达: 'vos61.wav',
  圆通: 'vos60.wav',
  天天: 'vos56.wav',
  速尔物流: 'vos54.wav',
  顺丰速运: 'vos52.wav',
  全峰: 'vos46.wav',
  全一: 'vos66.wav',
  快捷: 'vos42.wav',
  汇通快运: 'vos38.wav',
  凡客如风达: 'vos36.wav',
  EMS: 'vos30.wav',
  ems: 'vos30.wav',
  百世: 'vos32.wav',
  丰网速运: 'vos68.mp3',
  当当: 'vos34.wav',
  红名单客户: 'vosrednameuser.wav',
  问题件操作成功: 'vosproblempracelsuccess.wav',
  改址件请谨慎处理: 'vosgaizhijianjscl.wav',
  'VIP件，派前请电联': 'vosvippaiqiandianlian.wav',
  问题件请谨慎处理: 'ypwtjqjscl.wav',
  到付件请谨慎处理: 'ypdfj.wav',
  警告: 'warning.wav',
  其他包裹未出库: 'ypgkhhyqtwck.wav',
  未查询到包裹: 'ypwcxdbggg.wav',
  错误: 'puterror.wav',
  入库成功: 'putsuccess.wav',
  出库成功: 'successtostoreout.wav',
  排队取件中: 'voisqjrwyjs.wav',
  取件任务已接收: 'voisqjrwyjs.wav',
  号请取件: 'voishaoqqj.wav',
  0: 'vos0.wav',
  1: 'vos1.wav',
  2: 'vos2.wav',
  3: 'vos3.wav',
  4: 'vos4.wav',
  5: 'vos5.wav',
  6: 'vos6.wav',
  7: 'vos7.wav',
  8: 'vos8.wav',
  9: 'vos9.wav',
  十: 'voisshi.wav',
  百: 'yp100bai.wav',
  千: 'yp1000qian.wav',
};

/** Recorded as .wav for iOS and as .mp3 for Android. */
export const recordingsByPlatform: Record<string, string> = {
  匹配的联系人: 'ppdlxrqjc',
  包裹未入库: 'package_not_in_storage',
  包裹已出库: 'package_had_outer',
  问题件: 'package_has_problem',
  重复入库: 'chongfuruku',
  生鲜件: 'sxj',
  到付件: 'daofujian',
  vip件: 'vipjian',
  隐私件: 'yinsijian',
  精准件: 'jingzhunjian',
  电联件: 'dianlianjian',
  隐私号面单: 'yinsihaomiandan',
};

/**
 * Looks at own keys only: a plain index with "constructor" would return the function that objects
 * inherit.
 */
const find = (table: Record<string, string>, phrase: string) =>
  Object.hasOwn(table, phrase) ? table[phrase] : undefined;

/** The sound file that speaks a phrase, if there is one. "极兔速递" is spoken as "极兔". */
export function getPhraseSound(phrase: string) {
  // Both tables are searched with the shortened phrase, so a key that contains "速递" would not be
  // found.
  const spoken = phrase.replace('速递', '');
  const name = find(recordingsByPlatform, spoken);
  // The platform's table wins if a phrase is in both. "重复入库" becomes "chongfuruku.wav" on iOS and
  // "chongfuruku.mp3" elsewhere, while names in `recordings` already carry their extension.
  return name ? `${name}.${isIos() ? 'wav' : 'mp3'}` : find(recordings, spoken);
}

/** The phrases that speak a number of one or two digits; longer ones aren't spoken. */
export function getNumberVoice(number: string | number): string[] {
  // The first digit is optional: "7" leaves `tens` undefined and sets `ones` to "7", and "25"
  // gives "2" and "5". Without a match, as for "100" or "3a", `ones` falls back to the empty text.
  const [, tens, ones = ''] = /^(\d)?(\d)$/.exec(String(number)) ?? [];
  // "0" is a non-empty text and therefore truthy, so zero is spoken.
  if (!tens) return ones ? [ones] : [];
  // A closing zero isn't spoken: 20 is "2", "十", but 25 is "2", "十", "5".
  return ones === '0' ? [tens, '十'] : [tens, '十', ones];
}
