import type { Id } from './ids';

/** What the server keeps about the shop. */
export interface StoreInformation {
  stationName?: string;
  provinceId?: Id;
  provinceName?: string;
  cityId?: Id;
  cityName?: string;
  areaId?: Id;
  areaName?: string;
  streetId?: Id;
  streetName?: string;
  address?: string;
  /** Photo addresses joined by ",". */
  url?: string;
  proxyName?: string;
  siteCode?: string;
  storeTime?: string;
  userPhone?: string;
  /** Review of the last change of name and address: 1 open, 2 passed, 3 refused. */
  chickResults?: number;
  chickWhy?: string;
}

export interface Position {
  lat: string;
  lng: string;
}
