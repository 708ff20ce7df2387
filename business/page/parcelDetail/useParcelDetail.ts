/*
 * Ties a `ParcelDetail` object to the life of one page: creates it, loads it after the first
 * render and renders again when its state changes.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { useAppStore } from '@/app/store/hooks';
import { ParcelDetail, type AsListed, type ParcelDetailParams } from './ParcelDetail';

/** One page's parcel. It is loaded again whenever a page above has changed it. */
export function useParcelDetail(params: ParcelDetailParams, asListed?: AsListed) {
  const store = useAppStore();
  const ask = useAsk();
  const closePage = useClosePage();
  // The initializer runs once, so later values of `params` or `asListed` don't reach the object.
  const [detail] = useState(() => {
    // A function, so that user and settings are read from the store at each call and not frozen at
    // creation.
    const station = () => ({
      userInfo: store.getState().user.userInfo,
      rkSettingData: store.getState().setting.rkSettingData,
    });
    return new ParcelDetail(params, { ask, station, closePage }, asListed);
  });
  useEffect(() => void detail.getDetail(), [detail]);
  // `useModifyParcel` emits this event after a save, just before it closes its page. The method is
  // handed over without its object, so it must work without `this`; the same goes for `subscribe`
  // and `getState`.
  useDeviceEvent('editHandler', detail.getDetail);
  return { detail, ...useSyncExternalStore(detail.subscribe, detail.getState) };
}
