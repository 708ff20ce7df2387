import { pushRoute } from '@/app/navigation/actions';
import type { Target } from '@/app/navigation/targets';
import { createApi, createListApi } from '@/app/request/createApi';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { ShelvesMax } from '@/app/store/shelfRecords';
import type { StationRequest, UserRequest } from '../types/ids';
import type { ShelfInfo } from '../types/shelf';

export const queryShelfApi = createListApi<UserRequest, ShelfInfo>('shelfApi/queryShelf.do');
/** @public */
export const queryShelfAction = callWithoutLoading(queryShelfApi);

/** Asks for the codes of further shelves. Codes are joined by "," both ways. */
export const getShelfCodesApi = createApi<
  UserRequest & { shelfCode: string; shelfNum: string },
  { shelfCode?: string }
>('shelfApi/getShelfCodes.do');
export const getShelfCodesAction = callWithLoading(getShelfCodesApi);

/** `shelfInfo` is the JSON text of the whole list, which the server then holds exactly so. */
export const updateShelfApi = createApi<UserRequest & { shelfInfo: string }>('shelfApi/updateShelf.do');
export const updateShelfAction = callWithLoading(updateShelfApi);

export const queryShelfMaxNumDetailApi = createApi<StationRequest, ShelvesMax | undefined>(
  'shelfApi/queryShelfMaxNumDetail.do',
);

export const setShelvesMax = (payload: ShelvesMax = {}) => ({ type: 'shelf/shelvesMax', payload });

/** Loads the highest numbers given out on each shelf, then opens the page; without them when they can't be had. */
export async function queryShelfMaxNumDetailAction({ stationId, pushParams }: StationRequest & { pushParams: Target }) {
  const maxima = await queryShelfMaxNumDetailApi({ stationId }).catch(() => undefined); // the request layer has shown a toast
  return [setShelvesMax(maxima || {}), pushRoute(pushParams)];
}
