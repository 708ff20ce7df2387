/*
 * Lists problem parcels with the shared batch screen and returns the ticked ones in one request.
 * The button starts `useBatchReturn`, whose dialog belongs to the same action; `send` gets the
 * comment, reports the return and reloads the list.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { emitDeviceEvent } from '@/native/events';
import { BarButton } from '@/business/components/parcel/BarButton';
import { RemarkDialog } from '@/business/components/parcel/RemarkDialog';
import { problemReturnOf } from '@/business/domain/parcel/outStore';
import { batchPickPacketForRejectAction } from '@/business/domain/parcel/parcelApi';
import { useBatchReturn } from './batchActions';
import { BatchScreen, useBatchList, type BatchParams } from './BatchScreen';

/** Gives many problem parcels back at once. With `type` "refresh" the opener hears "refreshList" afterwards. */
export default function ProblemHandlePage({ type, ...params }: BatchParams & { type?: string }) {
  const stationId = useStationId();
  const ask = useAsk();
  const list = useBatchList(params, '3,4');
  const giveBack = useBatchReturn(list.selection, {
    refuse: () => Toast.showShortBottom('请选择要操作的包裹~'),
    async send(comment) {
      // The order matters: if the request rejects, the steps below do not run, so there is no
      // success message, no event to the opener and no reload. The ticked parcels are read here,
      // at the time of sending.
      await ask(batchPickPacketForRejectAction, problemReturnOf(list.selection.selected, comment, stationId));
      Toast.showShortCenter('操作成功～');
      if (type === 'refresh') emitDeviceEvent('refreshList');
      list.records.load();
    },
  });
  return (
    <BatchScreen
      {...list}
      unit="件待退回"
      isNeedShowStatus
      buttons={<BarButton title="问题件退回" look="filled" onPress={giveBack.press} />}
    >
      <RemarkDialog {...giveBack.dialog} />
    </BatchScreen>
  );
}
