import type { ParsedContact } from '@/business/domain/types/sendOperations';
import regionNames from '@/business/domain/region/regions.json';
import { isFixedLine } from './values';

const regions = (regionNames as unknown as Record<string, Record<string, string[]>[]>[])
  .flatMap(province => Object.entries(province))
  .flatMap(([provinceName, cities]) =>
    cities.flatMap(city => Object.entries(city)).map(([cityName, areas]) => ({ provinceName, cityName, areas })),
  );

/** The name, and how people shorten it: "浙江省" and "浙江". */
function spellings(name: string) {
  const short = name.replace(/(省|市|特别行政区|(壮族|回族|维吾尔)?自治区|地区)$/, '');
  return short.length > 1 && short !== name ? [name, short] : [name];
}

export const provinceOfCity = (city: string) =>
  regions.find(({ cityName }) => spellings(cityName).includes(city))?.provinceName;

/** Reads province, city and district from the start of a text; any of them may be left out. */
function readRegion(text: string, { provinceName, cityName, areas }: (typeof regions)[number]) {
  let rest = text;
  const take = (names: string[]) => {
    const found = names.find(name => rest.startsWith(name));
    if (found) rest = rest.slice(found.length).trimStart();
    return found;
  };
  const hasProvince = take(spellings(provinceName));
  const hasCity = take(spellings(cityName)) || (hasProvince && provinceName === cityName);
  const areaName = hasProvince || hasCity ? (take(areas) ?? '') : '';
  const length = text.length - rest.length;
  // A whole name or a second level: "南京西路" and "张海南" name no region.
  const isSure =
    [provinceName, cityName].some(name => text.startsWith(name)) || areaName || (hasProvince && hasCity && length > 2);
  return { provinceName, cityName: hasCity || areaName ? cityName : '', areaName, rest, length: isSure ? length : 0 };
}

/** The first place in the text at which a region is named, read as far as it goes. */
function findRegion(text: string) {
  for (let at = 0; at < text.length; at++) {
    const readings = regions.map(region => readRegion(text.slice(at), region));
    const best = readings.reduce((one, other) => (other.length > one.length ? other : one));
    if (best.length) return { ...best, before: text.slice(0, at) };
  }
  return undefined;
}

const labels =
  /(收件人|寄件人|发件人|收货人|联系人|姓名|手机号码?|手机|联系电话|电话|所在地区|详细地址|收货地址|地址)\s*[:：]/g;
const looksLikeName = (word: string) =>
  /^[\p{L}·]{2,10}$/u.test(word) && !/.(路|街|街道|号|室|楼|幢|栋|小区|村|镇|大厦|公司)$/.test(word);
const wordsOf = (text = '') => text.split(' ').filter(Boolean);

/** Splits a text into name, numbers, region and street, in whatever order they stand. */
export function parseAddress(written: string): Required<ParsedContact> {
  const found = { mobile: '', phone: '', note: '' };
  const keep = (field: keyof typeof found, value: string) => {
    found[field] ||= value;
    return ' ';
  };
  const text = written
    .slice(0, 300)
    .replace(/备注\s*[:：]\s*(.*)/, (_, note: string) => keep('note', note.trim()))
    .replace(labels, ' ')
    .replace(/(?<!\d)1[3-9]\d[- ]?\d{4}[- ]?\d{4}(?!\d)/g, number => keep('mobile', number.replace(/\D/g, '')))
    .replace(/\d[\d-]{8,}\d/g, number => (isFixedLine(number) ? keep('phone', number) : number))
    .replace(/[\s,，;；。]+/g, ' ');
  const region = findRegion(text);
  const [before, after] = [wordsOf(region?.before), wordsOf(region?.rest ?? text)];
  // The word right after the region is the street.
  const name = before.find(looksLikeName) ?? after.slice(region ? 1 : 0).findLast(looksLikeName) ?? '';
  const address = [...after, ...before].filter(word => word !== name).join('');
  const { provinceName = '', cityName = '', areaName = '' } = region ?? {};
  return { ...found, name, provinceName, cityName, areaName, address };
}
