import { createApi } from '@/app/request/createApi';
import { callWithoutLoading } from '@/app/store/loading';
import type { Id, StationRequest } from './types/ids';

/** A notice over the home screen, or the picture of the launch screen. */
export interface PopupRecord {
  id: Id;
  /** 1: `content` is a picture's address, 2: it is the text. */
  type: number;
  title?: string;
  content?: string;
  /** 2: the title shows. */
  frequency?: number;
  /** 1: shown once, else once a day. */
  isDisplay?: number;
  link?: string;
  buttonOne?: string;
  buttonTwo?: string;
}

/** `location` "2" asks for the launch picture. */
export const getAppIndexPopupApi = createApi<StationRequest & { location?: '2' }, PopupRecord[] | undefined>(
  'appIndexPopupApi/getAppIndexPopup.do',
);
export const getAppIndexPopupAction = callWithoutLoading(getAppIndexPopupApi);
