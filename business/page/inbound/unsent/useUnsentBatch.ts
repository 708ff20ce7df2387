import { useState, useSyncExternalStore } from 'react';
import { useClosePage } from '@/app/navigation/useClosePage';
import { usePageBackKey } from '@/app/navigation/usePageBackKey';
import { apiDeps } from '@/app/request/apiDeps';
import { setSerializer } from '@/app/storage/storage';
import { useActions, useAppSelector } from '@/app/store/hooks';
import type { RootState } from '@/app/store/slices';
import { printBatchLabels } from '@/business/components/printing/inboundLabels';
import { savePacketAction } from '@/business/domain/parcel/parcelApi';
import type { RefusedPacket, SavePacketResult } from '@/business/domain/types/parcel';
import { shownCodeOf, writeScanList, type ScanResultItem } from '../scanList';
import { batchRequest } from './batchRequest';
import { UnsentBatch } from './UnsentBatch';

export interface UnsentParams {
  localScanResultList?: ScanResultItem[];
  /** Clears the opener's copies of the list. */
  callback?: () => void;
}

const saveBatch =
  (rows: ScanResultItem[], callback: (result: SavePacketResult | null) => void) =>
  ({ user, setting }: RootState) => {
    const { userId = '', stationName = '' } = user.userInfo;
    return savePacketAction({
      ...batchRequest(rows, setting.rkSettingData),
      source: apiDeps.deviceType,
      stationId: userId,
      stationName,
      callback,
    });
  };

export function useUnsentBatch({ localScanResultList = [], callback }: UnsentParams) {
  const userId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const { saveBatchTo, printBatchLabelsTo } = useActions({
    saveBatchTo: saveBatch,
    printBatchLabelsTo: printBatchLabels,
  });
  const leave = useClosePage();
  const [batch] = useState(
    () =>
      new UnsentBatch(localScanResultList, {
        async savePackets(rows) {
          let refused: RefusedPacket[] | undefined;
          await saveBatchTo(rows, result => (refused = Array.isArray(result) ? result : [])).catch(() => {});
          return refused;
        },
        writeScanList: rows => writeScanList(userId, rows),
        clearOldList: () => setSerializer({ userId, key: 'noUploadScanResultList', value: '[]' }),
        printLabels: rows =>
          void printBatchLabelsTo(rows.map(row => ({ code: shownCodeOf(row), mailNo: row.barcode }))),
        clearOpener: () => callback?.(),
        leave,
      }),
  );
  // The reply decides what the device keeps, so that the opener mustn't read the list before.
  usePageBackKey(() => batch.state.isSubmitting);
  return { batch, ...useSyncExternalStore(batch.subscribe, batch.getState) };
}
