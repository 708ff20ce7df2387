/*
 * Starts a stock check from a chosen place. `toScanPage` asks the server for a check: "200" leads
 * straight to the scanning page, "201" puts the server's question into the dialog, and another
 * code ends in a toast. `goOn` answers that question and continues with the place and check kept
 * in state, so no second request is made.
 */
import { useState } from 'react';
import { ensurePermissions } from '@/app/device/permissions';
import { barGunModel } from '@/app/device/scannerModels';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import type { Id } from '@/business/domain/types/ids';
import type { OpenCheck } from '@/business/domain/types/stockCheck';
import { selectCheckShelfHaveAction } from './checkApi';
import { wholeStock } from './scopeTexts';
import { allShelves, type Place } from './ShelfRow';
import { usePushFromHere } from './usePushFromHere';

/** The camera page has closed by then. */
const resultDelay = 500;

/**
 * The scope as the server takes it: the entry for all shelves becomes "0", a single shelf "1", and
 * the layer is sent as text.
 */
const scopeOf = ({ shelfCode, layersNum }: Place) => ({
  checkscope: shelfCode === allShelves ? wholeStock : '1',
  shelfCode,
  layersNum: String(layersNum),
});

/** Opens a check at the server, then the page that scans for it. The server may have a question first. */
export function useStartCheck() {
  const userId = useStationId();
  const ask = useAsk();
  const push = usePushFromHere();
  const [question, setQuestion] = useState<{ text?: string; place: Place; check?: OpenCheck }>();
  const [isAsking, setAsking] = useState(false);

  // `check` may be undefined, and saved parcels that are no array count as none. Without the
  // camera permission no page opens, on a terminal either, since the model is looked at only
  // afterwards.
  const scanInsertPage = async (place: Place, { checkorderid = '', checkOrderInfo }: OpenCheck = {}) => {
    if (!(await ensurePermissions('Camera'))) return;
    const scope = scopeOf(place);
    const params = {
      checkorderid,
      checkscope: scope.checkscope,
      shelfCode: scope.checkscope === wholeStock ? '' : place.shelfCode,
      layersNum: place.layersNum,
      count: place.count,
      checkOrderList: Array.isArray(checkOrderInfo) ? checkOrderInfo : [],
      // Runs after the save. Until the camera page has closed, this page isn't on top and `push`
      // would drop the result page, hence the wait.
      callback: (checkId: Id) =>
        void setTimeout(() => push({ page: 'InventoryResultPage', params: { checkId, ...scope } }), resultDelay),
    };
    await push(barGunModel() ? { page: 'InventoryBarGunScanPage', params } : { page: 'InventoryScanPage', params });
  };

  const toScanPage = useSubmit(async (place: Place) => {
    const { e, m, data } = await ask(selectCheckShelfHaveAction, { userId, ...scopeOf(place) });
    if (e === '200') return scanInsertPage(place, data);
    if (e !== '201') return Toast.showLongCenter(m);
    setQuestion({ text: m, place, check: data });
    setAsking(true);
  });
  // Only `isAsking` is reset; `question` stays, so the dialog keeps its text while it closes.
  const goOn = useSubmit(() => {
    setAsking(false);
    return question && scanInsertPage(question.place, question.check);
  });

  return { toScanPage, goOn, dialog: { visible: isAsking, content: question?.text, onCancel: () => setAsking(false) } };
}
