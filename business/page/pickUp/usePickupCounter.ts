/*
 * Ties a PickupCounter to its page: it hands the counter the stored user and the server calls,
 * renders from its state, and forwards the page's opening, its reappearances and terminal scans.
 * Searching and handing out run inside the counter. The self-pickup request and the way to the
 * photos are added here, beside it.
 */
import { useState, useSyncExternalStore } from 'react';
import { useTerminalScan } from '@/app/device/scanBroadcast';
import { dateFormatFunc } from '@/app/format/dates';
import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useAfterMount } from '@/app/hooks/useTimeout';
import { usePageActions, usePageFocus } from '@/app/navigation/hooks';
import { useAppSelector, useAppStore } from '@/app/store/hooks';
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

/** One counter page's engine, alive as long as the page. */
export function usePickupCounter(combinedNo?: string) {
  const store = useAppStore();
  const ask = useAsk();
  const { openPhotosTo } = usePageActions({ openPhotosTo: openParcelPhotos });
  const { userId = '', userMobile = '', stationName = '' } = useAppSelector(({ user }) => user.userInfo);
  // The initializer runs once, so the counter and its marks outlive each render. A combinedNo that
  // changes later doesn't reach it.
  const [counter] = useState(
    () =>
      new PickupCounter(
        {
          // Read from the store at each call, so the counter works with the current user and not
          // with that of the first render.
          userInfo: () => store.getState().user.userInfo,
          // A reply that isn't an array counts as no parcels, a failure as undefined. The counter
          // tells them apart: an empty array clears the list, while undefined keeps the rows if
          // they were found for the same search.
          queryParcels: query =>
            ask(queryParcelByTypeAction, query).then(
              parcels => (Array.isArray(parcels) ? parcels : []),
              () => undefined,
            ),
          // The rejections of these three calls are passed on, because the counter's save has to
          // learn that a request failed.
          pickPacket: request => ask(pickPacketAction, request),
          addComment: request => ask(addCommentAction, request),
          returnProblems: request => ask(batchPickPacketForRejectAction, request),
        },
        combinedNo,
      ),
  );
  const state = useSyncExternalStore(counter.subscribe, counter.getState);

  useAfterMount(counter.open, openingTime);
  // comeBack does nothing until open has run, so an appearance during the opening time sends no
  // query.
  usePageFocus({ componentWillAppear: counter.comeBack });
  useTerminalScan(counter.scan);

  const submitTakeSelf = useSubmit(async ({ parcelId }: ParcelRecord) => {
    // A rejection leaves the function here, so the toast shows only after the request went
    // through.
    await ask(pickParcelOneSelfAction, { stationId: userId, parcelIds: parcelId });
    Toast.showShortCenter('已提交');
  });

  return {
    counter,
    state,
    takeSelf: useGate(submitTakeSelf),
    openPhotos({ parcelId, outTimestamp, lastTimestamp }: ParcelRecord) {
      // An empty or zero outTimestamp gives way to lastTimestamp. The station name loses all its
      // whitespace, also between words.
      const lines = [
        `拍照时间:${dateFormatFunc(outTimestamp || lastTimestamp)}`,
        `操作人:${userMobile}`,
        stationName.replace(/\s/g, ''),
      ] as const;
      void openPhotosTo({ stationId: userId, parcelId, type: photoTypeOfTab(state.topMenuFilterIndex), lines });
    },
  };
}
