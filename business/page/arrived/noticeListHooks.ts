import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { apiDeps } from '@/app/request/apiDeps';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { getUserStatusAction } from '@/business/domain/account/accountApi';
import type { Id } from '@/business/domain/types/ids';

/** Asks once whether the account is still good. Only a refusal shows. */
export function useAccountCheck() {
  const userId = useStationId();
  const ask = useAsk();
  useLoad(() => ask(getUserStatusAction, { userPwd: apiDeps.userPwd, userId }));
}

const guardTime = 1500;

/** The press of "重发通知": it needs ticked parcels, and acts once however often it comes in a moment. */
export function useResendPress(parcelIds: readonly Id[], resend: () => void) {
  return useGate(() => (parcelIds.length ? resend() : Toast.showShortCenter('请选择需要重发通知的包裹')), guardTime);
}
