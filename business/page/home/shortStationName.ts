import { appNameTitle } from '@/common/base/theme';

const otherBrandLength = 4;

/** Station names begin with a brand: the edition's display name, or another of four characters. */
export function shortStationName(stationName: string) {
  const brand = appNameTitle();
  return stationName.slice(stationName.startsWith(brand) ? brand.length : otherBrandLength);
}
