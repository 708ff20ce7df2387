/*
 * Three hooks each give a page a `press` handler for its batch button and the props of a dialog,
 * for handing out, returning and resending notices. The first two share one flow: `press` opens
 * the remark dialog or refuses an empty selection, and confirming closes it and submits the
 * remark. Resending leaves its dialog to `useResendNotice`, and adds the check for an empty
 * selection and the text of the confirm button.
 */
import { useState } from 'react';
import { notingRefusal } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useAppSelector } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import type { ParcelSelection } from '@/business/components/parcel/useParcelRecords';
import { useResendNotice, type ResendNotice } from '@/business/components/parcel/useResendNotice';
import { listPickPacketOf } from '@/business/domain/parcel/outStore';
import { pickPacketAction } from '@/business/domain/parcel/parcelApi';

interface RemarkedBatch {
  title: string;
  placeholder: string;
  /** Tells that nothing is ticked. */
  refuse: () => void;
  send: (comment: string) => Promise<void>;
}

/** Something to do with the ticked parcels after a `RemarkDialog`, which closes at once. The remark stays for the next time. */
function useRemarkedBatch({ selected, reload }: ParcelSelection, { refuse, send, ...texts }: RemarkedBatch) {
  const [visible, setVisible] = useState(false);
  const [comment, onChange] = useState('');
  const onCancel = () => setVisible(false);
  const submit = useSubmit((remark: string) => notingRefusal(send(remark), reload));
  const onConfirm = () => {
    onCancel();
    if (selected.length) submit(comment); // a dialog that is fading out can be confirmed once more
  };
  return {
    // With two parcels ticked this opens the dialog; with none it calls `refuse` and the dialog
    // stays shut.
    press: () => (selected.length ? setVisible(true) : refuse()),
    dialog: { ...texts, visible, comment, onChange, onCancel, onConfirm },
  };
}

export function useBatchHandOut(selection: ParcelSelection, onDone: () => void) {
  const userInfo = useAppSelector(({ user }) => user.userInfo);
  const ask = useAsk();
  return useRemarkedBatch(selection, {
    title: '确定签收出库？',
    placeholder: '备注',
    refuse: () => Toast.showShortBottom('请选择要出库的包裹~'),
    async send(comment) {
      // The toast and `onDone` wait for the reply, so a rejected request skips both and the
      // rejection reaches `useRemarkedBatch`.
      await ask(pickPacketAction, listPickPacketOf(selection.selected, comment, userInfo));
      Toast.showShortBottom('出库成功~');
      onDone();
    },
  });
}

/**
 * The titles are fixed here, and `Pick` leaves the caller just the refusal and the request to
 * supply.
 */
export const useBatchReturn = (selection: ParcelSelection, steps: Pick<RemarkedBatch, 'refuse' | 'send'>) =>
  useRemarkedBatch(selection, { title: '确定要退回吗？', placeholder: '请输入备注', ...steps });

export function useBatchResend(
  { parcelIds }: ParcelSelection,
  after: Pick<ResendNotice, 'retentionTime' | 'reload' | 'onSent'>,
) {
  const { open, dialog } = useResendNotice({ parcelIds, ...after, toast: '操作成功~' });
  return {
    press: () => (parcelIds.length ? open() : Toast.showShortBottom('请选择要重发通知的包裹~')),
    dialog: { ...dialog, confirmText: '确定发送' },
  };
}
