import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { reSendNoticeLoAction } from '@/business/domain/parcel/dataApi';
import type { Id } from '@/business/domain/types/ids';
import { Toast } from '@/common/base/toast';
import { tellingOfLostNotices, type AfterNotice } from './useResendNotice';

/** Returns the press handler that sends the arrival notice again as the station is set, without a dialog. */
export function useDirectResend(parcelIds: readonly Id[], { reload, toast }: Omit<AfterNotice, 'onSent'>) {
  const stationId = useStationId();
  const ask = useAsk();
  const send = useSubmit(async () => {
    await tellingOfLostNotices(ask(reSendNoticeLoAction, { stationId, parcelIds: parcelIds.join(',') }), reload);
    reload?.();
    if (toast) Toast.showShortCenter(toast);
  });
  return useGate(send); // the reply can come between the two taps of a double tap
}
