import { useEffect, useState, useSyncExternalStore } from 'react';
import { useStore } from 'react-redux';
import { dateFormatFunc } from '@/app/format/dates';
import { usePageFocus } from '@/app/navigation/hooks';
import { usePageEvent } from '@/app/navigation/usePageEvent';
import { useActions, useAppSelector } from '@/app/store/hooks';
import type { AppStore } from '@/app/store/store';
import { Toast } from '@/common/base/toast';
import { openParcelPhotos, photoTypeOfTab } from '@/business/components/parcel/parcelPhotos';
import {
  addCommentAction,
  batchPickPacketForRejectAction,
  pickPacketAction,
  pickParcelOneSelfAction,
  queryParcelByTypeAction,
} from '@/business/domain/parcel/parcelApi';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { PickupCounter } from './PickupCounter';

/** The page slides in first. */
const openingTime = 500;

const isAccepted = (done: Promise<unknown>) =>
  done.then(
    () => true,
    () => false,
  );

const actions = {
  queryTo: queryParcelByTypeAction,
  pickPacketTo: pickPacketAction,
  addCommentTo: addCommentAction,
  returnProblemsTo: batchPickPacketForRejectAction,
  pickOneSelfTo: pickParcelOneSelfAction,
  openPhotosTo: openParcelPhotos,
};

/** One counter page's engine, alive as long as the page. */
export function usePickupCounter(combinedNo?: string) {
  const store = useStore() as unknown as AppStore;
  const { queryTo, pickPacketTo, addCommentTo, returnProblemsTo, pickOneSelfTo, openPhotosTo } = useActions(actions);
  const { userId = '', userMobile = '', stationName = '' } = useAppSelector(({ user }) => user.userInfo);
  const [counter] = useState(
    () =>
      new PickupCounter(
        {
          userInfo: () => store.getState().user.userInfo,
          async queryParcels(query) {
            let parcels: ParcelRecord[] = [];
            const callback = (reply: ParcelRecord[] | null) => Array.isArray(reply) && (parcels = reply);
            return (await isAccepted(queryTo({ ...query, callback }))) ? parcels : undefined;
          },
          pickPacket: request => isAccepted(pickPacketTo(request)),
          addComment: request => isAccepted(addCommentTo(request)),
          returnProblems: request => isAccepted(returnProblemsTo(request)),
        },
        combinedNo,
      ),
  );
  const state = useSyncExternalStore(counter.subscribe, counter.getState);

  useEffect(() => {
    const timer = setTimeout(counter.open, openingTime);
    return () => clearTimeout(timer);
  }, [counter]);
  usePageFocus({ componentWillAppear: counter.comeBack });
  usePageEvent('ScanView_result', counter.scan);

  return {
    counter,
    state,
    takeSelf: ({ parcelId }: ParcelRecord) =>
      void pickOneSelfTo({ stationId: userId, parcelIds: parcelId, callback: () => Toast.showShortCenter('已提交') }),
    openPhotos({ parcelId, outTimestamp, lastTimestamp }: ParcelRecord) {
      const lines = [
        `拍照时间:${dateFormatFunc(outTimestamp || lastTimestamp)}`,
        `操作人:${userMobile}`,
        stationName.replace(/\s/g, ''),
      ] as const;
      void openPhotosTo({ stationId: userId, parcelId, type: photoTypeOfTab(state.topMenuFilterIndex), lines });
    },
  };
}
