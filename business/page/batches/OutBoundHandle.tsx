/*
 * Joins the shared batch list to two actions that work on the same ticks. `useBatchList` supplies
 * records and selection, the two action hooks take that selection, and `BatchScreen` gets their
 * buttons as a prop and their dialogs as children.
 */
import { BarButton } from '@/business/components/parcel/BarButton';
import { RemarkDialog } from '@/business/components/parcel/RemarkDialog';
import { ResendNoticeDialog } from '@/business/components/parcel/ResendNoticeDialog';
import { useBatchHandOut, useBatchResend } from './batchActions';
import { BatchScreen, useBatchList, type BatchParams } from './BatchScreen';

/** Hands out many waiting parcels at once, or tells their recipients again. */
export default function OutBoundHandle(params: BatchParams) {
  const list = useBatchList(params, '0,2,5');
  // Both hooks must get the selection of this one list, as the ticks made in its rows are what
  // they act on. A hand-out then reloads the records.
  const handOut = useBatchHandOut(list.selection, list.records.load);
  const resend = useBatchResend(list.selection, {
    retentionTime: '很久了',
    reload: list.selection.loadUnticked,
    onSent: list.selection.clear, // or the next hand-out would take these parcels along
  });
  return (
    <BatchScreen
      {...list}
      unit="件"
      isNeedShowStatus={false}
      buttons={
        <>
          <BarButton title="重发通知" onPress={resend.press} />
          <BarButton title="出库" look="filled" onPress={handOut.press} />
        </>
      }
    >
      <RemarkDialog {...handOut.dialog} />
      <ResendNoticeDialog {...resend.dialog} />
    </BatchScreen>
  );
}
