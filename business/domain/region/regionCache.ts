import { createApi } from '@/app/request/createApi';
import { deSerializer, serializer } from '@/app/storage/storage';
import regionNames from './regions.json'; // from @vant/area-data 2.1.0 (MIT)

/** Provinces over their cities over their districts, as linked wheels take them. */
export type RegionList = Record<string, Record<string, string[]>[]>[];

interface CachedRegions {
  data: RegionList;
  /** When the server was last asked, in milliseconds; empty before that. */
  lastAt: number | '';
  /** The server's mark of this version of the list. */
  updateTime: string;
}

interface RegionReply {
  /** JSON text of a region list; an empty list when nothing is newer. */
  cityJson: string;
  updateTime: string;
}

const cacheKey = 'cityKey*';
const refreshPeriod = 2 * 60 * 60 * 1000;
/** The list that the app carries. */
export const cityJson = regionNames as unknown as RegionList;
const nothing: CachedRegions = { data: [], lastAt: '', updateTime: '' };
let held = nothing;

export const getServerCityApi = createApi<{ updateTime: string }, RegionReply>('commonApi/getAllRegionInfoUsedApp.do');

/** The stored record while it is younger than `cacheAt`, else what the server answers now. */
export async function useCached({
  key,
  cacheAt,
  onReflash,
}: {
  key: string;
  cacheAt: number;
  onReflash: () => Promise<RegionReply>;
}) {
  const stored = await deSerializer<CachedRegions>(key);
  if (stored?.data && Date.now() - Number(stored.lastAt) <= cacheAt) return stored;
  const lastAt = Date.now();
  const reply = await onReflash();
  const data = JSON.parse(reply.cityJson) as RegionList;
  const isNewer = Array.isArray(data) && data.length > 0;
  const fresh: CachedRegions = isNewer
    ? { data, lastAt, updateTime: reply.updateTime }
    : { ...nothing, ...stored, lastAt };
  await serializer(key, fresh);
  return fresh;
}

/** Refreshes the list that address forms offer, at most every two hours. */
export async function getServerCacheCity() {
  held = { ...nothing, ...(await deSerializer<CachedRegions>(cacheKey)) };
  const { updateTime } = held;
  // eslint-disable-next-line react-hooks/rules-of-hooks -- no hook
  held = await useCached({ key: cacheKey, cacheAt: refreshPeriod, onReflash: () => getServerCityApi({ updateTime }) });
}

/** What region pickers offer: the server's list, or the one that the app carries. */
export const getCityJson = (): RegionList => (Array.isArray(held.data) && held.data.length ? held.data : cityJson);
