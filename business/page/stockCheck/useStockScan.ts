import { useState, useSyncExternalStore } from 'react';
import { scanField } from '@/app/device/scanField';
import { getNowFormatDate } from '@/app/format/dates';
import { useAsk } from '@/app/hooks/useAsk';
import { useClosePage } from '@/app/navigation/useClosePage';
import { usePageEvent } from '@/app/navigation/usePageEvent';
import { wholeReply } from '@/app/request/wholeReply';
import { useStationId } from '@/app/store/hooks';
import { InternalSounds, playSound, playVoice } from '@/app/voice/playSound';
import { AppAlert, Toast } from '@/common/base/toast';
import type { Id } from '@/business/domain/types/ids';
import type { CheckParcel, CheckScope } from '@/business/domain/types/stockCheck';
import { cancelCheckOrderAction, checkOrderItemOf, insertCheckOrderAction, selectCheckParcelApi } from './checkApi';
import { StockScan } from './StockScan';

export interface ScanParams extends CheckScope {
  checkorderid?: Id;
  /** What the server has in stock there. */
  count?: number;
  /** What was saved for this check before. */
  checkOrderList?: CheckParcel[];
  /** Gets the id of the saved check, from the camera page. */
  callback?: (checkId: Id) => void;
}

const checktime = () => getNowFormatDate({ format: 'YYYYMMDDHHmmss' });
const closingTime = 400;

/** A scanning page's check: it hears the camera unless the page is paused, and asks before the page is left. */
export function useStockScan(params: ScanParams, isPaused = false) {
  const { checkorderid = '', checkscope, shelfCode = '', layersNum = '', checkOrderList = [] } = params;
  const userId = useStationId();
  const ask = useAsk();
  const closePage = useClosePage();
  const scope = { checkscope, shelfCode, layersNum };
  const [check] = useState(
    () =>
      new StockScan(checkOrderList, {
        lookUp: mailNo => wholeReply(selectCheckParcelApi)({ ...scope, mailNo, userId, checktime: checktime() }),
        async save(parcels) {
          const savedId = await ask(insertCheckOrderAction, {
            userId,
            checkorderid,
            ...scope,
            checknum: parcels.length,
            checktime: checktime(),
            checkOrderInfo: parcels.map(parcel => checkOrderItemOf(checkorderid, parcel)),
          });
          return savedId && typeof savedId !== 'object' ? savedId : checkorderid; // an empty reply names no other check
        },
        // A refusal, after its toast, counts as a reply: a check that was settled elsewhere mustn't keep its page open.
        cancel: () => ask(cancelCheckOrderAction, { checkorderid, userId, _options: { withRaw: true } }),
        beep: () => playSound(InternalSounds.beep),
        speak: playVoice,
        toast: Toast.showShortCenter,
      }),
  );
  const { parcelList } = useSyncExternalStore(check.subscribe, check.getState);
  usePageEvent('scanZbarResult', message => check.scan(scanField(message, 'code'), { beeps: true, isPaused }));

  const saveAndClose = () => {
    const isTime = new Promise(resolve => setTimeout(resolve, closingTime));
    void check.uploadCheckOrder(() => isTime.then(closePage));
  };
  const leave = () => {
    if (!parcelList.length) return closePage();
    AppAlert.alert('', '是否保存扫描记录？', [
      { text: '否', onPress: () => void check.cancel(closePage) },
      { text: '是', onPress: saveAndClose },
    ]);
  };
  return { check, scope, parcelList, leave, closePage };
}
