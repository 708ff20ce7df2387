/*
 * Joins an UnsentBatch to the running app: it supplies the services for saving, look-ups, storage,
 * printing and leaving, and renders the page again when the batch's state changes. The batch holds
 * the rows and decides what happens to them; the functions here only carry its requests to the
 * store, the station and the device. The hook returns the batch together with the current fields
 * of its state.
 */
import { useState, useSyncExternalStore } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useClosePage } from '@/app/navigation/useClosePage';
import { usePageBackKey } from '@/app/navigation/usePageBackKey';
import { apiDeps } from '@/app/request/apiDeps';
import { setSerializer } from '@/app/storage/storage';
import { useActions, useAppStore, useStationId } from '@/app/store/hooks';
import { printBatchLabels } from '@/business/components/printing/inboundLabels';
import { getParcelInfoByMailNoAction, savePacketAction } from '@/business/domain/parcel/parcelApi';
import { needRecordAction } from '@/business/domain/setting/stationRecords';
import { shownCodeOf, storeScanList, writeScanList, type ScanResultItem } from '../scanList';
import { batchRequest } from './batchRequest';
import { UnsentBatch } from './UnsentBatch';

export interface UnsentParams {
  localScanResultList?: ScanResultItem[];
  /** Clears the opener's copies of the list. */
  callback?: () => void;
}

/**
 * The same station id is used for the request, the look-ups and the stored list, so rows are
 * written back under the id they are sent for.
 */
export function useUnsentBatch({ localScanResultList = [], callback }: UnsentParams) {
  const userId = useStationId();
  const store = useAppStore();
  const ask = useAsk();
  const { printBatchLabelsTo, needRecordTo } = useActions({
    printBatchLabelsTo: printBatchLabels,
    needRecordTo: needRecordAction,
  });
  const leave = useClosePage();
  // The initialiser runs on the first render only. The batch keeps the rows, callback and ids of
  // that render, and a later change of the parameters doesn't reach it.
  const [batch] = useState(
    () =>
      new UnsentBatch(localScanResultList, {
        savePackets(rows) {
          const { user, setting } = store.getState();
          // Settings and station name are read at the time of sending, not of opening. A reply
          // that is no list becomes an empty one, because the batch takes a missing reply for a
          // failed save and would keep the rows.
          return ask(savePacketAction, {
            ...batchRequest(rows, setting.rkSettingData),
            source: apiDeps.deviceType,
            stationId: userId,
            stationName: user.userInfo.stationName ?? '',
          }).then(refused => (Array.isArray(refused) ? refused : []));
        },
        findInStock: mailNo => ask(getParcelInfoByMailNoAction, { stationId: userId, mailNo }),
        writeScanList: rows => writeScanList(userId, rows),
        storeScanList: () => storeScanList(userId),
        clearOldList: () => setSerializer({ userId, key: 'noUploadScanResultList', value: '[]' }),
        // Not awaited by the batch, so printing can't hold up or fail a submit. The label settings
        // are asked for first, and printing starts once that has succeeded.
        printLabels: rows =>
          void needRecordTo('labels')
            .then(() => printBatchLabelsTo(rows.map(row => ({ code: shownCodeOf(row), mailNo: row.barcode }))))
            .catch(() => {}), // a toast has shown why
        clearOpener: () => callback?.(),
        leave,
      }),
  );
  // The reply decides what the device keeps, so that the opener mustn't read the list before.
  usePageBackKey(() => batch.state.isSubmitting);
  return { batch, ...useSyncExternalStore(batch.subscribe, batch.getState) };
}
