import { createApi } from '@/app/request/createApi';
import type { CallOptions } from '@/app/store/loading';

/** A banner picture and what it opens. */
export interface AdRecord {
  title?: string;
  /** A web address or an "rnpage:" link. */
  url?: string;
  bannerPicUrl?: string;
  /** The picture again, where picture views look for it. */
  uri: string;
}

/** `cateId` names the place: "-2" is the home screen. */
interface AdRequest {
  cateId: string;
}

export const queryAdListApi = createApi<AdRequest, Partial<AdRecord>[] | undefined>('commonApi/queryAd.do');

const withPicture = (ad: Partial<AdRecord>): AdRecord => ({ ...ad, uri: ad.uri ?? ad.bannerPicUrl ?? '' });

export const setAdList = (payload: AdRecord[]) => ({ type: 'homePage/adList', payload });

/** Loads the home screen's banner. */
export async function queryAdListAction(request: AdRequest) {
  const ads = await queryAdListApi(request);
  return setAdList(Array.isArray(ads) ? ads.map(withPicture) : []);
}

/** Hands the ads of another place to the caller. */
export async function queryOtherAdListAction({ callback, ...request }: AdRequest & CallOptions<AdRecord[]>) {
  const ads = await queryAdListApi(request as AdRequest);
  if (Array.isArray(ads)) callback?.(ads.map(withPicture), null);
  return [];
}
