import { displayNames } from '@/common/base/theme';

const otherBrandLength = 4;

/** Station names begin with a brand: an edition's display name, or another of four characters. */
export function shortStationName(stationName: string) {
  const brand = Object.values(displayNames).find(name => stationName.startsWith(name));
  return stationName.slice(brand?.length ?? otherBrandLength);
}
